// The hall, where customers arrive. It alone brings new ones: some at a time, as often as its level says, as long as
// there is room. Those who walk in set off a moment before they count.
#pragma once

#include "scene/BuildingItem.h"
#include "scene/CustomerCount.h"
#include "scene/HallDecoration.h"

namespace game
{

class HallItem final : public BuildingItem
{
public:
    HallItem() : BuildingItem(BusinessType::Hall) {}

    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody& message) override;

protected:
    std::vector<MessageName> AddMessage() override;
    void InitItem() override;
    void OnItemUpdate() override;

    int Level() const override;
    std::optional<LevelUpModel> NextStep() const override;
    std::optional<MilestoneModel> NextMilestone() const override;
    void LevelUp(const LevelUpModel& step) override;

private:
    void RefreshCustomerCount() const;

    engine::Ref<engine::Node> _CusParTrans;
    engine::Ref<engine::Particles> _DecorateParticle;
    engine::Ref<HallDecoration> _HallDecoration;
    CustomerCount customerCount;

    float lastEnterTime = 0;
    bool walkersStarted = false; // those of the next arrival
};

} // namespace game
