// What the player has on this map: cash or, in front of the kitchen, coins, and diamonds. Each leads to more of it in
// the shop. Also the way to the settings.
#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Touch.h"
#include "game/features/Features.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/money/CurrencyManager.h"
#include "game/shop/ShopDiscountManager.h"
#include "game/shop/ShopFreeDiamondController.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

const CurrencyManager& Currencies()
{
    return Managers().CurrencyManager();
}

// True while a guide runs, and also when none runs but the guide manager does not allow button
// clicks.
bool IsPlayerLearning()
{
    const auto& guides = GuideManager::Instance();
    return guides.IsGuiding() || !guides.CanClickBtn();
}

class CurrencyContent final : public ItemBase
{
    engine::Ref<engine::Label> _CoinsLabel, _CashLabel, _DiamondLabel;
    engine::Ref<engine::Node> _CashBtn, _CoinsBtn, _DiamondBtn;
    engine::Ref<engine::Node> _SellRedDot; // a free gift in times of a sale
    engine::Ref<engine::Node> _SettingBtn;
    FIELDS(_CoinsLabel, _CashLabel, _DiamondLabel, _CashBtn, _CoinsBtn, _DiamondBtn, _SellRedDot, _SettingBtn)

    void OnItemInit() override
    {
        // The messages below only tell of later changes, so each label, the dot and the choice of
        // button are first set here by hand.
        UpdateCash();
        UpdateCoins();
        UpdateDiamond();
        UpdateRedDots();
        UpdateKitchenState();
        using enum MessageName;
        On(CashChange, [this] { UpdateCash(); });
        On(CoinsChange, [this] { UpdateCoins(); });
        On(DiamondChange, [this] { UpdateDiamond(); });
        // The dot needs two conditions at once, so a change of either one works out both again.
        On({FreeDiamondFrequencyChange, ShopDiscountStateChange}, [this] { UpdateRedDots(); });
        On(SwitchKitchenShowState, [this] { UpdateKitchenState(); });

        // Cash and coins open the same section of the shop; only the page name in the log tells
        // the two presses apart.
        OnClick(_CashBtn, [this] { LeadTo("click_cash", ShopViewItemType::SkipProp); });
        OnClick(_CoinsBtn, [this] { LeadTo("click_coins", ShopViewItemType::SkipProp); });
        OnClick(_DiamondBtn, [this] { LeadTo("click_diamond", ShopViewItemType::Diamond); });
        // The function itself is handed over, not its result at this moment, so the lock can ask
        // again later.
        engine::Need<engine::TouchLock>(*_SettingBtn).CloseWhile(IsPlayerLearning);
        OnClick(_SettingBtn, [] { WindowControlUtil::ShowWindow(WindowID::SettingView); });
    }

    void LeadTo(std::string_view page, ShopViewItemType section) const
    {
        // This comes before the log entry, so a press that is turned away here is not counted as
        // an opened page. For the diamond section the first half is false, and the feature is not
        // asked about at all.
        if (section == ShopViewItemType::SkipProp && !Features::Instance().CheckOpen(Feature::Skip))
            return;
        EventLogger::Instance().LogOpenPageEvent(page);
        ShopViewUtil::ShowShopView(section, PageFrom::maintop);
    }

    void UpdateCash() const { _CashLabel->SetText(Currencies().CurrentCash().ToString()); }
    void UpdateCoins() const { _CoinsLabel->SetText(Currencies().CurrentCoins().ToString()); }
    // The number is rounded to a whole one, not cut off: 12.6 is shown as 13.
    void UpdateDiamond() const { _DiamondLabel->SetText(fmt::format("{:.0f}", Currencies().CurrentDiamondNum())); }

    void UpdateRedDots() const
    {
        // Both must hold: a free reward outside a discount shows no dot, nor does a discount
        // without a reward.
        _SellRedDot->SetActive(ShopFreeDiamondController::Instance().CanGetReward() &&
                               ShopDiscountManager::Instance().InDiscount());
    }

    void UpdateKitchenState() const
    {
        // One flag drives both buttons in opposite ways, so exactly one of them is active. The
        // diamond button is left alone.
        const bool inKitchen = KitchenViewUtil::KitchenShown();
        _CoinsBtn->SetActive(inKitchen);
        _CashBtn->SetActive(!inKitchen);
    }
};
COMPONENT(CurrencyContent)

} // namespace

} // namespace game
