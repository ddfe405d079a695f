#include "views/main/EarnSpeedContent.h"

#include "engine/core/Templates.h"
#include "game/economy/BusinessDataManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/state/SingletonManager.h"
#include "ui/LocalizationUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<EarnSpeedContent> earnSpeedContent("EarnSpeedContent");

} // namespace

void EarnSpeedContent::Bind(engine::Fields& fields)
{
    fields("_CashPerProfitLabel", _CashPerProfitLabel)("_CoinPerProfitLabel", _CoinPerProfitLabel);
}

void EarnSpeedContent::OnItemInit()
{
    UpdateCashProfit();
    UpdateCoinProfit();
    UpdateKitchenState();
}

std::vector<MessageName> EarnSpeedContent::AddMessage()
{
    using enum MessageName;
    return {UnlockNewBusiness,
            LevelUpBusiness,
            BiCustomerStateChange,
            SpeedUpStateChange,
            ShopIncomePropBuffStateChange,
            LanguageChange,
            AddFood,
            RemoveFood,
            SwitchKitchenShowState};
}

void EarnSpeedContent::HandleMessage(const MessageBody& message)
{
    if (message.name == MessageName::SwitchKitchenShowState)
        return UpdateKitchenState();
    UpdateCashProfit();
    UpdateCoinProfit();
}

void EarnSpeedContent::UpdateCashProfit() const
{
    const auto profit = SingletonManager::Instance().BiDataManager().GetOngoingTotalProfitPerSec();
    LocalizationUtil::SetLabel(*_CashPerProfitLabel, profit.ToString());
}

void EarnSpeedContent::UpdateCoinProfit() const
{
    const auto& managers = SingletonManager::Instance();
    if (managers.HasKitchen())
        LocalizationUtil::SetLabel(*_CoinPerProfitLabel, managers.FoodDataManager().GetTotalProfitPerSec().ToString());
}

void EarnSpeedContent::UpdateKitchenState() const
{
    const bool inKitchen = KitchenViewUtil::KitchenShown();
    _CoinPerProfitLabel->Host().SetActive(inKitchen);
    _CashPerProfitLabel->Host().SetActive(!inKitchen);
}

} // namespace game
