// What must hold on each map: the levels of its floors, hall and elevator, its names, kitchen, directors, tasks and
// event.
#include <algorithm>
#include <cmath>
#include <map>
#include <set>

#include <fmt/format.h>

#include "engine/core/Text.h"
#include "game/guide/LessonGifts.h"
#include "Rules.h"

namespace tables
{

namespace
{

using Row = Rules::Row;

// Runs the checks of one map against its tables. Rules::Each hands a lambda the rows of a table
// one after another, and Must notes a problem with its message without leaving the method, so code
// that relies on an earlier check has to return by itself. Positions count from 1, indexes from 0.
class MapRules
{
public:
    MapRules(Rules& allRules, const Town& info) : rules(allRules), map(info) {}

    // Event maps leave after the common part, because they have no kitchen or directors to check.
    // The tutorial limits hold on the home map alone.
    void Check()
    {
        for (int floor = 1; floor <= map.Floors; ++floor)
        {
            const auto place = Place(fmt::format("Business_Quality/Business{}", floor));
            CheckLevels(place, "business_level", "units1", "pay_time");
            rules.Each(place,
                       [](const Row& row)
                       {
                           // Asked only of floors; the hall and the elevator just need a milestone
                           // somewhere, which CheckLevels sees to.
                           row.Must(!row.IsLast() || row.Text("milestone_state") == "1",
                                    "the last level must be a milestone");
                       });
        }
        CheckLevels(Place("Elevator_Data"), "elevator_level", "units", "move_time");
        CheckLevels(Place("Receptionist_Data"), "receptionist_level", "units", "interval_time");
        rules.Each(Place("Elevator_Data"),
                   [](const Row& row) { row.Must(row.Number("loading_speed") > 0, "must load somebody"); });
        rules.Each(Place("Receptionist_Data"),
                   [](const Row& row) { row.Must(row.Whole("person_num") > 0, "somebody must come"); });
        CheckUnlocks();
        CheckRewardIds(Place("New_Theme_Task"), "rewardID", Place("New_Theme_Task_Reward"));
        rules.Each(Place("New_Theme_Task"),
                   [](const Row& row) { row.Must(row.Whole("milestone_num") > 0, "must ask for a badge"); });
        const auto& start = rules.Of(Place("Theme_Parameter"));
        // The size is tested first so that a short table ends the condition before row 1 is read.
        // The order matters because Cook takes the coins from the second row by position.
        rules.Must(start.rows.size() == 2 && start.Text(0, "config_name") == "begining_cash" &&
                       start.Text(1, "config_name") == "begining_coins",
                   Place("Theme_Parameter"), "begining_cash and begining_coins, in this order");
        if (map.IsFestival())
            return CheckEvent();
        CheckNames();
        CheckKitchen();
        CheckDirectors();
        if (map.Kind == game::TownKind::Home)
            CheckTutorial();
    }

private:
    std::string Place(std::string_view table) const { return fmt::format("{}/{}", map.Number(), table); }

    void CheckNames()
    {
        const auto place = Place("Business_To_Food");
        // One set for both columns, so a food and a director may not share a name either.
        std::set<std::string> names;
        rules.Each(place,
                   [&](const Row& row)
                   {
                       row.Must(row.Whole("business_id") == row.Position(), "floors stand in their order");
                       for (const auto* column : {"food_resource", "manager_resource"})
                           row.Must(names.insert(row.Text(column)).second,
                                    "foods and directors need names of their own");
                   });
        rules.Must(static_cast<int>(rules.Of(place).rows.size()) == map.Floors, place, "needs a row for each floor");
    }

    // A floor, the hall or the elevator: rows are found by position, and each decoration makes `faster` shorter.
    void CheckLevels(const std::string& place, std::string_view level, std::string_view units, std::string_view faster)
    {
        // Gathered over all rows by the lambda and judged after the walk, since a single row
        // cannot tell whether a milestone exists.
        bool milestones = false;
        rules.Each(place,
                   [&](const Row& row)
                   {
                       row.Must(row.Whole(level) == row.Position(), "levels count from 1 without gaps");
                       row.Must(row.Number(faster) > 0, fmt::format("{} must be above 0", faster));
                       row.Must(row.Whole("max_lib") > 0, "somebody must find room");
                       milestones |= row.Text("milestone_state") == "1";
                       // The first row has none before it, so it leaves before the comparisons.
                       // Its cost is not checked and may be 0.
                       if (row.IsFirst())
                           return row.Must(row.Whole("decoration_level") == 1, "decoration begins at 1");
                       const auto before = row.Before();
                       const int decorated = row.Whole("decoration_level") - before.Whole("decoration_level");
                       row.Must(row.Amount("cost", units) > 0, "must cost something");
                       // Level 2 is not compared with level 1, whose cost is left unchecked; from
                       // level 3 on, an equal cost is enough.
                       row.Must(row.Position() == 2 || row.Amount("cost", units) >= before.Amount("cost", units),
                                "must not be cheaper than the level before");
                       row.Must(decorated == 0 || (decorated == 1 && row.Text("milestone_state") == "1"),
                                "decoration rises by 1, and only on a milestone");
                       // A decoration must take off at least 0.01: from 3 to 2.9 passes, from 3 to
                       // 2.995 does not. Without one the value must stay exactly the same.
                       row.Must(decorated ? row.Number(faster) <= before.Number(faster) - 0.01
                                          : row.Number(faster) == before.Number(faster),
                                fmt::format("{} gets shorter with each decoration, visibly, and only then", faster));
                   });
        rules.Must(milestones, place, "needs a milestone");
    }

    // What one customer brings in a second at level 1, with the room of the floor left aside: a
    // price of 10 and a pay time of 2 give 5.
    double FirstEarnings(int floor) const
    {
        const auto& table = rules.Of(Place(fmt::format("Business_Quality/Business{}", floor)));
        return table.Amount(0, "food_price", "units2") / table.Number(0, "pay_time");
    }

    void CheckUnlocks()
    {
        const auto unlocks = Place("Business_Unlock");
        rules.Must(static_cast<int>(rules.Of(unlocks).rows.size()) == map.Floors, unlocks,
                   "needs a row for each floor");
        rules.Each(unlocks,
                   [&](const Row& row)
                   {
                       row.Must(row.Whole("business_id") == row.Position(), "floors stand in their order");
                       row.Must(row.Whole("unlock_food_id") == row.Position(),
                                "a floor needs the food of its own number");
                       // Rows beyond the last floor may have no level table, so they must leave
                       // before FirstEarnings looks for one; their number is already reported
                       // above.
                       if (row.IsFirst() || row.Position() > map.Floors)
                           return;
                       row.Must(row.Amount("unlock_cash", "units1") > row.Before().Amount("unlock_cash", "units1"),
                                "must cost more than the floor below");
                       row.Must(FirstEarnings(row.Position()) >= 2 * FirstEarnings(row.Position() - 1),
                                "a floor earns at least twice what the floor below earns at the same level");
                   });

        rules.Each(Place("Customer_Unlock"),
                   [&](const Row& row)
                   {
                       const auto looks = engine::Split<std::string>(row.Text("customer"), ';');
                       // The added ";" makes the old list end at a whole number: "1;2" may become
                       // "1;2;3", but not "1;20".
                       row.Must(row.IsFirst()
                                    ? row.Whole("business_id") == 1 && looks.front() == "1"
                                    : row.Whole("business_id") > row.Before().Whole("business_id") &&
                                          looks.size() >
                                              engine::Split<std::string>(row.Before().Text("customer"), ';').size() &&
                                          row.Text("customer").starts_with(row.Before().Text("customer") + ";"),
                                "begins with floor 1 and look 1; each row has all looks of the row before and more");
                   });
    }

    void CheckKitchen()
    {
        const auto& foods = rules.Of(Place("Food_Data"));
        const auto& board = rules.Of(Place("kitchen_Data"));
        const auto best = static_cast<int>(foods.rows.size());
        rules.Must(best >= map.Floors, Place("Food_Data"), "each floor needs its food");
        // The food check below reads the board at the index of each food, so a shorter board must
        // end the method here. More rows than foods are allowed.
        if (board.rows.size() < foods.rows.size())
            return rules.Must(false, Place("kitchen_Data"), "needs a row for each food");
        const auto before = rules.problems.size();
        rules.Each(Place("kitchen_Data"),
                   [&](const Row& row)
                   {
                       const int bought = row.Whole("buy_food_level");
                       row.Must(bought >= 1 && bought <= row.Position(), "buys a food that is known by then");
                       // Only rows where a place opens are held to their business_id; in the
                       // others it is not looked at.
                       const bool opens =
                           row.IsFirst() || row.Whole("container_id") > row.Before().Whole("container_id");
                       row.Must(!opens || row.Whole("business_id") == row.Position(),
                                "where a place opens, business_id is the food level that opens it");
                       if (row.IsFirst())
                           return;
                       const int places = row.Whole("container_id") - row.Before().Whole("container_id");
                       row.Must(places == 0 || places == 1, "places open one by one");
                       row.Must(bought >= row.Before().Whole("buy_food_level"), "the bought food never gets worse");
                   });
        // The food check uses buy_food_level - 1 as an index. With a level below 1 or above the
        // food's own it would read the wrong row or none, so it runs only on a board without
        // problems.
        if (rules.problems.size() != before)
            return;
        rules.Each(Place("Food_Data"),
                   [&](const Row& row)
                   {
                       const int level = row.Position();
                       row.Must(row.Whole("food_level") == level && row.Whole("food_ID") == level,
                                "foods count from 1 without gaps");
                       row.Must(row.Number("time") > 0, "time must be above 0");
                       const int bought = board.Whole(row.index, "buy_food_level");
                       // The cost of merging this food from bought ones: food 6 from food 2 at 100
                       // coins takes 2^4 = 16 of them, so it must sell for less than 1600.
                       const double making = foods.Amount(static_cast<std::size_t>(bought - 1), "buy_price", "units2") *
                                             std::pow(2, level - bought);
                       row.Must(row.Amount("sell_price", "units3") < making,
                                "buying, merging and selling must not make coins");
                       // Exactly twice is enough. Only the price is compared, not the time in
                       // which it is paid.
                       row.Must(row.IsFirst() ||
                                    row.Amount("price", "units1") >= 2 * row.Before().Amount("price", "units1"),
                                "a merged food earns at least what the two before it earned");
                   });
        CheckRewardIds(Place("Kitchen_Task"), "kitchen_task_reward", Place("Kitchen_Task_Reward"));
        // The first food has no task, so row 1 asks for food 2 and the last possible row for food
        // `best`. Fewer rows are allowed.
        rules.Each(Place("Kitchen_Task"),
                   [&](const Row& row)
                   {
                       row.Must(row.Whole("food_ID") == row.Position() + 1 && row.Whole("food_ID") <= best,
                                "one task for each food from the second on");
                   });
        rules.Each(
            Place("Kitchen_Drop_Food"),
            [&](const Row& row)
            {
                const int dropped = row.Whole("drop_food_level");
                // The position is tested first, so a row beyond the last food fails before the
                // board is looked up for it.
                row.Must(row.Position() <= best && dropped <= row.Position() &&
                             dropped >= board.Whole(std::min(row.index, board.rows.size() - 1), "buy_food_level"),
                         "drops a food between the bought one and the best one");
                row.Must(ReadAmount(row.Text("drop_food_time")).has_value(), "drop_food_time is \"45\" or \"30|60\"");
            });
    }

    void CheckDirectors()
    {
        // Map 1 is the reference: a director of another map must have the same number and target
        // there. On map 1 itself the search finds the director's own row.
        const auto& main = rules.Of("1/Manager_basic_Data");
        // From target to director. emplace leaves an entry alone that is already there, which is
        // how a second director for one place is found.
        std::map<int, int> directorOf;
        rules.Each(
            Place("Manager_basic_Data"),
            [&](const Row& row)
            {
                const int id = row.Whole("manager_id");
                const int target = row.Whole("effect_target");
                row.Must(id >= 100 && id <= 999 && id != universalMascot,
                         "a director's number has three digits and is not 500");
                row.Must(directorOf.emplace(target, id).second, "two directors serve the same place");
                // Floors have targets from 1 on, hall and elevator negative ones, and 0 belongs to
                // nobody.
                row.Must(target >= static_cast<int>(BusinessType::Elevator) && target != 0 && target <= map.Floors,
                         "there is no such place");
                bool sameOnMain = false;
                for (std::size_t other = 0; other < main.rows.size(); ++other)
                    sameOnMain |= main.Whole(other, "manager_id") == id && main.Whole(other, "effect_target") == target;
                row.Must(sameOnMain, "a director must serve the same place on the main map");
            });
        // Each target is kept once, so with valid targets this number means that every place is
        // served: 5 floors need 7 directors.
        rules.Must(static_cast<int>(directorOf.size()) == map.Floors + 2, Place("Manager_basic_Data"),
                   "hall, elevator and each floor need a director");

        const auto quality = Place("Manager_Quality");
        rules.CheckFiveLevels(quality, "manager_id", "manager_level", "effect_value", "levelup_manager");
        std::set<int> levelled;
        // Gathers the ids that have levels, so that each director of the map can be looked up
        // among them. Levels for a director who serves nowhere on the map are not reported here.
        rules.Each(quality, [&](const Row& row) { levelled.insert(row.Whole("manager_id")); });
        for (const auto& [target, id] : directorOf)
            rules.Must(levelled.contains(id), quality, fmt::format("director {} has no levels", id));
    }

    // What the tutorials hand out, and some customers meanwhile, must pay for what they ask.
    void CheckTutorial()
    {
        // Row 1 is level 2, so its cost is that of the first level-up.
        const auto price = [&](std::string_view table, std::string_view units)
        { return rules.Of(Place(table)).Amount(1, "cost", units); };
        const auto floor = Place("Business_Quality/Business1");
        // With 100 in cash and customers that pay 10 at level 1, the three level-ups together may
        // cost up to 160.
        rules.Must(
            price("Business_Quality/Business1", "units1") + price("Receptionist_Data", "units") +
                    price("Elevator_Data", "units") <=
                game::firstLevelsCash + 6 * rules.Of(floor).Amount(0, "food_price", "units2"),
            floor,
            fmt::format("the first level-ups of floor, hall and elevator cost more than {} and six customers pay",
                        game::firstLevelsCash));
        rules.Must(rules.Of(Place("Food_Data")).Amount(0, "buy_price", "units2") <= game::firstFoodCoins,
                   Place("Food_Data"), fmt::format("the first food costs more than {} coins", game::firstFoodCoins));
        rules.Each(Place("Manager_basic_Data"),
                   [](const Row& row)
                   {
                       // Comparing the two answers works in both directions: it fails if 301
                       // serves another place and if another director serves floor 1.
                       row.Must((row.Whole("manager_id") == 301) == (row.Whole("effect_target") == 1),
                                "the cards of 301 are for floor 1");
                   });
        rules.Each(Place("Manager_Quality"),
                   [](const Row& row)
                   {
                       row.Must(row.Whole("manager_id") != 301 || row.Whole("manager_level") != 2 ||
                                    (row.Whole("levelup_manager") <= 4 && row.Whole("levelup_diamond") <= 50),
                                "level 2 of 301 costs more than 4 cards and 50 diamonds");
                   });
    }

    void CheckRewardIds(const std::string& tasks, std::string_view column, const std::string& rewards)
    {
        std::set<std::string> known;
        // The reward table is walked first, because `known` must be full before the tasks are
        // looked up in it.
        rules.Each(rewards, [&](const Row& row)
                   { row.Must(known.insert(row.Text(column)).second, "the number stands here twice"); });
        rules.Each(tasks,
                   [&](const Row& row)
                   {
                       // A task may name several rewards, as "1;3". Ids are compared as text, so
                       // they must be written the same in both tables.
                       for (const auto& id : engine::Split<std::string>(row.Text(column), ';'))
                           row.Must(known.contains(id), fmt::format("{} has no reward {}", rewards, id));
                   });
    }

    void CheckEvent()
    {
        std::set<std::string> goals;
        rules.Each(Place("Stage_Goal"),
                   [&](const Row& row)
                   {
                       row.Must(goals.insert(row.Text("stage_id")).second, "the number stands here twice");
                       row.Must(row.IsFirst() || row.Amount("cash", "unit") > row.Before().Amount("cash", "unit"),
                                "must ask for more than the goal before");
                   });
        rules.Must(rules.Of(Place("Food_Add_Profit")).rows.size() == 3, Place("Food_Add_Profit"),
                   "the event shows three steps");
        rules.Each(Place("Rank_Reward"),
                   [&](const Row& row)
                   {
                       // The first row starts at rank 1 and each later one right after the row
                       // before: ranks 1 to 3 are followed by 4. A row for a single rank has the
                       // same number twice.
                       row.Must(row.Whole("rank_min") == (row.IsFirst() ? 1 : row.Before().Whole("rank_max") + 1) &&
                                    row.Whole("rank_max") >= row.Whole("rank_min"),
                                "ranks follow on each other without gaps");
                       row.Must(ReadReward(row.Text("rank_reward"))->Type == RewardType::Mascot,
                                "the window can only show mascot cards");
                   });
    }

    Rules& rules;
    const Town& map;
};

} // namespace

// The way in from outside. The MapRules object lives for this one call and keeps references only;
// what it finds stays in `rules`.
void CheckMap(Rules& rules, const Town& map)
{
    MapRules(rules, map).Check();
}

} // namespace tables
