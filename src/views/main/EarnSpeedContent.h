// What the player earns in a second: cash with the businesses that have customers or, in front of the kitchen, coins.
#pragma once

#include "engine/widgets/Label.h"
#include "ui/ItemBase.h"

namespace game
{

class EarnSpeedContent final : public ItemBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody& message) override;

protected:
    std::vector<MessageName> AddMessage() override;
    void OnItemInit() override;

private:
    void UpdateCashProfit() const;
    void UpdateCoinProfit() const;
    void UpdateKitchenState() const;

    engine::Ref<engine::Label> _CashPerProfitLabel, _CoinPerProfitLabel;
};

} // namespace game
