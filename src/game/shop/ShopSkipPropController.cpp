/*
 * Works out what a jump over time costs and what it pays. IncomeOf multiplies the present earnings
 * per second by the length of the jump, and Promise hands the sums to PromisedRewards and returns
 * the id of the promise. Nothing is kept here, so the caller carries the Income from one to the
 * other.
 */
#include "game/shop/ShopSkipPropController.h"

#include "config/CsvConfigManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/SingletonManager.h"

namespace game::ShopSkipPropController
{

ShopOffer OfferOf(const ShopSkipPropConfigModel& prop)
{
    return {prop.Price, CsvConfigManager::Instance().CommonConfig().ShopConfig.FreeSkipPropPrice, FreeTimesType::Skip,
            Purpose::SkipProp};
}

Income IncomeOf(const ShopSkipPropConfigModel& prop)
{
    auto& managers = Managers();
    const double seconds = prop.SkipTime;
    // At 10 cash per second a SkipTime of 7200 gives 72000.
    return {managers.BiDataManager().GetTotalProfitPerSec() * seconds,
            managers.HasKitchen() ? managers.FoodDataManager().GetTotalProfitPerSec() * seconds : BigNumber()};
}

int Promise(const Income& income)
{
    const auto reward = [](CurrencyType currency, const BigNumber& amount)
    { return RewardModel{.Type = RewardType::Currency, .Id = static_cast<int>(currency), .Number = amount}; };
    std::vector<RewardModel> money{reward(CurrencyType::Cash, income.Cash)};
    // Without a kitchen the coins are zero, and the promise then holds the cash alone.
    if (income.Coins > 0)
        money.push_back(reward(CurrencyType::Coin, income.Coins));
    return PromisedRewards::Instance().Keep(std::move(money), RewardPlace::Indival).Id;
}

} // namespace game::ShopSkipPropController
