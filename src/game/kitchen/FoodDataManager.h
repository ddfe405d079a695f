// The food of a map's kitchen: which is known, what it earns, and the helpers that buy and merge it.
#pragma once

#include <string_view>

#include "config/KitchenRecords.h"
#include "foundation/SceneId.h"

namespace game
{

// LATER: there is no kitchen yet. All foods are known, so that every business can open; none earns coins.
class FoodDataManager
{
public:
    explicit FoodDataManager(SceneId) {}

    bool BiFoodUnlock(std::string_view) const { return true; } // the id of the business
    BigNumber GetTotalProfitPerSec() const { return {}; }      // coins
    FoodConfigModel BuyFoodConfigModel() const { return {}; }  // the food that the player can buy
    float GetRatingScore() const { return 0; }
    int MaxFoodLevel() const { return 1; } // the highest that was ever made
    bool KitchenTaskComplete() const { return false; }

    struct AutoUse
    {
        bool InAutoMerge() const { return false; }
        bool InAutoBuy() const { return false; }
        bool CanStartToAutoMerge = true, CanStartToAutoBuy = true; // not before the player has seen their cut scene
    };
    AutoUse AutoMergeController, AutoBuyFoodController;
    void CheckAutoMerge() {}
};

} // namespace game
