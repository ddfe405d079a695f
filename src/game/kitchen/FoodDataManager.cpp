/*
 * Keeps the foods on one map's board and the best level reached there, and turns purchases,
 * merges, moves and sales into changes of the board, the save and messages to listeners. The foods
 * and the free places in `positions` must agree: a place is claimed before food is put on it and
 * given back when it empties. A merge that makes a new best food goes on through ReachFood to
 * SetMaxFoodLevel, which can raise the level that is bought and lift weaker foods with it. The
 * constructor settles the best level before it loads the board, since the open places and the
 * first food depend on it.
 */
#include "game/kitchen/FoodDataManager.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "engine/core/Log.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/saves/SceneDataHandle.h"
#include "foundation/time/TimeManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/Effects.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/money/CurrencyGrants.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/RewardViewUtil.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/SoundManager.h"

namespace game
{

namespace
{

constexpr int levelOfTutorialGoal = 3;

void Announce(MessageName name, const auto&... values)
{
    MessageManager::Instance().SendMessage(name, values...);
}

void PlayerDid(DailyTaskType deed)
{
    Announce(MessageName::PlayerDid, deed, BigNumber(1));
}

void ReportFood(int level)
{
    EventLogger::Instance().LogSceneEvent("food_level", std::to_string(level));
    BehaviourEventHelper::UnlockFood(level);
}

// Levels count from 1 and rows from 0. A level outside the table gets the nearest row: of 30 rows,
// level 0 reads the first and level 35 the last. The table must have at least one row.
template <class Row> const Row& RowOf(const std::vector<Row>& rows, int level)
{
    return rows[static_cast<std::size_t>(std::clamp(level, 1, static_cast<int>(rows.size())) - 1)];
}

} // namespace

FoodDataManager::FoodDataManager(SceneId map, FoodPositionManager& positions)
    : AutoBuyFoodController(map, AutoUses::buyer),
      AutoMergeController(map, AutoUses::merger),
      map(map),
      positions(positions),
      foodConfigs(CsvConfigManager::Instance().FoodConfigModelList(map)),
      kitchenData(CsvConfigManager::Instance().KitchenFoodDataList(map)),
      dropConfigs(CsvConfigManager::Instance().DropFoodConfigList(map)),
      taskConfigs(CsvConfigManager::Instance().KitchenTaskConfigList(map)),
      taskRewards(CsvConfigManager::Instance().KitchenTaskRewardInfoDic(map)),
      save([this] { SceneDataHandle::Of(this->map).OwnedFoodDataDic.SetJson(foods); })
{
    auto& saved = SceneDataHandle::Of(map);
    // Floors that were opened before there was a kitchen have their food.
    const int highestFloor = Managers().BiDataManager(map).MaxUnlockBiId();
    // A saved level of 3 with floor 5 open becomes 5, and a saved 40 in a table of 30 becomes 30.
    // The floor is capped as well, because the lower bound of a clamp must not exceed the upper
    // one.
    maxFoodLevel = std::clamp(saved.MaxFoodLevel.Get(), std::min(highestFloor, LastFoodLevel()), LastFoodLevel());
    saved.MaxFoodLevel.Set(maxFoodLevel);
    positions.AddUnlockPos(maxFoodLevel);
    if (maxFoodLevel == 1 && !saved.LogFirstFood.Get())
    {
        saved.LogFirstFood.Set(true);
        ReportFood(1);
    }
    kitchenTaskFoodLevel = std::max(saved.KitchenTaskFoodLevel.Get(), 2);
    LoadOwnFood();
    AddBeginFood();
}

// Works in two passes, so that food without a place of its own can't take one that a later entry
// in the save still claims. A level that the table doesn't know is logged and dropped.
void FoodDataManager::LoadOwnFood()
{
    const auto saved = SceneDataHandle::Of(map).OwnedFoodDataDic.GetJson<OwnFood>();
    std::vector<int> displaced; // a new version's board may be smaller
    for (const auto& food : saved.All())
    {
        const bool isKnown = food.FoodLevel <= LastFoodLevel();
        if (isKnown && positions.RemoveEmptyPosition(food.FoodPosition))
        {
            foods.Put(food);
            continue;
        }
        engine::LogError("this pos is not in the empty list : {}", food.FoodPosition);
        if (isKnown)
            displaced.push_back(food.FoodLevel);
    }
    // On a full board holding levels 2, 5 and 7, a displaced 4 takes the place of the 2, while a
    // displaced 1 or 2 is lost. The replaced food's place stays claimed, so `positions` needs no
    // change.
    for (const int level : displaced) // the best ones stay
    {
        if (positions.HasEmptyPos())
            foods.Put({level, TakePosition()});
        else if (const auto least = std::ranges::min(foods.All(), {}, &OwnFoodModel::FoodLevel);
                 least.FoodLevel < level)
            foods.Put({level, least.FoodPosition});
    }
}

// Runs after loading, because it must see whether the board is empty. The saved flag keeps a
// player who later clears the board from getting the first food again.
void FoodDataManager::AddBeginFood()
{
    auto& hadFirst = SceneDataHandle::Of(map).AddedFoodBegin;
    if (hadFirst.Get() || !foods.All().empty())
        return;
    hadFirst.Set(true);
    positions.RemoveEmptyPosition(1);
    foods.Put({BuyFoodConfigModel().FoodLevel, 1});
    save.Changed();
}

// Compares with what stands at that place now. The caller may hold a copy from earlier, and a
// different food may have come there since.
bool FoodDataManager::Has(const OwnFoodModel& food) const
{
    const auto* present = foods.Find(food.FoodPosition);
    return present && *present == food;
}

const OwnFoodModel* FoodDataManager::GetOwnFoodModel(int level) const
{
    for (const auto& food : foods.All())
    {
        if (food.FoodLevel == level)
            return &food;
    }
    return nullptr;
}

bool FoodDataManager::HasTwoSameLevelFood(int level) const
{
    return std::ranges::count(foods.All(), level, &OwnFoodModel::FoodLevel) > 1;
}

// Finds nothing while the helper merges, so the player isn't pointed to a pair that the helper may
// take. The lower place comes first: foods at 7 and 3 give 3 and 7.
std::optional<std::pair<int, int>> FoodDataManager::CheckCanMerge() const
{
    if (AutoMergeController.IsRunning())
        return {};
    for (const auto& food : foods.All())
    {
        for (const auto& other : foods.All())
        {
            if (food.FoodLevel == other.FoodLevel && food.FoodPosition != other.FoodPosition &&
                !FoodLevelIsMax(food.FoodLevel))
                return std::minmax({food.FoodPosition, other.FoodPosition});
        }
    }
    return {};
}

const FoodConfigModel& FoodDataManager::GetFoodConfig(int level) const
{
    return RowOf(foodConfigs, level);
}

const KitchenData& FoodDataManager::CurrentKitchenData() const
{
    return RowOf(kitchenData, maxFoodLevel);
}

const FoodConfigModel& FoodDataManager::BuyFoodConfigModel() const
{
    return GetFoodConfig(CurrentKitchenData().BuyFoodLevel);
}

// The rows are ordered by level, so the first maxFoodLevel rows are exactly the levels reached so
// far.
bool FoodDataManager::BiFoodUnlock(std::string_view business) const
{
    return std::ranges::any_of(foodConfigs | std::views::take(maxFoodLevel),
                               [business](const auto& food) { return food.FoodID == business; });
}

// Answers for the player only, and is false while the helper buys. BuyFood leaves that condition
// out, because the helper buys through it too.
bool FoodDataManager::CanBuyFood() const
{
    return positions.HasEmptyPos() && !AutoBuyFoodController.IsRunning() &&
           Managers().CurrencyManager().CurrencyEnough(CurrencyType::Coin, BuyFoodConfigModel().BuyPrice);
}

// Room and coins are both checked before anything is paid, so a refusal changes nothing. Only the
// helper's purchase costs one of his uses, and only the player's own moves a tutorial on.
bool FoodDataManager::BuyFood(bool byHelper)
{
    auto& accounts = Managers().CurrencyManager();
    const auto& food = BuyFoodConfigModel();
    if (!positions.HasEmptyPos() || !accounts.CurrencyEnough(CurrencyType::Coin, food.BuyPrice))
        return false;
    SoundManager::Instance().PlayBuyFoodClip();
    accounts.CoinsChange(food.BuyPrice, false);
    AddFoodAtPosition(food.FoodLevel, TakePosition(), false);
    if (byHelper)
        AutoBuyFoodController.MinusTimes();
    else
        GuideEventListener::Instance().SendTrigger(GuideTrigger::BuyFoodInKitchen);
    PlayerDid(DailyTaskType::BuyFoodTimes);
    return true;
}

void FoodDataManager::AddFood(int level, bool isDropped)
{
    if (positions.HasEmptyPos())
        AddFoodAtPosition(level, TakePosition(), isDropped);
}

// Choosing and claiming belong together, or the next caller could be given the same place. Call it
// only when HasEmptyPos is true.
int FoodDataManager::TakePosition() const
{
    const int position = positions.GetPosition();
    positions.RemoveEmptyPosition(position);
    return position;
}

// Doesn't touch the free places: the caller has either claimed this one or names one that already
// holds food, which is then replaced.
void FoodDataManager::AddFoodAtPosition(int level, int position, bool isDropped)
{
    foods.Put({level, position});
    save.Changed();
    Announce(MessageName::AddFood, position, isDropped);
    Announce(MessageName::FoodPositionNumChange);
}

void FoodDataManager::MoveFood(int from, int to)
{
    const auto* food = foods.Find(from);
    // Claiming the target is also the test whether it is free. It fails before anything has
    // changed, so the food stays where it was.
    if (!food || !positions.RemoveEmptyPosition(to))
        return;
    foods.Put({food->FoodLevel, to});
    foods.Remove(from);
    positions.AddEmptyPosition(from);
    save.Changed();
    Announce(MessageName::MoveFood, from, to);
}

// Two foods of level 2 at places 4 and 9, with 4 as the source, leave a level 3 at 9 and place 4
// free. Different levels, or two of the last level, are swapped instead.
void FoodDataManager::MergeFood(int source, int target)
{
    const auto* food = foods.Find(source);
    const auto* other = foods.Find(target);
    if (!food || !other || source == target)
        return;
    if (food->FoodLevel != other->FoodLevel || FoodLevelIsMax(food->FoodLevel))
        return ExchangeFood(source, target);

    // Copied first, because the pointers into the board can't be relied on once it changes.
    const int level = food->FoodLevel + 1;
    foods.Put({level, target});
    foods.Remove(source);
    positions.AddEmptyPosition(source);
    save.Changed();
    // Comes after both foods are settled, because reaching a new level goes through the whole
    // board and may replace foods on it.
    if (level > maxFoodLevel)
        ReachFood(level);
    PlayerDid(DailyTaskType::MergeFoodTimes);
    Announce(MessageName::MergeFood, source, target);
    Announce(MessageName::FoodPositionNumChange);
    GuideEventListener::Instance().SendTrigger(GuideTrigger::MergeFood);
}

// Both places must hold food, which MergeFood has checked. The source's level is kept aside
// because the first Put overwrites it; the free places don't change.
void FoodDataManager::ExchangeFood(int source, int target)
{
    const int level = foods.Find(source)->FoodLevel;
    foods.Put({foods.Find(target)->FoodLevel, source});
    foods.Put({level, target});
    save.Changed();
    Announce(MessageName::ExchangeFood, source, target);
}

// The steps for a level that was really earned. AddDebugFood calls SetMaxFoodLevel directly and so
// skips the new places, the reports and the daily task.
void FoodDataManager::ReachFood(int level)
{
    SetMaxFoodLevel(level);
    positions.AddUnlockPos(level);
    ReportFood(level);
    if (level == levelOfTutorialGoal)
        EventLogger::Instance().LogGuideEvent("get_food_lv3");
    PlayerDid(DailyTaskType::UnlockNewFood);
    CommonDataHandle::Instance().LastUnlockFoodTime.Set(TimeManager::CurrentUtcSeconds());
}

void FoodDataManager::SetMaxFoodLevel(int level)
{
    // Must be set before the purchase level is read below, since CurrentKitchenData picks its row
    // by it.
    maxFoodLevel = level;
    SceneDataHandle::Of(map).MaxFoodLevel.Set(level);
    Announce(MessageName::MaxFoodLevelChange);
    Announce(MessageName::KitchenTaskStateChange);

    // What can't be bought any more would never find its like.
    const int least = CurrentKitchenData().BuyFoodLevel;
    // Places are gathered first, because putting food changes the collection that the loop walks
    // through. If level 3 is now bought, a board of 1, 2 and 5 becomes 3, 3 and 5.
    std::vector<int> low;
    for (const auto& food : foods.All())
    {
        if (food.FoodLevel < least)
            low.push_back(food.FoodPosition);
    }
    for (const int position : low)
        AddFoodAtPosition(least, position, false);
}

void FoodDataManager::RemoveFood(const OwnFoodModel& food)
{
    if (!Has(food))
        return;
    const int position = food.FoodPosition; // the food may be the one that goes
    foods.Remove(position);
    positions.AddEmptyPosition(position);
    save.Changed();
    Announce(MessageName::RemoveFood, position);
    Announce(MessageName::FoodPositionNumChange);
}

void FoodDataManager::SellFood(const OwnFoodModel& food)
{
    if (!Has(food))
        return;
    // Looked up before the removal, since `food` may refer to the very entry that goes. The price
    // itself lies in the config and outlasts it.
    const auto& price = GetFoodConfig(food.FoodLevel).SellPrice;
    RemoveFood(food);
    CurrencyGrants::Instance().Grant({{CurrencyType::Coin, price}}, true);
    Announce(MessageName::TrashFood, price);
}

// On a full board the new food replaces one of the lowest level, whose place is already claimed.
void FoodDataManager::AddOrderGuideFood()
{
    const int position = positions.HasEmptyPos()
                             ? TakePosition()
                             : std::ranges::min(foods.All(), {}, &OwnFoodModel::FoodLevel).FoodPosition;
    AddFoodAtPosition(BuyFoodConfigModel().FoodLevel, position, false);
}

void FoodDataManager::AddDebugFood(int level)
{
    level = std::clamp(level, 1, LastFoodLevel());
    // On a full board the food at place 1 is replaced.
    const int position = positions.HasEmptyPos() ? TakePosition() : 1;
    if (maxFoodLevel < level)
        SetMaxFoodLevel(level);
    AddFoodAtPosition(level, position, false);
}

void FoodDataManager::AutoMerge(int position)
{
    const auto* food = foods.Find(position);
    // Food of the last level must stop here: MergeFood would swap it with its like, and a use
    // would be spent on nothing.
    if (!food || FoodLevelIsMax(food->FoodLevel))
        return;
    for (const auto& other : foods.All())
    {
        if (other.FoodPosition == position || other.FoodLevel != food->FoodLevel)
            continue;
        MergeFood(position, other.FoodPosition);
        // Leaves the loop at once, because the merge has changed the foods it was walking through.
        // Without a partner the loop runs out and no use is taken.
        return AutoMergeController.MinusTimes();
    }
}

BigNumber FoodDataManager::ProfitOf(int level) const
{
    return GetFoodConfig(level).ProfitNumber * Effects::Instance().Factor(Effect::KitchenProfit, map, {});
}

float FoodDataManager::Pace() const
{
    return Effects::Instance().Factor(Effect::KitchenTime, map, {});
}

// A food that pays 10 coins every 4 seconds, at a pace of 0.5, pays every 2 seconds and so adds 5
// to the sum.
BigNumber FoodDataManager::GetTotalProfitPerSec() const
{
    BigNumber total;
    const float pace = Pace();
    for (const auto& food : foods.All())
        total = total + ProfitOf(food.FoodLevel) * (1 / SecondsBetweenPayouts(food.FoodLevel, pace));
    return total;
}

float FoodDataManager::GetRatingScore() const
{
    return 100 * static_cast<float>(maxFoodLevel) / static_cast<float>(LastFoodLevel());
}

const DropFoodConfig& FoodDataManager::GetCurrentDropFoodConfig() const
{
    return RowOf(dropConfigs, maxFoodLevel);
}

// Pays for one level per call. With a best food of 5 and the task at 3, three calls pay for 3, 4
// and 5, and a fourth does nothing. A level without a task in the table gives no reward but is
// still passed, so the tasks after it can be reached.
void FoodDataManager::GetKitchenFoodReward()
{
    if (!KitchenTaskComplete())
        return;
    if (const auto task = std::ranges::find(taskConfigs, kitchenTaskFoodLevel, &KitchenTaskModel::FoodLevel);
        task != taskConfigs.end())
        RewardViewUtil::ShowRewardView(RewardsOf(task->RewardIds, taskRewards), RewardPlace::KitchenTask);
    ++kitchenTaskFoodLevel;
    SceneDataHandle::Of(map).KitchenTaskFoodLevel.Set(kitchenTaskFoodLevel);
    Announce(MessageName::KitchenTaskStateChange);
}

} // namespace game
