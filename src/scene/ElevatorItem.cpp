#include "scene/ElevatorItem.h"

#include "engine/core/Templates.h"
#include "game/economy/ElevatorManager.h"
#include "game/state/SingletonManager.h"

namespace game
{

namespace
{

const engine::ComponentType<ElevatorItem> elevatorItem("ElevatorItem");

ElevatorManager& Elevator()
{
    return SingletonManager::Instance().ElevatorManager();
}

} // namespace

std::vector<MessageName> ElevatorItem::AddMessage()
{
    auto list = BuildingItem::AddMessage();
    list.push_back(MessageName::LevelUpElevator);
    return list;
}

void ElevatorItem::HandleMessage(const MessageBody& message)
{
    BuildingItem::HandleMessage(message);
    if (message.name != MessageName::LevelUpElevator)
        return;
    UpdateData();
    UpdateMilestoneSlider();
}

int ElevatorItem::Level() const
{
    return Elevator().CurElevatorLevel();
}

std::optional<LevelUpModel> ElevatorItem::NextStep() const
{
    Elevator().UpdateElLevelUpModelInMain();
    return Elevator().ElLevelUpModel();
}

std::optional<MilestoneModel> ElevatorItem::NextMilestone() const
{
    return Elevator().GetMilestoneModel();
}

void ElevatorItem::LevelUp(const LevelUpModel&)
{
    Elevator().LevelUpOrMilestoneElInMain();
}

} // namespace game
