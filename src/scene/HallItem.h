// The hall, where customers arrive.
#pragma once

#include <optional>

#include "game/economy/HallEntrance.h"
#include "scene/BuildingItem.h"
#include "scene/CustomerCount.h"
#include "scene/HallDecoration.h"

namespace game
{

// Gives the base class what is particular to the hall: its type, level, next step, next milestone
// and the level-up itself. Step and milestone are optional, so an empty answer is allowed and
// callers have to test for it. The entrance is empty until the first frame, so code that can run
// earlier must test it too.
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

    std::optional<HallEntrance> entrance; // from the first frame on
};

} // namespace game
