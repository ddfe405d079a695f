/*
 * Runs the kitchen frame by frame. Pass takes the time, pays for the food, drops free food, makes
 * the merges that are due, lets the buyer buy and now and then has the whole board merged.
 * Messages about food that was added, merged or moved arrive between or during these steps; their
 * handlers restart the payout clocks of the places concerned and plan merges for a later pass. All
 * times are compared with the member now, so it must be set before any step runs.
 */
#include "game/kitchen/KitchenWork.h"

#include <algorithm>
#include <array>

#include "foundation/numbers/RandomUtil.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// Seconds.
constexpr float firstPayShift = 0.5f; // so that not all food pays at once
constexpr float betweenBuys = 0.6f;
constexpr float beforeNewFood = 0.1f; // is merged
constexpr float beforeMergedFood = 0.6f;
constexpr float beforeLook = 1;

bool AreHelpersBeingIntroduced()
{
    return std::ranges::any_of(std::array{WindowID::AutoBuyFoodView, WindowID::AutoMergeView, WindowID::CutSceneView},
                               WindowControlUtil::HasShowWindow);
}

FoodPositionManager& Positions()
{
    return Managers().FoodPositionManager();
}

} // namespace

// Places count from 1 and index payStarts directly, so it has one entry more than the board has
// places, and entry 0 belongs to none.
KitchenWork::KitchenWork(double now)
    : kitchen(Managers().FoodDataManager()),
      now(now),
      payStarts(static_cast<std::size_t>(Positions().PositionCount()) + 1),
      lastBuy(now),
      nextLook(now + beforeLook)
{
    for (double& start : payStarts)
        start = now + RandomUtil::GetRandomFocusPowerForFloat(-firstPayShift, firstPayShift, false);
    WaitForDrop();

    // this->now is the time of the latest Pass; plain now would be the constructor's parameter.
    // The clock belongs to the place and not to the food, so it must restart here, or a newcomer
    // would inherit the wait of the food before it.
    const auto begin = [this](int position) { payStarts.at(static_cast<std::size_t>(position)) = this->now; };
    using enum MessageName;
    On(AddFood,
       [=, this](int position)
       {
           begin(position);
           PlanMerge(position, beforeNewFood);
       });
    On(MergeFood,
       [=, this](int, int target)
       {
           begin(target);
           PlanMerge(target, beforeMergedFood);
       });
    On(MoveFood, [=](int, int to) { begin(to); });
    On(ExchangeFood,
       [=](int source, int target)
       {
           begin(source);
           begin(target);
       });
}

void KitchenWork::Pass(double time, bool isFoodComingBack)
{
    now = time;
    Pay();
    if (!isFoodComingBack)
        DropFood();
    MergePlanned();
    auto& buyer = kitchen.AutoBuyFoodController;
    auto& merger = kitchen.AutoMergeController;
    // While the merger waits, each pass moves the look at the whole board ahead. If the last such
    // pass is at 10.0, the look falls due at 11.0, and after it nextLook stays empty until the
    // merger waits again.
    if (merger.IsWaiting())
        nextLook = now + beforeLook;
    if (!AreHelpersBeingIntroduced())
    {
        buyer.Begin();
        merger.Begin();
    }
    if (!isFoodComingBack && !buyer.IsWaiting())
        Buy();
    if (nextLook && now >= *nextLook)
    {
        nextLook.reset();
        MergeAll();
    }
}

// The list paid is emptied first, so Paid speaks of the latest pass only. The coins of all food
// that is due are summed and booked as one change.
void KitchenWork::Pay()
{
    paid.clear();
    BigNumber coins;
    const float pace = kitchen.Pace();
    for (const auto& [level, position] : kitchen.Foods().All())
    {
        double& start = payStarts[static_cast<std::size_t>(position)];
        if (now - start < kitchen.SecondsBetweenPayouts(level, pace))
            continue;
        start = now;
        paid.push_back(position);
        coins = coins + kitchen.ProfitOf(level);
    }
    if (!paid.empty())
        Managers().CurrencyManager().CoinsChange(coins, true);
}

void KitchenWork::Buy()
{
    if (now - lastBuy < betweenBuys)
        return;
    // The time is noted even if the buyer is not running, so it is asked at most once in 0.6
    // seconds.
    lastBuy = now;
    if (kitchen.AutoBuyFoodController.IsRunning())
        kitchen.BuyFood(true);
}

void KitchenWork::WaitForDrop()
{
    const auto& drop = kitchen.GetCurrentDropFoodConfig();
    dropTime = now + RandomUtil::GetRandom(drop.DurationMin, drop.DurationMax);
}

void KitchenWork::DropFood()
{
    // A drop that is due on a full board is not lost: dropTime stays in the past, so the food
    // falls in the first pass that finds a free place.
    if (now < dropTime || !GuideManager::Instance().GuideGroupIsFinished(GuideGroup::KitchenFood) ||
        !Positions().HasEmptyPos())
        return;
    kitchen.AddFood(kitchen.GetCurrentDropFoodConfig().DropFoodLevel, true);
    WaitForDrop();
}

void KitchenWork::PlanMerge(int position, float wait)
{
    if (kitchen.AutoMergeController.IsRunning() && !GuideManager::Instance().IsGuiding())
        merges.push_back({position, now + wait});
}

void KitchenWork::MergePlanned()
{
    // Merges plan further ones.
    while (true)
    {
        // AutoMerge may lead to a MergeFood message, whose handler appends to merges and can
        // invalidate iterators. So the place is copied and its entry erased before the call, and
        // the search starts over. The loop ends because new plans lie later than now.
        const auto due = std::ranges::find_if(merges, [this](const Merge& merge) { return merge.time <= now; });
        if (due == merges.end())
            return;
        const int position = due->position;
        merges.erase(due);
        // Only the last one that waits for a place is made.
        if (std::ranges::count(merges, position, &Merge::position) == 0)
            kitchen.AutoMerge(position);
    }
}

void KitchenWork::MergeAll()
{
    if (!kitchen.AutoMergeController.IsRunning())
        return;
    // The places are copied first, because All is a lazy view of the food and merging changes that
    // food during the loop. A place emptied by an earlier merge is still passed to AutoMerge.
    std::vector<int> positions;
    for (const auto& food : kitchen.Foods().All())
        positions.push_back(food.FoodPosition);
    for (const int position : positions)
        kitchen.AutoMerge(position);
}

} // namespace game
