/*
 * Picks the drawings of shaft and car from the elevator's decoration level.
 */
#include "scene/ElevatorDecoration.h"

#include "engine/core/Templates.h"
#include "game/building/ElevatorManager.h"
#include "game/SingletonManager.h"
#include "scene/Decoration.h"

namespace game
{

COMPONENT(ElevatorDecoration)

void ElevatorDecoration::UpdateDecoration(bool glow)
{
    const DecorationStage stage(Managers().ElevatorManager().DecorationLevel());
    // Level 4 gives wall "EL/3" and car "EL/2" with "EL/2-front"; level 1 gives "EL/wall",
    // "EL/elevator" and "EL/elevator-front". Each car drawing thus needs a matching front.
    const auto car = DecorationStage::NameOf("EL", stage.Second(), "elevator");
    _Wall->SetSprite(DecorationStage::NameOf("EL", stage.Wall(), "wall"));
    _Elevator->SetSprite(car);
    _Front->SetSprite(car + "-front");
    if (glow)
        stage.Glow(*_Wall, *_Elevator);
}

} // namespace game
