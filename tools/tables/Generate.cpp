/*
 * Turns the balance description into finished tables, map by map. Generate copies the shared rules
 * for each map, lays the group's and the map's own values over them with Overwrite, and lets Map
 * fill `all`. Inside Map, prices grow from FirstPrice, and UnlockCost builds on it to set the
 * costs of floors, hall, elevator and goals. Rows pass through a Writer, which turns values into
 * text, and Add hands the finished table over. A misspelt rule ends in an exception that names the
 * map.
 */
#include "Generate.h"

#include <algorithm>
#include <cmath>

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "Check.h"
#include "Curve.h"
#include "engine/core/Text.h"

namespace tables
{

namespace
{

#pragma STDC FP_CONTRACT OFF // every processor makes the same tables

using Json = nlohmann::ordered_json;

// The lists of cards, diamonds and bonuses are read up to this level with at(), so each needs at
// least five entries.
constexpr int topDirectorLevel = 5;

// Amounts are shown whole below 100,000 and with four digits above, so nothing finer is written. A million and its like
// would be shown as "1000.0K": the next amount above reads better.
struct Amount
{
    // A value of 123456 becomes 123.5 with units 1: it is rounded to 123500 first and then divided
    // by 1000 once. Rounding comes before the division so that a value such as 999960 goes up to
    // 1000000 and moves on to the next unit.
    explicit Amount(double value, int digits = 4)
    {
        if (value < 1000)
        {
            mantissa = std::round(value);
            return;
        }
        const double step = std::pow(10, std::floor(std::log10(value)) + 1 - digits);
        for (mantissa = std::round(value / step) * step; mantissa >= 1000; ++units)
            mantissa /= 1000;
        // Exactly one million gets 1 in the last of its digits and becomes 1.001 with units 2;
        // 1000 keeps its plain 1 because its units are only 1.
        if (mantissa == 1 && units > 1)
            mantissa += std::pow(10, 1 - digits);
        mantissa = std::round(mantissa * 1000) / 1000;
    }

    double mantissa = 0;
    int units = 0;
};

std::string Text(double value)
{
    return fmt::format("{}", std::round(value * 1000) / 1000);
}

// Collects one table as text. The column names come as one list with commas, and a row must give
// its cells in that order, since nothing here compares the two.
class Writer
{
public:
    Writer(std::string_view columns, std::string_view remark)
    {
        table.columns = engine::Split<std::string>(columns, ',');
        table.remark = remark;
    }

    template <class... Cells> void Row(const Cells&... cells)
    {
        auto& row = table.rows.emplace_back();
        (Add(row, cells), ...);
    }

    Table table;

private:
    using Cells = std::vector<std::string>;

    // Fills two cells, so a column for an amount must be followed at once by its units column.
    static void Add(Cells& row, const Amount& amount)
    {
        row.push_back(fmt::format("{}", amount.mantissa));
        row.push_back(std::to_string(amount.units));
    }
    static void Add(Cells& row, double value) { row.push_back(Text(value)); }
    static void Add(Cells& row, int value) { row.push_back(std::to_string(value)); }
    static void Add(Cells& row, bool value) { row.push_back(value ? "1" : "0"); }
    static void Add(Cells& row, const std::string& value) { row.push_back(value); }
};

// How a floor, the hall or the elevator changes at its milestones.
class Steps
{
public:
    // Lengthens the milestones at an even spacing until they reach `longest`: 100 with a spacing
    // of 50 goes on with 150 and 200. There must be at least one milestone, the spacing must be
    // above 0 or the loop never ends, and both lists must rise, as they are searched by halving.
    explicit Steps(const Json& rules) : milestones(rules.at("milestones")), decorated(rules.at("decorated at"))
    {
        const int spacing = rules.at("then every");
        while (milestones.back() < longest)
            milestones.push_back(milestones.back() + spacing);
    }

    bool IsMilestone(int level) const { return std::ranges::binary_search(milestones, level); }
    int Milestones(int level) const { return Passed(milestones, level); }
    int Decorations(int level) const { return Passed(decorated, level); }

private:
    static constexpr int longest = 2000;

    // Counts the entries up to and including `level`: with 10 and 25, level 9 gives 0, level 10
    // gives 1 and level 25 gives 2.
    static int Passed(const std::vector<int>& levels, int level)
    {
        return static_cast<int>(std::ranges::upper_bound(levels, level) - levels.begin());
    }

    std::vector<int> milestones;
    std::vector<int> decorated;
};

// Everything that one map's tables are made from.
class Map
{
public:
    Map(const Json& allRules, const Json& mapRules, const Town& mapInfo, TableSet& set)
        : rules(allRules),
          map(mapRules),
          info(mapInfo),
          opening(map.at("opening")),
          all(set)
    {
    }

    // Event maps stop at their goals and get no kitchen, food tasks or directors. The order of the
    // calls is free, since each method works from the rules and not from another's table.
    void Make() const
    {
        for (int floor = 1; floor <= info.Floors; ++floor)
            MakeBusiness(floor);
        MakeUnlocks();
        MakeElevator();
        MakeHall();
        MakeBadgeTasks();
        MakeStart();
        if (info.IsFestival())
            return MakeGoals();
        MakeKitchen();
        MakeFoodTasks();
        MakeDirectors();
    }

private:
    void Add(std::string_view name, Writer& writer) const
    {
        all[fmt::format("{}/{}", info.Number(), name)] = std::move(writer.table);
    }

    // What one customer pays on a new floor.
    double FirstPrice(double floor) const
    {
        // The floor may be a fraction, because BuildingCost asks for places between two floors.
        // With a first price of 5 and a factor of 10, floor 3 gives 500.
        const auto& business = rules.at("business");
        const double first = business.at("first price");
        return first * std::pow(business.at("price per floor").get<double>(), floor - 1);
    }
    // The opening curve tells how many customers at the floor's first price pay for it: 40 of them
    // at 500 make 20000.
    double UnlockCost(double floor) const { return opening.At(floor) * FirstPrice(floor); }

    void MakeBusiness(int floor) const
    {
        const auto& business = rules.at("business");
        const Steps steps(business);
        const double perLevel = Curve(business.at("price per level")).At(floor);
        const double atMilestone = business.at("price at milestone");
        const double costPerLevel = Curve(business.at("cost per level")).At(floor);
        const double share = Curve(business.at("share of the next floor")).At(floor);
        // What level 2 costs: a fixed number of customers plus a share of those that open the next
        // floor, all at this floor's first price. For the top floor the curve is asked for one
        // floor beyond the map.
        const double firstCost =
            (business.at("first level-up").get<double>() + share * opening.At(floor + 1)) * FirstPrice(floor);
        // One time for each number of decorations passed, beginning with none, so the list needs
        // one entry more than the decorated levels that the table reaches.
        const std::vector<double> payTimes = business.at("pay time");
        const int room = business.at("room");
        const int levelsPerSeat = business.at("levels per further customer");

        Writer table(
            "business_level,cost,units1,food_price,units2,pay_time,max_lib,milestone_state,decoration_level",
            "cost: from the level before; food_price: from one customer; pay_time: seconds; max_lib: customers");
        for (int level = 1; level <= map.at("levels").get<int>(); ++level)
        {
            const double cost = level == 1 ? 0 : firstCost * std::pow(costPerLevel, level - 2);
            // Grows evenly with the level and jumps at milestones: with 0.1 per level and a factor
            // of 2, level 11 after one milestone pays (1 + 0.1 * 10) * 2 = 4 first prices.
            const double price =
                FirstPrice(floor) * (1 + perLevel * (level - 1)) * std::pow(atMilestone, steps.Milestones(level));
            const int decorations = steps.Decorations(level);
            table.Row(level, Amount(cost), Amount(price), payTimes.at(static_cast<std::size_t>(decorations)),
                      room + level / levelsPerSeat, steps.IsMilestone(level), 1 + decorations);
        }
        Add(fmt::format("Business_Quality/Business{}", floor), table);
    }

    void MakeUnlocks() const
    {
        Writer unlocks("business_id,unlock_food_id,unlock_cash,units1",
                       "the floor needs the kitchen's food of its own number");
        for (int floor = 1; floor <= info.Floors; ++floor)
            unlocks.Row(floor, floor, Amount(floor == 1 ? 0 : UnlockCost(floor)));
        Add("Business_Unlock", unlocks);

        Writer looks("business_id,customer", "all looks that walk in from this floor on");
        for (const auto& [floor, count] : rules.at("customer looks").items())
        {
            std::vector<int> ids(count.get<std::size_t>());
            std::ranges::generate(ids, [n = 0]() mutable { return ++n; });
            if (std::stoi(floor) <= info.Floors)
                looks.Row(std::stoi(floor), fmt::format("{}", fmt::join(ids, ";")));
        }
        Add("Customer_Unlock", looks);
    }

    // Hall and elevator levels cost a share of the floor at which they are needed; the next floor needs some more.
    double BuildingCost(const Json& building, int level) const
    {
        // Walks up the floors, taking off the levels that each one uses, until the rest fits into
        // one floor; that rest becomes a fraction. With 10 levels per floor, level 16 has 15 steps
        // behind it: 10 go to floor 1, 5 remain, and the cost is a share of UnlockCost(2.5).
        const Curve perFloor(building.at("levels per floor"));
        double floor = 1;
        double left = level - 1;
        for (; left > perFloor.At(floor); ++floor)
            left -= perFloor.At(floor);
        const double share = building.at("share of a floor");
        return level == 1 ? 0 : share * UnlockCost(floor + left / perFloor.At(floor));
    }
    // Level 1 plus the levels of all floors and of one more: 10 per floor on 5 floors make 61.
    // Fractions are added up first and cut off once at the end.
    int BuildingLevels(const Json& building) const
    {
        const Curve perFloor(building.at("levels per floor"));
        double levels = 1;
        for (int floor = 1; floor <= info.Floors + 1; ++floor)
            levels += perFloor.At(floor);
        return static_cast<int>(levels);
    }

    void MakeElevator() const
    {
        const auto& elevator = rules.at("elevator");
        const Steps steps(elevator);
        const int room = elevator.at("room");
        const int perLevel = elevator.at("room per level");
        const double loadTime = elevator.at("seconds to load a full car");
        const std::vector<double> moveTimes = elevator.at("seconds per floor");

        Writer table("elevator_level,cost,units,loading_speed,move_time,max_lib,milestone_state,decoration_level",
                     "loading_speed: customers a second; move_time: seconds per floor; max_lib: customers in the car");
        for (int level = 1; level <= BuildingLevels(elevator); ++level)
        {
            const int customers = room + perLevel * (level - 1);
            const int decorations = steps.Decorations(level);
            // The car fills in the same time at every level, so speed grows with its room: 12
            // customers in 4 seconds are 3 a second.
            table.Row(level, Amount(BuildingCost(elevator, level)), customers / loadTime,
                      moveTimes.at(static_cast<std::size_t>(decorations)), customers, steps.IsMilestone(level),
                      1 + decorations);
        }
        Add("Elevator_Data", table);
    }

    void MakeHall() const
    {
        const auto& hall = rules.at("hall");
        const Steps steps(hall);
        const int group = hall.at("group");
        const int perLevel = hall.at("group per level");
        const std::vector<double> intervals = hall.at("seconds between groups");
        const int groupsWaiting = hall.at("groups that can wait");

        Writer table("receptionist_level,cost,units,person_num,interval_time,max_lib,milestone_state,decoration_level",
                     "person_num customers come in every interval_time seconds; max_lib: customers that can wait");
        for (int level = 1; level <= BuildingLevels(hall); ++level)
        {
            const int customers = group + perLevel * (level - 1);
            const int decorations = steps.Decorations(level);
            table.Row(level, Amount(BuildingCost(hall, level)), customers,
                      intervals.at(static_cast<std::size_t>(decorations)), customers * groupsWaiting,
                      steps.IsMilestone(level), 1 + decorations);
        }
        Add("Receptionist_Data", table);
    }

    void MakeKitchen() const
    {
        const auto& kitchen = rules.at("kitchen");
        const Curve wait(map.at("food wait"));
        const Curve freeFood(kitchen.at("seconds between free foods"));
        const int gap = kitchen.at("levels below the best that are sold");
        const double firstProfit = kitchen.at("first profit");
        const double perLevel = kitchen.at("profit per level");
        const double payTime = kitchen.at("seconds per payout");
        const auto profit = [&](int level) { return firstProfit * std::pow(perLevel, level - 1); };
        // With a gap of 4, the shop sells food 1 until the best is 5, and food 2 when it is 6.
        const auto bought = [&](int best) { return std::max(1, best - gap); };
        // A further piece of the best food is made from 2^gap bought ones, and two of the best make the next.
        const auto price = [&](int level)
        { return wait.At(level + gap + 1) * profit(level + gap) / payTime / std::pow(2, gap); };

        Writer foods("food_ID,food_level,price,units1,time,buy_price,units2,sell_price,units3",
                     "price: coins every time seconds; the level opens the floor of the same number");
        Writer board("business_id,container_id,buy_food_level", "row n serves best food n; container_id: open places");
        Writer drops("food_level,drop_food_level,drop_food_time", "free food: its level and the seconds between two");
        int places = kitchen.at("places");
        const int mostPlaces = kitchen.at("most places");
        for (int level = 1; level <= info.Floors; ++level)
        {
            // What the food costs if it is merged from bought ones. With a gap of 4, food 6 takes
            // 2^4 = 16 of food 2. The sale price is a share of this, and CheckKitchen refuses one
            // that reaches the full cost.
            const double making = price(bought(level)) * std::pow(2, level - bought(level));
            foods.Row(std::to_string(level), level, Amount(profit(level)), payTime, Amount(price(level)),
                      Amount(making * kitchen.at("sold for").get<double>()));
            board.Row(level, places, bought(level));
            places = std::min(places + 1, mostPlaces);
            // The two ends lie evenly around the curve's value, so Cook's mean gives it back: 40
            // seconds are written as "30|50".
            const double seconds = freeFood.At(level);
            drops.Row(level, bought(level), fmt::format("{:.0f}|{:.0f}", seconds * 0.75, seconds * 1.25));
        }
        Add("Food_Data", foods);
        Add("kitchen_Data", board);
        Add("Kitchen_Drop_Food", drops);
    }

    void MakeDirectors() const
    {
        const auto& directors = rules.at("directors");
        const std::vector<int> cards = directors.at("cards");
        const std::vector<int> diamonds = directors.at("diamonds");
        Writer who("manager_id,effect_target", "effect_target: business; -1 hall; -2 elevator");
        Writer levels("manager_id,manager_level,effect_type,effect_value,levelup_manager,levelup_diamond",
                      "effect_value: share added to the price; group or loading speed; levelup: price of this level");
        const auto add = [&](int director, int target, const Json& effects)
        {
            who.Row(director, target);
            for (int level = 1; level <= topDirectorLevel; ++level)
            {
                const auto index = static_cast<std::size_t>(level - 1);
                levels.Row(director, level, 1, effects.at(index).get<double>(), cards.at(index), diamonds.at(index));
            }
        };
        add(directors.at("hall id"), -1, directors.at("hall bonus"));
        add(directors.at("elevator id"), -2, directors.at("elevator bonus"));
        // A director's number is the start plus the floor. CheckTutorial expects 301 on floor 1 of
        // the home map, which needs a start of 300.
        for (int floor = 1; floor <= info.Floors; ++floor)
            add(directors.at("business ids from").get<int>() + floor, floor, directors.at("business bonus"));
        Add("Manager_basic_Data", who);
        Add("Manager_Quality", levels);
    }

    // Each brings a badge.
    int Milestones() const
    {
        const auto count = [](const Json& place, int levels) { return Steps(place).Milestones(levels); };
        const auto& hall = rules.at("hall");
        const auto& elevator = rules.at("elevator");
        return info.Floors * count(rules.at("business"), map.at("levels")) + count(hall, BuildingLevels(hall)) +
               count(elevator, BuildingLevels(elevator));
    }

    void MakeBadgeTasks() const
    {
        const auto& badges = rules.at("badge tasks");
        const auto rewards = Rewards(badges);
        const Curve needed(badges.at("badges"));
        Writer tasks("milestone_num,rewardID", "gold badges that the task asks for; its reward");
        // The badges are a budget that the tasks use up. With 50 milestones and tasks for 10, 15,
        // 20 and 25, the first three leave 40, 25 and 5, and the fourth is not written, as the map
        // has too few badges for it.
        int left = Milestones();
        for (int task = 1; task <= badges.at("count").get<int>(); ++task)
        {
            const int count = static_cast<int>(std::lround(needed.At(task)));
            left -= count;
            if (left < 0)
                break;
            tasks.Row(count, RewardId(rewards, task));
        }
        Add("New_Theme_Task", tasks);
        AddRewards("New_Theme_Task_Reward", "rewardID,reward_info", rewards);
    }

    void MakeFoodTasks() const
    {
        const auto rewards = Rewards(rules.at("food tasks"));
        Writer tasks("kitchen_task_id,food_ID,kitchen_task_reward", "reach this food level; the task's reward");
        for (int level = 2; level <= info.Floors; ++level)
            tasks.Row(level - 1, level, RewardId(rewards, level - 1));
        Add("Kitchen_Task", tasks);
        AddRewards("Kitchen_Task_Reward", "kitchen_task_reward,reward_info", rewards);
    }

    // Event maps have no kitchen, so nothing there can pay coins.
    std::vector<std::string> Rewards(const Json& tasks) const
    {
        std::vector<std::string> rewards = tasks.at("rewards");
        // Removing a reward moves the later ones up, so the ids of the tasks and the reward table
        // must come from the same filtered list.
        if (info.IsFestival())
            std::erase_if(rewards, [](const auto& text) { return text.starts_with("1:2:"); });
        return rewards;
    }

    // Task n pays reward n of a list that is walked again and again.
    static int RewardId(const std::vector<std::string>& rewards, int task)
    {
        // With 5 rewards, task 5 gets 5 and task 6 starts again at 1. The list must not be empty,
        // as its size divides.
        return 1 + (task - 1) % static_cast<int>(rewards.size());
    }

    void AddRewards(std::string_view name, std::string_view columns, const std::vector<std::string>& rewards) const
    {
        Writer table(columns, "kind:id:amount; a fourth 0 makes the amount seconds of income");
        int reward = 0;
        for (const auto& text : rewards)
            table.Row(++reward, text);
        Add(name, table);
    }

    void MakeStart() const
    {
        Writer table("config_name,value", "what a player finds on the first visit");
        // The std::string is needed: a bare literal would turn into a bool and be written as "1".
        // Cash must come before coins, because Cook reads the coins from the second row.
        table.Row(std::string("begining_cash"), map.at("cash").get<double>());
        table.Row(std::string("begining_coins"), map.at("coins").get<double>());
        Add("Theme_Parameter", table);
    }

    void MakeGoals() const
    {
        const auto& goals = map.at("goals");
        const std::vector<double> floors = goals.at("price of floor");
        const std::vector<std::string> rewards = goals.at("rewards");
        if (floors.size() != rewards.size())
            throw std::invalid_argument("each goal needs its reward");
        Writer table("stage_id,cash,unit,stage_reward", "cash earned on this map since the event began");
        // Two digits keep goals round: 123456 becomes 120 with units 1. The floor may be a
        // fraction, which puts a goal between two floors.
        for (std::size_t goal = 0; goal < rewards.size(); ++goal)
            table.Row(static_cast<int>(goal) + 1, Amount(UnlockCost(floors[goal]), 2), rewards[goal]);
        Add("Stage_Goal", table);
    }

    const Json& rules;
    const Json& map;
    const Town& info;
    Curve opening;
    TableSet& all;
};

// Names that belong to one map and override no shared rule. "ids" is here because Overwrite also
// walks the group, which holds its list of maps under that name.
constexpr std::string_view valuesOfMaps[] = {"ids", "levels", "cash", "coins", "opening", "food wait", "goals"};

// Of a map or of a group of them. A misspelt name would otherwise change nothing.
void Overwrite(Json& rules, Json& values, const Json& source)
{
    for (const auto& [name, value] : source.items())
    {
        if (const auto shared = rules.find(name); shared != rules.end())
        {
            for (const auto& [part, ignored] : value.items())
                if (!shared->contains(part))
                    throw std::invalid_argument(fmt::format("\"{}\" has no \"{}\"", name, part));
            // Replaces whole parts: a curve given here takes the place of the shared one, and
            // their points are not mixed.
            shared->update(value);
        }
        else if (std::ranges::count(valuesOfMaps, name) > 0)
            values[name] = value;
        else
            throw std::invalid_argument(fmt::format("there is no \"{}\"", name));
    }
}

} // namespace

void Generate(const Json& balance, TableSet& all)
{
    for (const auto& group : balance.at("maps"))
    {
        for (const auto& [id, own] : group.at("ids").items())
        {
            const auto map = std::ranges::find(towns, std::stoi(id), &Town::Number);
            if (map == std::end(towns))
                throw std::invalid_argument(fmt::format("there is no map {}", id));
            // What a map says for itself counts more than what its group says, and that more than what holds for all.
            auto rules = balance;
            // Made anew for each map along with the copy of the rules, so nothing that one map
            // sets reaches the next.
            Json values;
            try
            {
                Overwrite(rules, values, group);
                Overwrite(rules, values, own);
                Map(rules, values, *map, all).Make();
            }
            catch (const std::exception& error)
            {
                throw std::runtime_error(fmt::format("balance.json, map {}: {}", id, error.what()));
            }
        }
    }
}

} // namespace tables
