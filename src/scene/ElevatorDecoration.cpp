#include "scene/ElevatorDecoration.h"

#include "engine/core/Templates.h"
#include "game/economy/ElevatorManager.h"
#include "game/state/SingletonManager.h"
#include "scene/Decoration.h"

namespace game
{

namespace
{

const engine::ComponentType<ElevatorDecoration> elevatorDecoration("ElevatorDecoration");

} // namespace

void ElevatorDecoration::UpdateDecoration(bool glow)
{
    const DecorationStage stage(SingletonManager::Instance().ElevatorManager().GetDecorationLevel());
    const auto car = DecorationStage::NameOf("EL", stage.Second(), "elevator");
    _Wall->SetSprite(DecorationStage::NameOf("EL", stage.Wall(), "wall"));
    _Elevator->SetSprite(car);
    _Front->SetSprite(car + "-front");
    if (glow)
        stage.Glow(*_Wall, *_Elevator);
}

} // namespace game
