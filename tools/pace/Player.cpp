/*
 * Plays a map by itself, following a set of habits, and records in a Pace what happened when. Play
 * strings visits together; Visit lets the absence pass, collects what was earned meanwhile, and
 * then runs the game frame by frame. Once a second it cooks, takes gifts and buys, either through
 * Shop or through FollowGlove, and both end in Buy. Two clocks run side by side: "time" includes
 * the absences, while "played" counts only the seconds in the game. The game's state lives in
 * singletons, which the constructor renews, so only one Player can be at work at a time.
 */
#include "pace/Player.h"

#include <map>
#include <stdexcept>

#include <fmt/format.h>

#include "config/CsvConfigManager.h"
#include "engine/core/World.h"
#include "engine/services/Store.h"
#include "foundation/numbers/RandomUtil.h"
#include "foundation/time/TimeManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/GameStateManager.h"
#include "game/events/EventDataManager.h"
#include "game/guide/WeakGuideManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/maps/ConnectGame.h"
#include "game/maps/MapWork.h"
#include "game/maps/SceneLevelManager.h"
#include "game/money/CurrencyGrants.h"
#include "game/money/CurrencyManager.h"
#include "game/offline/OfflineManager.h"
#include "game/SingletonManager.h"
#include "pace/Cook.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

constexpr double minute = 60;
constexpr double hour = 60 * minute;
constexpr double day = 24 * hour;
constexpr std::int64_t firstStart = 1'700'000'000'000; // some evening; milliseconds since 1970
constexpr float frame = 1.0f / 30;
// Limits Shop only; a hold of the glove's button has its own limit.
constexpr int purchasesPerSecond = 3;
constexpr double secondsBetweenLooks = 5; // at all that there is to buy
constexpr int lateFood = 16;              // from there on a bought one costs hours of the kitchen

// Who follows the glove holds the button for a moment. It comes back after a while without a touch.
constexpr double holdSeconds = 3;
constexpr int levelsOfAHold = 28;

// A long first visit lasts until this floor is open, but not for ever.
constexpr int firstGoal = 5;
constexpr double longestVisit = 3 * hour;

// The long first visit is shared, and the way of choosing settles the rest: the first comparison
// is false only for NextFloor, the second true only for LitChoice.
Habits StaysLongAtFirst(std::optional<Choice> (*choose)(), bool isLed = false)
{
    return {choose,
            isLed,
            choose != NextFloor,
            75 * minute,
            10 * minute,
            {1.5 * hour, 3 * hour, 4.5 * hour, 7 * hour},
            {0 * hour, 4.5 * hour, 9 * hour, 13 * hour},
            choose == LitChoice};
}

// Elevator, hall and the like have names of their own; businesses are told apart by number.
std::string NameOf(BusinessType place)
{
    return BusinessTypeUtil::IsBuildingType(place) ? engine::NameOf(place)
                                                   : fmt::format("business {}", static_cast<int>(place));
}

} // namespace

const Habits& HabitsOf(std::string_view player)
{
    // Static, so the returned reference stays valid. The transparent comparison allows a search by
    // string_view without making a string.
    static const std::map<std::string, Habits, std::less<>> all{
        {"best", StaysLongAtFirst(BestChoice)},
        {"lit", StaysLongAtFirst(LitChoice)},
        {"led", StaysLongAtFirst(LedChoice, true)},
        {"none", StaysLongAtFirst(NextFloor)},
        {"visits",
         {BestChoice, false, true, 10 * minute, 10 * minute, {5 * hour, 11 * hour}, {0 * hour, 5 * hour, 11 * hour}}}};
    const auto found = all.find(player);
    if (found == all.end())
        throw std::invalid_argument(fmt::format("there is no player \"{}\"", player));
    return found->second;
}

Player::Player(SceneId map, const Habits& habits) : map(map), habits(habits)
{
    // Has to come first, since everything below works with the renewed singletons.
    Singletons::Renew(
        []
        {
            engine::Store::Instance().Forget();
            engine::World::Instance().Time().DriveUtc(firstStart);
            TimeManager::UpdateTime();
        });
    ConnectGame();
    RandomUtil::Generator().seed(1); // everybody has the same luck
    SceneLevelManager::Instance().EnterMap(map);
    if (IsEventSceneId(map))
        EventDataManager::Instance().SelectedAll(); // they raise its profit
    if (habits.takesGifts)
        tasks.emplace(map);
    // Business 1 is open from the start and gets its entry here; Open adds the ones that are
    // bought.
    pace.opened.push_back({0, 0, 0});
    // The handler holds on to this object, so it must not move while messages can still arrive.
    On(MessageName::LevelUpDirector, [this] { SeeNews(); });
}

Pace Player::Play(int days)
{
    const auto& businesses = Managers().BiDataManager();
    const auto visitIfNeeded = [&](double begin)
    {
        // Skips a visit that should have begun while an earlier one was still going on: if the
        // first lasts for two hours, the one at 1.5 hours is left out. Nothing more is played once
        // all businesses are open.
        if (begin >= time && !businesses.UnlockedAllBusiness())
            Visit(begin, habits.visit);
    };
    Visit(0, habits.firstVisit);
    for (const double begin : habits.firstDay)
        visitIfNeeded(begin);
    // Day 0 is covered by the first visit and firstDay, so Play(1) doesn't enter this loop.
    for (int today = 1; today < days; ++today)
    {
        for (const double begin : habits.otherDays)
            visitIfNeeded(today * day + begin);
    }
    pace.isComplete = businesses.UnlockedAllBusiness();
    // Gives the record away, so Play is good for one call.
    return std::move(pace);
}

void Player::Visit(double begin, double length)
{
    auto& clock = engine::World::Instance().Time();
    // The whole absence passes in one step. This has to happen before CollectEarnings, which is to
    // see the new time.
    clock.Advance(static_cast<float>(begin - time));
    TimeManager::UpdateTime();
    time = begin;
    CollectEarnings();
    if (tasks)
        tasks->BeginVisit();

    // Starts at zero with each visit, as if the program had been started again, while "time" runs
    // on.
    double now = 0; // since the program has started
    MapWork::Instance().Begin(now);
    bought = 0;
    const auto stays = [&]
    {
        // Only a first visit that is meant to be longer than the usual one may be extended. With
        // 75 minutes planned, it goes on until floor 5 is open, but ends after 3 hours at the
        // latest.
        const bool isFirst = begin == 0 && length > habits.visit;
        return time < begin + length ||
               (isFirst && time < longestVisit && Managers().BiDataManager().MaxUnlockBiId() < firstGoal);
    };
    // The game moves 30 times a second, but the player thinks once: nextThought rises by 1 each
    // time. The very first frame already brings a thought.
    for (double nextThought = time; stays(); time += frame)
    {
        clock.Advance(frame);
        MapWork::Instance().Pass(now += frame, frame);
        if (time < nextThought)
            continue;
        ++nextThought;
        ++played;
        TimeManager::UpdateTime();
        if (Managers().HasKitchen())
            PlayKitchen();
        Think();
    }
    SeeNews(); // the next time
    // The jump comes before the leave data is saved, so its cash is already counted by then.
    if (habits.takesGifts)
        gifts.TakeJump();
    Managers().OfflineManager().SaveUserLeaveData();
    Note(fmt::format("leaves after {} purchases, has earned {}", bought,
                     Managers().CurrencyManager().TotalCash().ToString()));
}

void Player::CollectEarnings() const
{
    auto& offline = Managers().OfflineManager();
    offline.CheckOffline();
    // Takes the rate for a watched video, whatever the player's habits are.
    offline.GetOfflineReward(CsvConfigManager::Instance().CommonConfig().OfflineConfig.VideoRate);
    CurrencyGrants::Instance().BookAll();
}

void Player::PlayKitchen()
{
    const auto& kitchen = Managers().FoodDataManager();
    // Remembered before the move, so that a note is written only when a new highest food appears.
    const int best = kitchen.MaxFoodLevel();
    Cook(habits.fillsOrders && best >= lateFood);
    if (kitchen.MaxFoodLevel() > best)
        Note(fmt::format("food {}", kitchen.MaxFoodLevel()));

    const auto& businesses = Managers().BiDataManager();
    const int next = businesses.MaxUnlockBiId() + 1;
    // Counts the seconds in which money is there but the food is not. Open stores the count with
    // the new business and starts again from zero. Asking first whether all are open keeps it from
    // looking for a business after the last.
    if (!businesses.UnlockedAllBusiness() && businesses.CashIsEnough(next) && !Managers().FoodIsKnown(next))
        ++foodWait;
}

void Player::Think()
{
    if (habits.takesGifts)
    {
        gifts.Take();
        tasks->Take();
    }
    // Set once, and checked before any purchase of this second. Buy measures the time to the first
    // level from here.
    if (!firstPaid && Managers().CurrencyManager().TotalCash() > 0)
        firstPaid = time;
    if (habits.isLed)
        FollowGlove();
    else
        Shop();
}

void Player::Shop()
{
    for (int purchases = 0; purchases < purchasesPerSecond; ++purchases)
    {
        // A goal that is still too dear is kept, so the player saves up for it, and he thinks it
        // over after 5 seconds. If the money suffices earlier, he buys without looking again.
        if (!goal || played - lastLook >= secondsBetweenLooks)
        {
            goal = habits.choose();
            lastLook = played;
        }
        if (!goal || !goal->step.CurrencyEnough())
            break;
        // Empties the goal as it is bought, so the next round has to choose afresh.
        Buy(*std::exchange(goal, {}));
    }
}

void Player::FollowGlove()
{
    // Without a glove on the screen there is nothing to follow. One that can't be paid yet doesn't
    // start the pause, so the player looks again in the next second.
    auto shown = played < gloveComes ? std::nullopt : habits.choose();
    if (!shown || !shown->step.CurrencyEnough())
        return;
    // Counted from the start of the hold: the hold itself, then the time the game waits before it
    // shows a hint.
    gloveComes = played + holdSeconds + WeakGuideManager::GetCheckSeconds();
    const auto& place = Managers().Place(shown->place);
    for (int levels = 0; levels < levelsOfAHold && shown && shown->step.CurrencyEnough(); ++levels)
    {
        Buy(*shown);
        // The hold ends at a milestone, or when the purchase has just opened the place, which then
        // stands at level 1. Otherwise it goes on with the next step of the same place, without
        // asking the hints again.
        const bool isOver = shown->step.ToMilestone || place.Level() == 1;
        const auto next = isOver ? std::nullopt : place.NextStep();
        shown = next ? std::optional(Choice{place.Type(), *next}) : std::nullopt;
    }
}

void Player::Buy(const Choice& choice)
{
    const int business = static_cast<int>(choice.place);
    auto& place = Managers().Place(choice.place);
    // Read before the purchase, to notice a new decoration afterwards. A closed place counts as 0.
    const int decoration = place.IsOpen() ? place.DecorationLevel() : 0;
    if (place.IsOpen())
        place.LevelUp(choice.step);
    else
        Open(business);
    if (place.DecorationLevel() > decoration)
        SeeNews();
    if (choice.step.ToMilestone)
        Note(fmt::format("{} reaches level {}", NameOf(choice.place), place.Level()));
    // Zero means not yet measured. Without a first payment the difference is zero too, so a later
    // purchase can still set it.
    if (pace.firstLevelUp == 0 && business > 0)
        pace.firstLevelUp = time - firstPaid.value_or(time);
    // Goes by the planned length in seconds of play, so purchases in an extension of the first
    // visit don't count.
    if (played <= habits.firstVisit)
        pace.longestWait = std::max(pace.longestWait, played - lastBought);
    lastBought = played;
    ++bought;
}

// A new floor, which often brings a feature, a decoration or a promotion.
void Player::SeeNews()
{
    // The same limit as for longestWait. Visit calls this at its end as well, so that a calm
    // stretch without any news after it is still measured.
    if (played <= habits.firstVisit)
        pace.longestCalm = std::max(pace.longestCalm, played - lastNews);
    lastNews = played;
}

void Player::Open(int business)
{
    auto& businesses = Managers().BiDataManager();
    // Paying and opening are two steps, and only what has been paid can be opened.
    businesses.PayUnlock(business);
    businesses.OpenPaidBi();
    pace.opened.push_back({time, played, std::exchange(foodWait, 0)});
    // Compares the new business at level 1 with the one below at its present level: 6 against 2
    // gives "3.0 times".
    Note(fmt::format("business {} opens, earns {:.1f} times as much as the one below; {} a second in all", business,
                     IncomeAt(business, 1) / IncomeAt(business - 1, businesses.GetBiLevel(business - 1)),
                     businesses.GetTotalProfitPerSec().ToString()));
    // Notes the other maps whose condition is just this business on this map.
    for (const auto& country : TownsOf(TownKind::Country))
    {
        const auto opening = GameStateManager::Instance().MapUnlockBi(country.Id);
        if (opening.Scene == map && opening.BiId == business)
            Note(fmt::format("map {} opens", country.Number()));
    }
}

} // namespace game
