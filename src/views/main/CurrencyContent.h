// What the player has on this map: cash or, in front of the kitchen, coins, and diamonds. Each leads to more of it in
// the shop. Also the way to the settings.
#pragma once

#include "ui/ItemBase.h"
#include "ui/ShopViewUtil.h"
#include "views/main/RunningNumber.h"

namespace game
{

class CurrencyContent final : public ItemBase
{
public:
    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody& message) override;

protected:
    std::vector<MessageName> AddMessage() override;
    void OnItemInit() override;

private:
    void UpdateCash() const;
    void UpdateCoins() const;
    void UpdateDiamond() const;
    void UpdateRedDots() const;
    void UpdateKitchenState() const;
    void OnClickCurrency(std::string_view page, ShopViewItemType section) const;

    engine::Ref<RunningNumber> _CoinsLabel, _CashLabel, _DiamondLabel;
    engine::Ref<engine::Node> _CashBtn, _CoinsBtn, _DiamondBtn;
    engine::Ref<engine::Node> _SellRedDot; // a free gift in times of a sale
    engine::Ref<engine::Node> _SettingBtn;
};

} // namespace game
