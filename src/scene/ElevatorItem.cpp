// The panel beside the shaft, where the player improves the elevator. The car itself is ElevatorContent.
#include "engine/core/Templates.h"
#include "scene/BuildingItem.h"
#include "ui/MessageName.h"

namespace game
{

namespace
{

class ElevatorItem final : public BuildingItem
{
public:
    ElevatorItem() : BuildingItem(BusinessType::Elevator) {}

private:
    void OnItemInit() override
    {
        Parent::OnItemInit();
        On(MessageName::LevelUpElevator, [this] { Refresh(); });
    }
};
COMPONENT(ElevatorItem)

} // namespace

} // namespace game
