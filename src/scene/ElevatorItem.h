// The panel beside the shaft, where the player improves the elevator. The car itself is ElevatorContent.
#pragma once

#include "scene/BuildingItem.h"

namespace game
{

class ElevatorItem final : public BuildingItem
{
public:
    ElevatorItem() : BuildingItem(BusinessType::Elevator) {}

    void HandleMessage(const MessageBody& message) override;

protected:
    std::vector<MessageName> AddMessage() override;
    void InitItem() override {}

    int Level() const override;
    std::optional<LevelUpModel> NextStep() const override;
    std::optional<MilestoneModel> NextMilestone() const override;
    void LevelUp(const LevelUpModel& step) override;
};

} // namespace game
