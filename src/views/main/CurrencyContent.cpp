#include "views/main/CurrencyContent.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Button.h"
#include "game/currency/CurrencyManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/shop/ShopDiscountManager.h"
#include "game/shop/ShopFreeDiamondController.h"
#include "game/state/GameStateManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SoundManager.h"
#include "guide/GuideManager.h"
#include "services/EventLogger.h"
#include "ui/WindowControlUtil.h"
#include "views/common/FeatureUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<CurrencyContent> currencyContent("CurrencyContent");

const CurrencyManager& Currencies()
{
    return SingletonManager::Instance().CurrencyManager();
}

void OnClickSetting()
{
    const auto& guides = GuideManager::Instance();
    if (guides.IsGuiding() || !guides.CanClickBtn())
        return;
    SoundManager::Instance().PlayBtnClip();
    if (!FeatureUtil::IsMissing(WindowID::SettingView))
        WindowControlUtil::ShowWindow(WindowID::SettingView);
}

} // namespace

void CurrencyContent::Bind(engine::Fields& fields)
{
    fields("_CoinsLabel", _CoinsLabel)("_CashLabel", _CashLabel)("_DiamondLabel", _DiamondLabel);
    fields("_CashBtn", _CashBtn)("_CoinsBtn", _CoinsBtn)("_DiamondBtn", _DiamondBtn);
    fields("_SellRedDot", _SellRedDot)("_SettingBtn", _SettingBtn);
}

void CurrencyContent::OnItemInit()
{
    UpdateCash();
    UpdateCoins();
    UpdateDiamond();
    UpdateRedDots();
    UpdateKitchenState();

    const auto leadToShop = [this](engine::Node& button, std::string_view page, ShopViewItemType section)
    { engine::Button::Of(button).SetClick([=, this](auto&) { OnClickCurrency(page, section); }); };
    leadToShop(*_CashBtn, "click_cash", ShopViewItemType::SkipProp);
    leadToShop(*_CoinsBtn, "click_coins", ShopViewItemType::SkipProp);
    leadToShop(*_DiamondBtn, "click_diamond", ShopViewItemType::Diamond);
    engine::Button::Of(*_SettingBtn).SetClick([](auto&) { OnClickSetting(); });
}

std::vector<MessageName> CurrencyContent::AddMessage()
{
    using enum MessageName;
    return {CashChange,
            CoinsChange,
            DiamondChange,
            FreeDiamondFrequencyChange,
            ShopDiscountStateChange,
            SwitchKitchenShowState};
}

void CurrencyContent::HandleMessage(const MessageBody& message)
{
    switch (message.name)
    {
    case MessageName::CashChange:
        return UpdateCash();
    case MessageName::CoinsChange:
        return UpdateCoins();
    case MessageName::DiamondChange:
        return UpdateDiamond();
    case MessageName::SwitchKitchenShowState:
        return UpdateKitchenState();
    default:
        return UpdateRedDots();
    }
}

void CurrencyContent::UpdateCash() const
{
    _CashLabel->SetValue(Currencies().CurrentCash());
}

void CurrencyContent::UpdateCoins() const
{
    _CoinsLabel->SetValue(Currencies().CurrentCoins());
}

void CurrencyContent::UpdateDiamond() const
{
    _DiamondLabel->SetValue(Currencies().CurrentDiamondNum());
}

void CurrencyContent::UpdateRedDots() const
{
    _SellRedDot->SetActive(ShopFreeDiamondController::Instance().CanGetReward() &&
                           ShopDiscountManager::Instance().InDiscount());
}

void CurrencyContent::UpdateKitchenState() const
{
    const bool inKitchen = KitchenViewUtil::KitchenShown();
    _CoinsBtn->SetActive(inKitchen);
    _CashBtn->SetActive(!inKitchen);
}

void CurrencyContent::OnClickCurrency(std::string_view page, ShopViewItemType section) const
{
    SoundManager::Instance().PlayBtnClip();
    const auto& features = GameStateManager::Instance();
    if (section == ShopViewItemType::SkipProp && !features.UnlockSkipProp())
        return FeatureUtil::ShowLockedToast(features.UnlockConfig().Skip);
    if (FeatureUtil::IsMissing(WindowID::ShopView))
        return;
    EventLogger::Instance().LogOpenPageEvent(page);
    ShopViewUtil::ShowShopView(section);
}

} // namespace game
