// The food of a map's kitchen. The player buys it with coins, and merges two of one kind into one of the next. All food
// on the board earns coins (see KitchenWork). Each kind that is made for the first time lets a floor be opened, and
// sometimes opens a place on the board.
//
// Who wants food off the board says which one, and nothing happens when it is gone by then.
#pragma once

#include <optional>
#include <string_view>

#include "config/KitchenRecords.h"
#include "config/TaskRecords.h"
#include "foundation/saves/LateSave.h"
#include "foundation/towns/SceneId.h"
#include "game/kitchen/AutoUses.h"
#include "game/kitchen/OwnFood.h"

namespace game
{

class FoodPositionManager;

class FoodDataManager
{
public:
    FoodDataManager(SceneId map, FoodPositionManager& positions);

    // What there is.
    const OwnFood& Foods() const { return foods; }
    bool Has(const OwnFoodModel& food) const;
    const OwnFoodModel* GetOwnFoodModel(int level) const; // the first one of this level, or null
    bool HasTwoSameLevelFood(int level) const;
    std::optional<std::pair<int, int>> CheckCanMerge() const; // two places whose foods the player could merge

    // What is known of a level, from 1.
    int MaxFoodLevel() const { return maxFoodLevel; } // the highest that was ever made
    int LastFoodLevel() const { return static_cast<int>(foodConfigs.size()); }
    bool FoodLevelIsMax(int level) const { return level >= LastFoodLevel(); }
    const FoodConfigModel& GetFoodConfig(int level) const;
    const FoodConfigModel& BuyFoodConfigModel() const; // the food that the player can buy
    bool BiFoodUnlock(std::string_view business) const;

    // What happens to it.
    bool CanBuyFood() const;
    bool BuyFood(bool byHelper = false);     // false: there is no room, or too few coins
    void AddFood(int level, bool isDropped); // to any free place; lost when there is none
    void MoveFood(int from, int to);
    void MergeFood(int source, int target); // foods that don't fit together change places
    void RemoveFood(const OwnFoodModel& food);
    void SellFood(const OwnFoodModel& food);
    void AddOrderGuideFood(); // one to begin with, also on a full board
    void AddDebugFood(int level);

    // What it earns, with everything that helps now.
    BigNumber ProfitOf(int level) const; // coins of one payout
    float Pace() const;                  // the same for all foods: 1, less while something helps
    float SecondsBetweenPayouts(int level, float pace) const { return GetFoodConfig(level).OnceProfitTime * pace; }
    BigNumber GetTotalProfitPerSec() const; // coins
    float GetRatingScore() const;           // percent of the levels that were reached

    const DropFoodConfig& GetCurrentDropFoodConfig() const;

    // The kitchen's task asks for the next level, again and again.
    int KitchenTaskFoodLevel() const { return kitchenTaskFoodLevel; }
    bool KitchenTaskFinished() const { return kitchenTaskFoodLevel > LastFoodLevel(); } // all of them
    bool KitchenTaskComplete() const { return !KitchenTaskFinished() && maxFoodLevel >= kitchenTaskFoodLevel; }
    void GetKitchenFoodReward();

    AutoUses AutoBuyFoodController, AutoMergeController;
    void AutoMerge(int position); // its food and another of its level, if there is one, for one use

private:
    void LoadOwnFood();
    void AddBeginFood();
    void AddFoodAtPosition(int level, int position, bool isDropped);
    int TakePosition() const;
    void ReachFood(int level);
    void SetMaxFoodLevel(int level);
    void ExchangeFood(int source, int target);
    const KitchenData& CurrentKitchenData() const;

    const SceneId map;
    FoodPositionManager& positions;
    const std::vector<FoodConfigModel>& foodConfigs; // of level 1 first
    const std::vector<KitchenData>& kitchenData;     // for best food 1 first
    const std::vector<DropFoodConfig>& dropConfigs;  // likewise
    const std::vector<KitchenTaskModel>& taskConfigs;
    const Dictionary<std::string, RewardInfoModel>& taskRewards;
    int maxFoodLevel;
    int kitchenTaskFoodLevel;
    OwnFood foods;
    LateSave save;
};

} // namespace game
