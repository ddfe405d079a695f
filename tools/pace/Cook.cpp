#include "pace/Cook.h"

#include <algorithm>

#include "game/building/BusinessDataManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/money/CurrencyGrants.h"
#include "game/orders/OrderManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/SingletonManager.h"

namespace game
{

namespace
{

// One food that the guest at the counter wants. He pays for a full bag, twice as much after a video.
bool Pack()
{
    auto& managers = Managers();
    auto& orders = managers.OrderManager();
    for (const auto& food : managers.FoodDataManager().Foods().All())
    {
        if (!orders.TryPackageFood(food))
            continue;
        if (auto& promises = PromisedRewards::Instance(); !promises.All().empty())
        {
            const int order = promises.All().back().Id;
            promises.Multiply(order, OrderManager::adRate);
            promises.Take(order);
        }
        CurrencyGrants::Instance().BookAll();
        return true;
    }
    return false;
}

} // namespace

void Cook(bool ordersFirst)
{
    auto& managers = Managers();
    auto& kitchen = managers.FoodDataManager();
    // Guests come after the next floors, which need ever better food.
    const bool isAhead = kitchen.MaxFoodLevel() > managers.BiDataManager().MaxUnlockBiId() + 1;
    if ((isAhead || ordersFirst) && Pack())
        return;
    for (const auto& food : kitchen.Foods().All())
    {
        if (kitchen.HasTwoSameLevelFood(food.FoodLevel) && !kitchen.FoodLevelIsMax(food.FoodLevel))
            return kitchen.AutoMerge(food.FoodPosition);
    }
    if (!managers.FoodPositionManager().HasEmptyPos())
        kitchen.SellFood(std::ranges::min(kitchen.Foods().All(), {}, &OwnFoodModel::FoodLevel));
    else
        kitchen.BuyFood();
}

} // namespace game
