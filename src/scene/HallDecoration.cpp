/*
 * Picks the drawings of the hall's wall, floor and extra things from its decoration level.
 */
#include "scene/HallDecoration.h"

#include "engine/core/Templates.h"
#include "game/building/HallManager.h"
#include "game/SingletonManager.h"
#include "scene/Decoration.h"

namespace game
{

COMPONENT(HallDecoration)

void HallDecoration::UpdateDecoration(bool glow)
{
    const DecorationStage stage(Managers().HallManager().DecorationLevel());
    _Wall->SetSprite(DecorationStage::NameOf("Hall", stage.Wall(), "wall"));
    _Floor->SetSprite(DecorationStage::NameOf("Hall", stage.Second(), "floor"));
    // There is no bare drawing for the things, so they are switched off at wall number 0, which is
    // level 1. Levels 2 and 3 both show "Hall/things-1", level 4 "Hall/things-3".
    _Things->SetEnabled(stage.Wall() > 0);
    if (stage.Wall() > 0)
        _Things->SetSprite(fmt::format("Hall/things-{}", stage.Wall()));
    if (glow)
        stage.Glow(*_Wall, *_Floor);
}

} // namespace game
