// The bar of the maps that have a kitchen. Its button shows how far the kitchen has come and what helps it at the
// moment. The seasonal event has a button here too.
#pragma once

#include "engine/widgets/Grid.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "views/main/BottomBar.h"

namespace game
{

class BottomContent final : public BottomBar
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody& message) override;

protected:
    std::vector<MessageName> AddMessage() override;
    void OnItemInit() override;
    void UpdateLocks() const override;

private:
    void OnKitchenClick() const;
    void OnEventClick() const;

    void UpdateKitchenLevel() const;
    void UpdateHelpers() const;
    void UpdateKitchenFull() const;
    void UpdateOrderRedDot() const;
    void UpdateEventUnlockAnim() const;

    engine::Ref<BottomTab> _KitchenBtn, _EventBtn;
    engine::Ref<engine::Label> _KitchenLevel;
    engine::Ref<engine::Sprite> _FoodSpr; // the best food
    engine::Ref<engine::Node> _AutoMergeIcon, _AutoBuyIcon, _IncomeUpIcon, _SpeedUpIcon;
    engine::Ref<engine::Grid> _Icons; // of these four
    engine::Ref<engine::Node> _KitchenFull;
};

} // namespace game
