/*
 * Takes a map's orders through their phases. The saved record holds the phase: InOrdering and
 * ShowFailToast tell which one it is, LastTime when it began, and End() works out from them when
 * it is over. Pass() looks at this once a second and starts, fails or clears an order. Packing
 * runs from TryPackageFood() through CheckComplete() to FinishOrder(), while a guest who leaves
 * goes through Fail(), ReturnFood() and EndFailedOrder(). Changes to the record or the foods are
 * marked with save.Changed() and told to the windows by messages.
 */
#include "game/orders/OrderManager.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "config/LiveGame.h"
#include "engine/core/Text.h"
#include "foundation/numbers/RandomUtil.h"
#include "foundation/saves/SceneDataHandle.h"
#include "foundation/time/GameDay.h"
#include "game/building/BusinessDataManager.h"
#include "game/features/Features.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// In seconds, so two hours. Pass() also takes it as the furthest that the first order may lie
// ahead.
constexpr std::int64_t firstWait = 7200; // on other maps than the main one

std::int64_t Now()
{
    return TimeManager::CurrentUtcSeconds();
}

const OrderConfig& Config()
{
    return CsvConfigManager::Instance().CommonConfig().OrderConfig;
}

template <class... Values> void Announce(MessageName message, const Values&... values)
{
    MessageManager::Instance().SendMessage(message, values...);
}

void LogEvent(std::string_view event, std::string_view value)
{
    EventLogger::Instance().LogMainEvent(fmt::format("{}_main", event), value);
    EventLogger::Instance().LogSceneEvent(fmt::format("{}_scene", event), value);
}

// An order that doesn't fit the level stays in the draw with weight 0 instead of being left out,
// so that the number drawn is still its place in the list.
const std::string& DrawOrder(int maxFoodLevel)
{
    const auto& orders = CsvConfigManager::Instance().OrderConfigList();
    std::vector<RandomBody> bodies;
    for (int i = 0; const auto& order : orders)
    {
        const bool fits = order.MinLevel <= maxFoodLevel && maxFoodLevel <= order.MaxLevel;
        bodies.push_back({fits ? order.Weight : 0, i++});
    }
    return orders.at(static_cast<std::size_t>(RandomUtil::GetRandomNumberByWeight(bodies))).OrderInfo;
}

// "[1#2][3#1]": two of the food that is one level below the best one, and one of the food three levels below.
Dictionary<std::string, OrderFoodModel> ReadOrder(std::string_view text, int maxFoodLevel)
{
    Dictionary<std::string, OrderFoodModel> foods;
    while (!text.empty())
    {
        // The piece up to the bracket is "[1#2", and substr(1) drops its first sign. With a best
        // level of 10, "[1#2][3#1]" gives two of level 9 and one of level 7.
        const auto numbers = engine::Split(engine::TakePiece(text, ']').substr(1), '#');
        const int level = maxFoodLevel - ConvertUtils::Str2Int(numbers.at(0));
        // The key is the level as text, and packing looks the food up by it. A second piece for
        // the same level would replace the first.
        foods[std::to_string(level)] = {level, 0, ConvertUtils::Str2Int(numbers.at(1))};
    }
    return foods;
}

// Uses the amounts that Start() fixed in the record, and leaves out diamonds when there are none.
std::vector<RewardModel> Rewards(const OrderSaveModel& order)
{
    std::vector rewards{RewardModel{
        .Type = RewardType::Currency, .Id = static_cast<int>(CurrencyType::Cash), .Number = order.CashNumber}};
    if (order.Diamonds > 0)
        rewards.push_back(RewardInfoUtil::Diamonds(order.Diamonds));
    return rewards;
}

} // namespace

OrderManager::OrderManager(SceneId map, FoodDataManager& kitchen, const FoodPositionManager& places)
    : map(map),
      kitchen(kitchen),
      places(places)
{
    auto& saved = SceneDataHandle::Of(map);
    order = saved.OrderSaveString.GetJson<game::OrderSaveModel>();
    foods = saved.OrderFoodSaveString.GetJson<Dictionary<std::string, OrderFoodModel>>();
    constexpr int mostPieces = 100; // only a damaged save has more, and would fill the board or the memory with them
    for (auto& [key, food] : foods)
    {
        food.CurrentNum = std::clamp(food.CurrentNum, 0, mostPieces);
        food.TargetNum = std::clamp(food.TargetNum, 0, mostPieces);
    }
    firstOrderStartTime = saved.FirstOrderStartTime.Get();
    // Zero means that no start was set yet. It is saved at once, or each new start of the program
    // would begin the wait again.
    if (firstOrderStartTime == 0)
    {
        firstOrderStartTime = Now() + (map == SceneId::Main ? 0 : firstWait);
        saved.FirstOrderStartTime.Set(firstOrderStartTime);
    }
    On(MessageName::MaxFoodLevelChange, [this] { FollowSale(); });
    On(MessageName::OnWindowShow, [this](WindowID window) { OnShow(window); });
}

bool OrderManager::IsInPlay() const
{
    return LiveGame::Instance().CurrentSceneId() == map;
}

// The field InOrdering stays true while a failed order's foods come back, so this is then still
// the end of that order, on which EndFailedOrder() relies. When the day's orders have all paid,
// the pause lasts as long as the day. On a new map LastTime is 0, and the first start decides.
std::int64_t OrderManager::End() const
{
    if (order.InOrdering)
        return order.LastTime + Config().Duration;
    if (order.RewardTimes >= Config().MaxTimes)
        return Now() + GameDay::Instance().SecondsLeft();
    return std::max(order.LastTime + Config().Interval, firstOrderStartTime);
}

std::int64_t OrderManager::CountDown() const
{
    return std::max<std::int64_t>(End() - Now(), 0);
}

// The remainder keeps a saved place inside the list: place 7 among 5 looks is look 2. There must
// be at least one look.
const std::string& OrderManager::LookOf(std::size_t guest) const
{
    const auto& looks = Managers().BiDataManager(map).UnlockCustomerIds();
    return looks[guest % looks.size()];
}

// Once a second.
void OrderManager::Pass()
{
    if (!IsInPlay() || !Features::Instance().IsOpen(Feature::Order))
        return;
    // Goes first, because the number of paid orders, which a new day sets to 0, decides in End()
    // how long the pause is.
    CheckDay();
    // After the clock was set back, what goes on began now and not in the future.
    if (order.LastTime > Now())
    {
        order.LastTime = Now();
        save.Changed();
    }
    // Likewise for the first order: with the clock a day back, the wait is two hours and not a day
    // more.
    if (firstOrderStartTime > Now() + firstWait)
        SceneDataHandle::Of(map).FirstOrderStartTime.Set(firstOrderStartTime = Now() + firstWait);
    // Foods come back before anything else is tried, as a failed order has no time left either,
    // and Start() would overwrite its bag. An order that IsUnknown() excuses goes on to the last
    // branch, where a new one takes its place; its bag is empty, so nothing is lost.
    if (InReturnFoodState())
        ReturnFood();
    else if (CountDown() == 0 && InOrdering() && !IsUnknown())
        Fail();
    else if (CountDown() == 0)
        Start();
    Announce(MessageName::OrderTimeChange);
}

bool OrderManager::IsUnknown() const
{
    // One packed piece is enough to end the excuse, also in the tutorial, since the piece has to
    // come back through Fail().
    return !GuideManager::Instance().GuideGroupIsFinished(GuideGroup::OrderGuide) &&
           std::ranges::none_of(foods, [](const auto& food) { return food.second.CurrentNum > 0; });
}

// An order counts for the day on which it pays. The pause after the last one that could pay ends with its day.
void OrderManager::CheckDay()
{
    const int today = GameDay::Instance().Today();
    // Stores the new day and compares the old one in one step, so the rest runs once for each
    // change of day.
    if (std::exchange(order.Day, today) == today)
        return;
    // Has to be asked before the count is set to 0. With LastTime at 0 the pause has long run out,
    // and the next guest can come in the same pass.
    if (InCoolingTime() && order.RewardTimes >= Config().MaxTimes)
        order.LastTime = 0;
    order.RewardTimes = 0;
    save.Changed();
}

// Sets all three flags together, so that exactly one of the public states holds afterwards. The
// caller marks the save.
void OrderManager::BeginPhase(bool isOrder)
{
    order.LastTime = Now();
    order.InOrdering = order.InitReward = isOrder;
    order.ShowFailToast = false;
}

// Replaces whatever is in foods, so packed pieces must be back on the board or worthless by now.
void OrderManager::Start()
{
    foods = ReadOrder(DrawOrder(kitchen.MaxFoodLevel()), kitchen.MaxFoodLevel());
    BeginPhase(true);
    order.Guest = (order.Guest + 1) % Managers().BiDataManager(map).UnlockCustomerIds().size();
    // Worked out now, so that it is paid as it was shown.
    const auto& rewards = CsvConfigManager::Instance().OrderRewardList();
    // The number of orders paid today picks the row: after two paid ones it is row 2. A failed
    // order does not raise it, so the next guest offers the same row. Each row has the cash first
    // and the diamonds second.
    const auto reward = rewards.at(static_cast<std::size_t>(order.RewardTimes)).RewardModelList();
    order.CashNumber = RewardInfoUtil::GetNumber(reward.at(0));
    order.Diamonds = static_cast<int>(reward.at(1).Num);
    save.Changed();
    Announce(MessageName::OrderFoodStateChange);
    Announce(MessageName::OrderStateChange);
    if (GuideManager::Instance().IsInCurGroupGuiding(GuideGroup::OrderGuide)) // the player was away meanwhile
        CheckGuideOrder();
}

// Only marks the failure and leaves the foods as they are. The next pass finds InReturnFoodState()
// and begins to give them back.
void OrderManager::Fail()
{
    order.ShowFailToast = true;
    save.Changed();
    TellOfFailure();
    Announce(MessageName::OrderStateChange);
}

// As long as nobody has read of one who left, more of them are no news.
void OrderManager::TellOfFailure()
{
    if (WindowControlUtil::IsWaiting(WindowID::OrderFailureView))
        return;
    FailedOrder failed{Guest(), {}};
    // Lists a level once for each piece, so two of level 9 and one of level 7 make three entries.
    // It has to be done before ReturnFood() counts the pieces down.
    for (const auto& [key, food] : foods)
        failed.FoodLevels.insert(failed.FoodLevels.end(), static_cast<std::size_t>(food.CurrentNum), food.Level);
    untold = std::move(failed);
    WindowControlUtil::ShowWindow(WindowID::OrderFailureView, *untold);
}

// Who has left the map before he was told hears of it on coming back.
void OrderManager::OnShow(WindowID window)
{
    if (!IsInPlay())
        return;
    // Only the window really showing counts as told. Until then the report is kept and asked for
    // again with the main view; it is not saved.
    if (window == WindowID::OrderFailureView)
        untold.reset();
    else if (window == WindowID::MainView && untold)
        WindowControlUtil::ShowWindow(WindowID::OrderFailureView, *untold);
}

// As many pieces as there is room for.
void OrderManager::ReturnFood()
{
    // Searches anew after each piece, so that no iterator is used after the calls below, which may
    // lead to changes in foods.
    const auto next = [this]
    { return std::ranges::find_if(foods, [](const auto& food) { return food.second.CurrentNum > 0; }); };
    for (auto food = next(); food != foods.end(); food = next())
    {
        // With a full board the rest stays in the bag, and the next pass tries again.
        if (!places.HasEmptyPos())
            return;
        --food->second.CurrentNum;
        save.Changed();
        kitchen.AddFood(food->second.Level, false);
        Announce(MessageName::OrderFoodNumChange);
    }
    EndFailedOrder();
}

void OrderManager::EndFailedOrder()
{
    // Who was away for so long has had the pause as well.
    if (Now() >= End() + Config().Interval)
        return Start();
    foods.clear();
    BeginPhase(false);
    save.Changed();
    Announce(MessageName::OrderStateChange);
}

// Refuses as soon as the time is up, even if the pass that declares the failure is still to come.
bool OrderManager::CanPackagedFood(int level) const
{
    if (!InOrdering() || CountDown() == 0)
        return false;
    const auto found = foods.find(std::to_string(level));
    return found != foods.end() && !found->second.IsCompleted();
}

bool OrderManager::OwnFoodCanPackaged(int level) const
{
    return CanPackagedFood(level) && kitchen.GetOwnFoodModel(level);
}

bool OrderManager::CanPackagedFood() const
{
    return std::ranges::any_of(foods, [this](const auto& food) { return OwnFoodCanPackaged(food.second.Level); });
}

bool OrderManager::TryPackageFood(int level)
{
    const auto* food = kitchen.GetOwnFoodModel(level);
    return food && TryPackageFood(*food);
}

// Takes the food by value, since the one that the caller found in the kitchen may be gone after
// RemoveFood().
bool OrderManager::TryPackageFood(OwnFoodModel food)
{
    if (!kitchen.Has(food) || !CanPackagedFood(food.FoodLevel))
        return false;
    // The key is there, as CanPackagedFood() has just found it.
    auto& line = foods.at(std::to_string(food.FoodLevel));
    ++line.CurrentNum;
    save.Changed();
    kitchen.RemoveFood(food);
    LogEvent("put_in_order", "confirm_put_in");
    if (line.IsCompleted())
        Announce(MessageName::OrderFoodStateChange);
    Announce(MessageName::OrderFoodNumChange);
    // Comes last, because finishing the order clears foods, and the reference to the line is then
    // no longer valid.
    CheckComplete();
    return true;
}

// Without any foods this would count as complete, so callers make sure that there is a line.
void OrderManager::CheckComplete()
{
    if (std::ranges::all_of(foods, [](const auto& food) { return food.second.IsCompleted(); }))
        FinishOrder();
}

void OrderManager::FinishOrder()
{
    foods.clear();
    // The day may have changed since the last pass. The count then starts anew, and this order
    // becomes the first of the new day.
    CheckDay();
    ++order.RewardTimes;
    order.Payer = order.Guest;
    BeginPhase(false);
    save.Changed();
    WindowControlUtil::ShowWindow(WindowID::DeliverView);
    // Still finds the cash and diamonds of this order, as BeginPhase() does not touch them.
    PromisedRewards::Instance().Promise(Rewards(order), RewardPlace::Order, WindowID::OrderRewardView);
    LogEvent("order_data", "finish_order");
    Announce(MessageName::PlayerDid, DailyTaskType::FinishOrder, BigNumber(1));
    Announce(MessageName::OrderStateChange);
}

void OrderManager::CheckGuideOrder()
{
    const auto& food = kitchen.BuyFoodConfigModel();
    // A food that the guest already waits for is enough, so a second call adds nothing. Otherwise
    // a full line of 2 pieces becomes one of 3, or a new line asks for 1.
    if (!InOrdering() || CanPackagedFood(food.FoodLevel))
        return;
    auto& line = foods[std::to_string(food.FoodLevel)];
    line.Level = food.FoodLevel;
    ++line.TargetNum;
    save.Changed();
    Managers().CurrencyManager().CoinsChange(food.BuyPrice, true);
    Announce(MessageName::OrderFoodStateChange);
    Announce(MessageName::OrderFoodNumChange);
}

// The guest does without what can't be bought any more. What he has of it becomes what is bought now, as on the board.
void OrderManager::FollowSale()
{
    const int least = kitchen.BuyFoodConfigModel().FoodLevel;
    const auto isForSale = [least](const auto& food) { return food.second.Level >= least; };
    if (!IsInPlay() || std::ranges::all_of(foods, isForSale))
        return;
    const auto before = std::exchange(foods, {});
    for (const auto& [key, food] : before)
    {
        // With level 5 as the least, 1 of 2 at level 3 and 0 of 1 at level 5 become 1 of 2 at
        // level 5. A line of level 3 with nothing packed vanishes.
        const int wanted = food.Level < least ? food.CurrentNum : food.TargetNum;
        if (wanted == 0)
            continue;
        const int level = std::max(food.Level, least);
        auto& line = foods[std::to_string(level)];
        line = {level, line.CurrentNum + food.CurrentNum, line.TargetNum + wanted};
    }
    save.Changed();
    if (InOrdering() && foods.empty())
        return Start(); // there is nothing to pay for, so the next guest comes
    Announce(MessageName::OrderFoodNumChange);
    // Dropping a line may leave only full ones, and no further packing would then finish the
    // order.
    if (InOrdering() && CountDown() > 0)
        CheckComplete();
}

void OrderManager::Save() const
{
    auto& saved = SceneDataHandle::Of(map);
    saved.OrderSaveString.SetJson(order);
    saved.OrderFoodSaveString.SetJson(foods);
}

} // namespace game
