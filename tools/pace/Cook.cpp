#include "pace/Cook.h"

#include <algorithm>

#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/SingletonManager.h"

namespace game
{

void Cook::PassSecond()
{
    work.Pass(++now);
    const auto& managers = SingletonManager::Instance();
    auto& kitchen = managers.FoodDataManager();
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
