/*
 * Simulates a player on one map in ticks of a tenth of a second and records when floors open and
 * how long the waits are. A tick moves the customers, turns those served into cash and lets the
 * kitchen earn. About once a second, after the first customer has paid, the player buys what pays
 * for itself soonest and collects rewards. Levels set the rates of hall, elevator and cashiers, so
 * these are recomputed after a purchase and at the start of a session. Sessions must come in order
 * of time, because the gap since the last one is paid out first.
 */
#include "Pace.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numeric>
#include <optional>
#include <utility>

#include <fmt/format.h>

#include "Cook.h"
#include "People.h"
#include "Reward.h"

namespace tables
{

namespace
{

using Json = nlohmann::ordered_json;

// Times are in seconds throughout; habits given in minutes, hours or days are converted where they
// are read.
constexpr double minute = 60;
constexpr double hour = 60 * minute;
constexpr double day = 24 * hour;
constexpr double step = 0.1;
// Doubles as "no limit" in Best and as the worth of an empty choice, so that the first finite
// candidate beats it.
constexpr double never = std::numeric_limits<double>::infinity();

// Levels and floors count from 1.
decltype(auto) At(auto& entries, int number)
{
    // Number 0 wraps to a huge index, so at() throws instead of reading before the start. The
    // return type passes on a reference, or the proxy that std::vector<bool> gives for milestones.
    return entries.at(static_cast<std::size_t>(number - 1));
}

// A floor, the hall or the elevator.
struct Levels
{
    Levels(const Table& levelTable, std::string_view units) : table(&levelTable)
    {
        for (std::size_t row = 0; row < table->rows.size(); ++row)
        {
            cost.push_back(table->Amount(row, "cost", units));
            milestone.push_back(table->Text(row, "milestone_state") == "1");
        }
    }

    int Top() const { return static_cast<int>(cost.size()); }
    double Number(std::string_view column) const { return table->Number(static_cast<std::size_t>(level - 1), column); }
    // The entry at index level belongs to the level after the current one. From level 2 to 4 it
    // adds indexes 2 and 3, the costs of levels 3 and 4. The target must not be below the current
    // level.
    double CostTo(int to) const { return std::accumulate(cost.begin() + level, cost.begin() + to, 0.0); }
    int NextMilestone() const
    {
        // Stops at the top if no milestone is left. Call it only below the top: at the top it
        // would return a level that has no row.
        int next = level + 1;
        while (next < Top() && !At(milestone, next))
            ++next;
        return next;
    }

    const Table* table;
    std::vector<double> cost;
    std::vector<bool> milestone;
    int level = 1;
};

// Prices and pay times are kept for every level, not just the current one, so that Best can work
// out the earnings of a level before it is bought.
struct Business : Levels
{
    explicit Business(const Table& levelTable) : Levels(levelTable, "units1")
    {
        for (std::size_t row = 0; row < table->rows.size(); ++row)
        {
            price.push_back(table->Amount(row, "food_price", "units2"));
            payTime.push_back(table->Number(row, "pay_time"));
        }
    }

    std::vector<double> price;
    std::vector<double> payTime;
    double director = 1;
    double cards = 0;
};

class Player
{
public:
    Player(const TableSet& set, const Json& balance, int mapId)
        : all(set),
          habits(balance.at("player")),
          map(mapId),
          isEvent(mapId > 100),
          hall(Of("Receptionist_Data"), "units"),
          elevator(Of("Elevator_Data"), "units"),
          cash(Of("Theme_Parameter").Number(0, "value"))
    {
        const auto& unlocks = Of("Business_Unlock");
        for (std::size_t row = 0; row < unlocks.rows.size(); ++row)
        {
            opening.push_back(unlocks.Amount(row, "unlock_cash", "units1"));
            businesses.emplace_back(Of(fmt::format("Business_Quality/Business{}", row + 1)));
            // On event maps this factor stays as it is, since TakeCards returns early there.
            businesses.back().director = isEvent ? Habit("director bonus on event maps") : 1;
        }
        pace.floors.resize(businesses.size());
        // The first floor is open from the start. The size of people.floors is the count of open
        // floors that Open() returns, while businesses holds all floors of the map.
        people.floors.resize(1);
        if (!isEvent)
            cook.emplace(set, mapId);
    }

    Pace Play(int days)
    {
        Session(0, Habit("first session") * minute);
        for (const double begin : habits.at("further sessions of the first day"))
            Session(begin * hour, Habit("session") * minute);
        // The first day is already played, so 60 days run from 1 to 59. Whether all floors are
        // open is checked only between days; a day once begun is played to its end.
        for (int today = 1; today < days && Open() < Floors(); ++today)
            for (const double begin : habits.at("sessions of a day"))
                Session(today * day + begin * hour, Habit("session") * minute);
        for (int floor = 1; floor <= Open(); ++floor)
            At(pace.floors, floor).level = At(businesses, floor).level;
        pace.hallLevel = hall.level;
        pace.elevatorLevel = elevator.level;
        return pace;
    }

private:
    const Table& Of(std::string_view name) const { return Find(all, fmt::format("{}/{}", map, name)); }
    // Event maps use the directors of map 1.
    const Table& Directors() const { return Find(all, fmt::format("{}/Manager_Quality", isEvent ? 1 : map)); }
    double Habit(std::string_view name) const { return habits.at(std::string(name)); }
    int Floors() const { return static_cast<int>(businesses.size()); }
    int Open() const { return static_cast<int>(people.floors.size()); }

    // Cash a second while customers last.
    double Earnings(int floor, int level) const
    {
        const auto& business = At(businesses, floor);
        // A price of 10 paid every 2 seconds with a director factor of 1.5 gives 7.5 a second at
        // normal speed. Idle time is not taken off here; Best does that.
        return At(business.price, level) / At(business.payTime, level) * business.director * speed;
    }
    double Earnings(int floor) const { return Earnings(floor, At(businesses, floor).level); }
    double AllEarnings() const
    {
        double sum = 0;
        for (int floor = 1; floor <= Open(); ++floor)
            sum += Earnings(floor);
        return sum;
    }

    // ---- Time

    void Session(double begin, double length)
    {
        if (begin > leftAt)
            ComeBack(begin - leftAt);
        // Must be set before UpdatePeople, which divides the intervals by it. It stays fixed for
        // the session, even if the floor that brings the speed-up opens during it.
        speed = Open() >= Habit("speed-up from floor") ? SettingNumber(all, "speedup_cus_pay_buff") : 1;
        UpdatePeople();
        int thoughts = 0;
        for (double passed = 0; passed < length; passed += step)
        {
            now = begin + passed;
            people.Advance(step);
            TakeCash();
            if (cook)
                cook->Earn(step * speed);
            // Lets through the first tick and then the first one at or past each further second,
            // so thoughts counts the seconds of this session.
            if (passed < thoughts)
                continue;
            ++thoughts;
            played += 1;
            if (firstPaid)
                Think(thoughts);
        }
        // What is earned while away depends on the state at leaving, so the rates are stored now
        // and paid by ComeBack.
        leftAt = begin + length;
        awayCash = AllEarnings();
        awayCoins = cook ? cook->CoinsPerSecond() * speed : 0;
    }

    void ComeBack(double away)
    {
        // Counts seconds of income. Away for 7200 with a maximum of 3600, a multiplier of 0.5 and
        // gifts of 2 minutes, it is 3600 * 0.5 + 120 = 1920. The cards below count the whole
        // absence, without the maximum.
        const double paid = std::min(away, SettingNumber(all, "offline_max_time")) * Habit("away multiplier") +
                            Habit("gifts of a session") * minute;
        cash += awayCash * paid;
        if (cook)
            cook->coins += awayCoins * paid;
        TakeCards(away / day * Habit("director cards of a day"));
        if (std::floor(now / day) != std::floor(leftAt / day))
            boxesToday = 0;
    }

    // They come for any director that can be met by now.
    void TakeCards(double cards)
    {
        if (isEvent)
            return;
        for (int floor = 1; floor <= Open(); ++floor)
        {
            auto& business = At(businesses, floor);
            // One share more than there are open floors, and that share goes to no floor: with 3
            // floors open, 8 cards give 2 to each.
            business.cards += cards / (Open() + 1);
            business.director = DirectorFactor(business.cards);
        }
    }

    // All directors of floors have the same levels; the first ones in the table are those of hall and elevator.
    double DirectorFactor(double cards) const
    {
        const auto& table = Directors();
        // The first level takes one card; each further one adds its own cost to the running total.
        // If the second costs 4, 3 cards still give the first level's factor and 5 give the
        // second's. With less than one card the factor stays 1.
        double needed = 1;
        double factor = 1;
        for (std::size_t row = 10; row < 15 && cards >= needed; ++row)
        {
            factor = 1 + table.Number(row, "effect_value");
            // The cost is read from the next row, so the last level adds nothing rather than
            // reading past the directors' rows.
            needed += row < 14 ? table.Number(row + 1, "levelup_manager") : 0;
        }
        return factor;
    }

    void UpdatePeople()
    {
        const auto& directors = Directors(); // hall and elevator have theirs from the start
        // Rates are derived from levels and speed, so this has to run again whenever one of them
        // changes. Casting to int cuts off fractions: a group of 2 with a bonus of 0.3 stays 2.
        people.hall = {.interval = hall.Number("interval_time") / speed,
                       .group = static_cast<int>(hall.Number("person_num") * (1 + directors.Number(0, "effect_value"))),
                       .room = static_cast<int>(hall.Number("max_lib"))};
        people.elevator = {.loadingSpeed = elevator.Number("loading_speed") * (1 + directors.Number(5, "effect_value")),
                           .moveTime = elevator.Number("move_time") / speed,
                           .room = static_cast<int>(elevator.Number("max_lib"))};
        for (int floor = 1; floor <= Open(); ++floor)
        {
            const auto& business = At(businesses, floor);
            At(people.floors, floor).payTime = business.Number("pay_time") / speed;
            At(people.floors, floor).room = static_cast<int>(business.Number("max_lib"));
        }
    }

    void TakeCash()
    {
        for (int floor = 1; floor <= Open(); ++floor)
        {
            const auto& business = At(businesses, floor);
            // Resets the counter while reading it, so that a customer is paid for once.
            const int served = std::exchange(At(people.floors, floor).served, 0);
            if (served > 0 && !firstPaid)
                firstPaid = now;
            cash += served * At(business.price, business.level) * business.director;
        }
    }

    // ---- Each second

    void Think(int second)
    {
        for (int taps = 0; taps < Habit("taps a second"); ++taps)
        {
            auto choice = Best(never);
            // Saving for something: what pays for itself before, or soon, is bought meanwhile.
            if (choice.what && choice.cost > cash)
                choice = Best(std::max((choice.cost - cash) / AllEarnings(), now * Habit("patience")));
            if (!choice.what)
                break;
            Buy(choice);
        }
        // The kitchen rests until the first gold badge, and event maps have none.
        if (cook && pace.badges > 0 && second % static_cast<int>(Habit("seconds between kitchen moves")) == 0)
            MoveInKitchen();
        OpenRandomBox();
        if (played <= hour)
            pace.longestWaitAtStart = std::max(pace.longestWaitAtStart, played - lastBought);
    }

    void MoveInKitchen()
    {
        const int food = cook->Best();
        cook->Move(now);
        if (cook->Best() == food)
            return;
        At(pace.floors, cook->Best()).cookedAt = now;
        // Food 2 belongs to the first row of the tasks.
        const auto task = static_cast<std::size_t>(cook->Best() - 2);
        TakeReward("Kitchen_Task_Reward", Of("Kitchen_Task").Whole(task, "kitchen_task_reward"));
    }

    // ---- Rewards

    void TakeReward(std::string_view table, int id)
    {
        // Ids count from 1, and the text must parse, as the result is used unchecked. Currency not
        // given as time matches no branch and adds nothing.
        const auto reward = *ParseReward(Of(table).Text(static_cast<std::size_t>(id - 1), "reward_info"));
        if (reward.kind == RewardKind::Currency && reward.isTime)
            TakeIncome(reward.amount, reward.id == currency::cash, reward.id == currency::coins);
        else if (reward.kind == RewardKind::Director)
            TakeCards(reward.amount);
        else if (reward.kind == RewardKind::Prop)
            UseProp(reward.id);
    }

    void TakeIncome(double seconds, bool inCash, bool inCoins)
    {
        cash += inCash ? seconds * AllEarnings() : 0;
        if (inCoins && cook)
            cook->coins += seconds * cook->CoinsPerSecond() * speed;
    }

    void UseProp(int id)
    {
        // The id holds the kind of prop in front and the row, from 1, in its last four digits:
        // 50003 is kind 5, index 2.
        const auto index = static_cast<std::size_t>(id % 10000 - 1);
        if (id / 10000 == prop::skip)
            TakeIncome(Find(all, "Common/Shop_Skip_Prop").Number(index, "skip_time"), true, true);
        if (id / 10000 == prop::box)
            TakeCards(Find(all, "Common/Shop_Box").Number(index, "card_num"));
    }

    void TakeBadge()
    {
        ++pace.badges;
        // Two counts are kept: tasks use up badgesHeld, while pace.badges only grows, for the
        // report and the kitchen. If the tasks need 3 and then 5, they are done at the third and
        // the eighth badge.
        ++badgesHeld;
        const auto& tasks = Of("New_Theme_Task");
        while (tasksDone < tasks.rows.size() && badgesHeld >= tasks.Whole(tasksDone, "milestone_num"))
        {
            badgesHeld -= tasks.Whole(tasksDone, "milestone_num");
            TakeReward("New_Theme_Task_Reward", tasks.Whole(tasksDone, "rewardID"));
            ++tasksDone;
        }
    }

    // Boxes with cash and coins cross the screen from time to time; each is worth the average.
    void OpenRandomBox()
    {
        // A box comes after the average interval, 150 seconds for a range of 100 to 200. The clock
        // includes time away, so a long break can make one due at once.
        const auto [shortest, longest] = *ParseRange(SettingText(all, "randombox_appear_interval"));
        const bool isLocked = map == 1 && Open() < SettingNumber(all, "unlock_randombox");
        if (isLocked || boxesToday >= SettingNumber(all, "randombox_max_num_one_day") ||
            now - lastBox < (shortest + longest) / 2)
            return;
        lastBox = now;
        ++boxesToday;
        const auto& table = Find(all, "Common/Random_Reward");
        double weights = 0;
        for (std::size_t row = 0; row < table.rows.size(); ++row)
            weights += table.Number(row, "weight");
        for (std::size_t row = 0; row < table.rows.size(); ++row)
        {
            const auto reward = *ParseReward(table.Text(row, "reward_info"));
            // Scales the reward by its chance: 60 seconds with a weight of 1 out of 4 count as 15.
            // Rewards not given as time are skipped, but their weights still count in the sum.
            if (reward.isTime)
                TakeIncome(reward.amount * table.Number(row, "weight") / weights, reward.id == currency::cash,
                           reward.id == currency::coins);
        }
    }

    // ---- Choices

    struct Choice
    {
        Levels* what = nullptr;
        int to = 0;
        double cost = 0;
        double worth = never; // seconds until it has paid for itself, saving included
    };

    // With a limit: only what can be paid now and pays for itself within it.
    Choice Best(double limit)
    {
        Choice best;
        const double income = AllEarnings();
        const auto consider = [&](Levels& what, int to, double cost, double gain)
        {
            // The lower bound on the gain avoids a division by zero and makes an upgrade without
            // gain look endlessly slow.
            const double payback = cost / std::max(gain, 1e-12);
            // Waiting plus payback: with 100 in cash and an income of 10, a cost of 400 for a gain
            // of 4 is worth 30 + 100 = 130 seconds. The limit applies to the payback alone.
            const double worth = std::max(0.0, cost - cash) / income + payback;
            if (worth < best.worth && payback < limit && (limit == never || cost <= cash))
                best = {&what, to, cost, worth};
        };

        double idle = 0;
        for (int floor = 1; floor <= Open(); ++floor)
        {
            auto& business = At(businesses, floor);
            const double busy = At(people.floors, floor).busy;
            idle += Earnings(floor) * (1 - busy);
            if (business.level < business.Top())
                for (const int to : {business.level + 1, business.NextMilestone()})
                    consider(business, to, business.CostTo(to),
                             (Earnings(floor, to) - Earnings(floor)) * std::max(busy, 0.1));
        }

        // Idle cashiers want customers: a level of hall or elevator brings about one part in so many levels more.
        auto& building = people.HallIsShort() ? hall : elevator;
        if (idle > 0.03 * income && building.level < building.Top())
            consider(building, building.level + 1, building.CostTo(building.level + 1),
                     std::min(idle, (income - idle) / building.level));

        if (const int next = Open() + 1; next <= Floors())
        {
            if (!cook || cook->Best() >= next)
                consider(At(businesses, next), 1, At(opening, next), Earnings(next, 1));
            else if (limit == never && cash >= At(opening, next))
                At(pace.floors, next).waitedForFood += 1 / Habit("taps a second");
        }
        return best;
    }

    void Buy(const Choice& choice)
    {
        cash -= choice.cost;
        lastBought = played;
        // firstPaid is set by now, since Session lets the player think only after that.
        if (pace.firstLevelUp == 0)
            pace.firstLevelUp = now - *firstPaid;
        // An opening is recognized by its target, the business after the last open floor. It must
        // be done before UpdatePeople, so that the new floor gets its pay time and room.
        if (Open() < Floors() && choice.what == &At(businesses, Open() + 1))
            OpenFloor();
        choice.what->level = choice.to;
        UpdatePeople();
        // Looking at the target level is enough: a choice goes one level up or to the nearest
        // milestone, so it skips none.
        if (At(choice.what->milestone, choice.to))
            TakeBadge();
    }

    void OpenFloor()
    {
        // Taken before people.floors grows, because Open() changes with it. The first floor
        // doesn't come through here and keeps 0 as its opening time.
        const int next = Open() + 1;
        At(pace.floors, next).openedAt = now;
        At(pace.floors, next).earnsAtOnce = Earnings(next, 1) / Earnings(next - 1);
        At(pace.floors, next - 1).levelAtNext = At(businesses, next - 1).level;
        people.floors.emplace_back();
    }

    // Order matters: hall, elevator and cash are initialized through Of, which needs all and map
    // to be set before them.
    const TableSet& all;
    const Json& habits;
    int map;
    bool isEvent;
    Levels hall;
    Levels elevator;
    std::vector<Business> businesses;
    std::vector<double> opening;

    std::optional<Cook> cook; // not on event maps
    People people;
    double cash;
    double speed = 1;
    double now = 0;    // since the first visit
    double played = 0; // of that
    double lastBought = 0;
    std::optional<double> firstPaid;
    double leftAt = 0;
    int badgesHeld = 0;
    std::size_t tasksDone = 0;
    int boxesToday = 0;
    double lastBox = 0;
    double awayCash = 0;
    double awayCoins = 0;
    Pace pace;
};

std::string Duration(double seconds)
{
    // Hours run up to two days: 5400 seconds give 1.5 h, 47 hours stay hours, and 48 become 2.0
    // days.
    if (seconds < hour)
        return fmt::format("{:.1f} min", seconds / minute);
    return seconds < 2 * day ? fmt::format("{:.1f} h", seconds / hour) : fmt::format("{:.1f} days", seconds / day);
}

} // namespace

std::string Pace::Text() const
{
    auto text =
        fmt::format("First level-up {:.0f} s after the first customer paid; longest wait in the first hour {:.0f} s.\n"
                    "At the end: hall {}, elevator {}, {} gold badges.\n\n"
                    "                                        a new floor earns      its level when    its level\n"
                    "floor  opens      food        waits     x the floor below      the next opens    at the end\n",
                    firstLevelUp, longestWaitAtStart, hallLevel, elevatorLevel, badges);
    // Floors that didn't open are listed too, with 0.0 min as their opening time and 0 as their
    // level.
    for (std::size_t index = 0; index < floors.size(); ++index)
    {
        const auto& floor = floors[index];
        text += fmt::format("{:>5}  {:<9}  {:<9}  {:<9}  {:>16.1f}  {:>18}  {:>12}\n", index + 1,
                            Duration(floor.openedAt), Duration(floor.cookedAt), Duration(floor.waitedForFood),
                            floor.earnsAtOnce, floor.levelAtNext, floor.level);
    }
    return text;
}

Pace MeasurePace(const TableSet& all, const Json& balance, int map, int days)
{
    // The player keeps references to the tables and the balance, so it lives only for this call;
    // each call starts from a fresh state.
    return Player(all, balance, map).Play(days);
}

} // namespace tables
