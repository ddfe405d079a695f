#include "Check.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>
#include <set>
#include <stdexcept>

#include <fmt/format.h>

#include "Columns.h"
#include "Text.h"

namespace tables
{

namespace
{

constexpr int universalMascot = 500;
constexpr int topLevel = 5; // of directors and mascots
constexpr int hallTarget = -1;
constexpr int elevatorTarget = -2;
constexpr double tutorialCash = 30;
constexpr double tutorialCoins = 100;

enum RewardKind
{
    Currency = 1,
    Director = 3,
    Prop = 4,
    Mascot = 5
};
constexpr int cash = 1;
constexpr int diamonds = 3;

struct Reward
{
    int kind = 0;
    int id = 0;
    int least = 0;
    bool timed = false;
};

// Parameters that a feature reads, by what their value is: w whole, d decimal, i interval, r reward, u "business" or
// "business#map", m a business of the map in brackets.
constexpr std::string_view parameters =
    "w:speedup_cost w:speedup_once_time w:speedup_max_time d:speedup_hall_enter_buff d:speedup_el_move_buff "
    "d:speedup_cus_pay_buff d:speedup_kitchen_buff w:speedup_max_num_one_day d:offline_max_time w:offline_ad_rate "
    "w:offline_diamond_rate w:offline_cost_num w:automerge_cost_num w:automerge_once_times w:automerge_max_times "
    "w:automerge_max_num_one_day w:autobuy_cost_num w:autobuy_once_times w:autobuy_max_times w:autobuy_max_num_one_day "
    "w:randombox_appear_season w:randombox_appear_duration i:randombox_appear_interval w:randombox_max_num_one_day "
    "w:randombox_max_diamond_times w:randombox_cost_num w:shop_free_bicard_box_interval "
    "w:shop_free_bicard_box_cost_num "
    "w:shop_free_bicard_box_max_num_one_day w:shop_free_director_box_interval w:shop_free_director_box_cost_num "
    "w:shop_free_director_box_max_num_one_day w:shop_incomeprop_interval w:shop_incomeprop_max_num_one_day "
    "w:shop_incomeprop_cost_num w:shop_skipprop_interval w:shop_skipprop_max_num_one_day w:shop_skipprop_cost_num "
    "w:shop_free_diamond_interval w:shop_free_diamond_max_num_one_day w:shop_free_diamond_num "
    "w:shop_cn_free_diamond_max_num_one_day w:shop_cn_free_diamond_num u:unlock_collection u:unlock_speedup "
    "u:unlock_daliy "
    "u:unlock_rating u:unlock_income u:unlock_skip u:unlock_automerge u:unlock_autobuy u:unlock_rank "
    "u:unlock_randombox "
    "u:unlock_activetask u:order_unlock u:unlock_limit_offer u:unlock_spin u:unlock_holiday_gift u:member_unlock "
    "u:ice_gift "
    "u:masoct_unlock 1:unlock_map_japan 2:unlock_map_tailand 3:unlock_map_chinese 1:unlock_event w:order_duration "
    "w:order_interval w:order_max_times w:bi_card_to_universal_num w:universal_to_single_bi_card_need "
    "w:he_card_to_universal_num w:universal_to_single_he_card_need w:mascot_to_universal1 w:mascot_to_universal2 "
    "w:mascot_to_universal3 w:universal_to_single_mascot_need1 w:universal_to_single_mascot_need2 "
    "w:universal_to_single_mascot_need3 w:limit_offer_duration w:limit_offer_interval w:member_ship_reward_diamond "
    "r:member_ship_reward_box w:member_ship_free_offline_rate w:member_ship_diamond_offline_rate w:bicard_price "
    "w:director_price w:rate_us_reward_num w:max_season w:max_business_id w:rank_open_season w:spin_cost "
    "w:drop_food_level";

int FloorsOf(int map)
{
    const auto found = std::ranges::find(maps, map, &MapInfo::id);
    return found == std::end(maps) ? 0 : found->floors;
}

class Checker
{
public:
    explicit Checker(const TableSet& set) : all(set) {}

    std::vector<std::string> Run()
    {
        CheckCells();
        if (!problems.empty())
            return problems; // what follows reads cells as numbers
        CheckParameters();
        CheckRewards();
        for (const auto& map : maps)
            CheckMap(map);
        CheckNames();
        CheckMascots();
        CheckShop();
        CheckWheels();
        CheckDaily();
        CheckOrders();
        CheckCommon();
        return problems;
    }

private:
    // A table together with the row under test, so that a broken rule can be named.
    struct Row
    {
        Checker& checker;
        const std::string& place;
        const Table& table;
        std::size_t index;

        int Whole(std::string_view column) const { return table.Whole(index, column); }
        double Number(std::string_view column) const { return table.Number(index, column); }
        double Amount(std::string_view mantissa, std::string_view units) const
        {
            return table.Amount(index, mantissa, units);
        }
        const std::string& Text(std::string_view column) const { return table.Text(index, column); }
        int Position() const { return static_cast<int>(index) + 1; }
        bool IsFirst() const { return index == 0; }
        bool IsLast() const { return index + 1 == table.rows.size(); }
        Row Before() const { return {checker, place, table, index - 1}; }
        void Must(bool holds, std::string_view rule) const
        {
            if (!holds)
                checker.problems.push_back(fmt::format("{}, line {}: {}", place, index + 3, rule));
        }
    };

    void Must(bool holds, std::string_view place, std::string_view rule)
    {
        if (!holds)
            problems.push_back(fmt::format("{}: {}", place, rule));
    }

    void Each(const std::string& place, const auto& look)
    {
        const auto& table = Find(all, place);
        for (std::size_t row = 0; row < table.rows.size(); ++row)
            look(Row{*this, place, table, row});
    }

    // ---- Cells

    void CheckCells()
    {
        std::set<std::string> known;
        for (const auto& layout : Layouts())
        {
            if (layout.place == Place::Common)
                known.insert(CheckLayout(layout, fmt::format("Common/{}", layout.name)));
            for (const auto& map : maps)
            {
                const bool read = layout.place == Place::EveryMap || (layout.place == Place::MainMap && map.id == 1) ||
                                  (layout.place == Place::EventMaps && map.IsEvent());
                const bool perFloor = layout.name.ends_with("/Business");
                for (int floor = 1; read && floor <= (perFloor ? map.floors : 1); ++floor)
                    known.insert(CheckLayout(
                        layout, fmt::format("{}/{}{}", map.id, layout.name, perFloor ? std::to_string(floor) : "")));
            }
        }
        for (const auto& [place, table] : all)
            Must(known.contains(place), place, "the game reads no such table");
    }

    std::string CheckLayout(const Layout& layout, std::string place)
    {
        const auto found = all.find(place);
        if (found == all.end())
        {
            Must(false, place, "the table is missing");
            return place;
        }
        const auto& table = found->second;
        Must(!table.rows.empty(), place, "needs a row");
        for (const auto& column : ColumnsOf(layout))
            if (!table.Has(column.name))
            {
                Must(false, place, fmt::format("column {} is missing", column.name));
                return place;
            }
        Each(place, [&](const Row& row) { CheckRow(row, layout); });
        return place;
    }

    static void CheckRow(const Row& row, const Layout& layout)
    {
        const auto& cells = row.table.rows[row.index];
        row.Must(cells.size() == row.table.columns.size(),
                 "needs one cell for each column; commas only separate cells");
        if (cells.size() != row.table.columns.size())
            return;
        for (const auto& column : ColumnsOf(layout))
        {
            const auto& cell = row.Text(column.name);
            double number = 0;
            int whole = 0;
            if (column.kind == Cell::Whole)
                row.Must(ParseWhole(cell, whole), fmt::format("{} must be a whole number", column.name));
            else if (column.kind == Cell::Decimal)
                row.Must(ParseNumber(cell, number), fmt::format("{} must be a number", column.name));
            else
                row.Must(!cell.empty(), fmt::format("{} must not be empty", column.name));
        }
    }

    // ---- Parameters

    const std::string& Parameter(std::string_view key) const
    {
        const auto& table = Find(all, "Common/Main_Parameter");
        for (std::size_t row = 0; row < table.rows.size(); ++row)
            if (table.Text(row, "config_name") == key)
                return table.Text(row, "value");
        throw std::runtime_error(fmt::format("parameter {} is missing", key));
    }

    void CheckParameters()
    {
        std::map<std::string, char, std::less<>> kinds;
        for (const auto& entry : Split(parameters, ' '))
            kinds[entry.substr(2)] = entry.front();

        std::set<std::string> seen;
        Each("Common/Main_Parameter",
             [&](const Row& row)
             {
                 const auto& key = row.Text("config_name");
                 const auto kind = kinds.find(key);
                 row.Must(kind != kinds.end(), "no feature reads this name");
                 row.Must(seen.insert(key).second, "the name stands here twice");
                 if (kind != kinds.end())
                     row.Must(IsValue(row.Text("value"), kind->second), "this value does not fit the name");
                 if (key.find("universal") != std::string::npos || key.ends_with("_buff") || key == "director_price")
                     row.Must(IsNumber(row.Text("value")) && row.Number("value") > 0, "must be above 0");
             });
        for (const auto& [key, kind] : kinds)
            Must(seen.contains(key), "Common/Main_Parameter", fmt::format("{} is missing", key));
    }

    static bool IsNumber(std::string_view text)
    {
        double number = 0;
        return ParseNumber(text, number);
    }

    bool IsValue(const std::string& value, char kind) const
    {
        int whole = 0;
        switch (kind)
        {
        case 'w':
            return ParseWhole(value, whole) && whole >= 0;
        case 'd':
            return IsNumber(value);
        case 'i':
            return Range(value).has_value();
        case 'r':
            return RewardProblem(value).empty();
        case 'u':
        {
            const auto parts = Split(value, '#');
            int map = 1;
            return parts.size() <= 2 && (parts.size() == 1 || ParseWhole(parts[1], map)) &&
                   ParseWhole(parts[0], whole) && whole >= 1 && whole <= FloorsOf(map);
        }
        default:
            return ParseWhole(value, whole) && whole >= 1 && whole <= FloorsOf(kind - '0');
        }
    }

    // "45" or "30|60"; the second number is never reached.
    static std::optional<std::pair<int, int>> Range(std::string_view text)
    {
        const auto parts = Split(text, '|');
        int low = 0;
        int high = 0;
        if (parts.size() > 2 || !ParseWhole(parts.front(), low) || !ParseWhole(parts.back(), high))
            return std::nullopt;
        if (low < 0 || (parts.size() == 2 && low >= high))
            return std::nullopt;
        return std::pair(low, high);
    }

    // ---- Rewards

    static std::optional<Reward> ParseReward(std::string_view text)
    {
        const auto parts = Split(text, ':');
        Reward reward;
        if (parts.size() < 3 || parts.size() > 4 || !ParseWhole(parts[0], reward.kind) ||
            !ParseWhole(parts[1], reward.id))
            return std::nullopt;
        const auto amount = Range(parts[2]);
        if (!amount || amount->first < 1 || (parts.size() == 4 && parts[3] != "0"))
            return std::nullopt;
        reward.least = amount->first;
        reward.timed = parts.size() == 4;
        return reward;
    }

    bool Holds(std::string_view place, std::string_view column, int id) const
    {
        const auto& table = Find(all, place);
        for (std::size_t row = 0; row < table.rows.size(); ++row)
            if (table.Whole(row, column) == id)
                return true;
        return false;
    }

    std::string RewardProblem(std::string_view text) const
    {
        const auto reward = ParseReward(text);
        if (!reward)
            return "a reward is kind:id:amount, or kind:id:seconds:0";
        switch (reward->kind)
        {
        case Currency:
            if (reward->id < cash || reward->id > diamonds || (reward->timed && reward->id == diamonds))
                return "currencies are 1 cash, 2 coins and 3 diamonds, and diamonds cannot be earned by time";
            return {};
        case Director:
            return reward->id == 0 || Holds(fmt::format("{}/Manager_basic_Data", std::max(1, reward->id / 1000)),
                                            "manager_id", reward->id % 1000)
                       ? ""
                       : "there is no such director";
        case Prop:
            return Holds("Common/Shop_Box", "box_ID", reward->id) ||
                           Holds("Common/Shop_Income_Prop", "prop_ID", reward->id) ||
                           Holds("Common/Shop_Skip_Prop", "prop_ID", reward->id)
                       ? ""
                       : "the shop has no such box or prop";
        case Mascot:
            return reward->id == universalMascot || Holds("Common/Wonder_basic_data", "wonder_id", reward->id)
                       ? ""
                       : "there is no such mascot";
        default:
            return "nothing pays a reward of this kind";
        }
    }

    void CheckRewards()
    {
        for (const auto& layout : Layouts())
            for (const auto& column : ColumnsOf(layout))
                if (column.kind == Cell::Reward || column.kind == Cell::Rewards)
                    for (const auto& [place, table] : all)
                        if (IsOf(place, layout))
                            Each(place,
                                 [&](const Row& row)
                                 {
                                     const auto entries = column.kind == Cell::Reward
                                                              ? std::vector{row.Text(column.name)}
                                                              : Split(row.Text(column.name), ';');
                                     for (const auto& entry : entries)
                                     {
                                         const auto problem = RewardProblem(entry);
                                         row.Must(problem.empty(), fmt::format("{}: {}", column.name, problem));
                                     }
                                 });
    }

    static bool IsOf(std::string_view place, const Layout& layout)
    {
        return place.substr(place.find('/') + 1) == layout.name &&
               place.starts_with("Common/") == (layout.place == Place::Common);
    }

    // ---- One map

    void CheckMap(const MapInfo& map)
    {
        const auto place = [&](std::string_view table) { return fmt::format("{}/{}", map.id, table); };
        for (int floor = 1; floor <= map.floors; ++floor)
            CheckLevels(place(fmt::format("Business_Quality/Business{}", floor)), "business_level", "units1",
                        "pay_time");
        CheckLevels(place("Elevator_Data"), "elevator_level", "units", "move_time");
        CheckLevels(place("Receptionist_Data"), "receptionist_level", "units", "interval_time");
        Each(place("Elevator_Data"),
             [](const Row& row) { row.Must(row.Number("loading_speed") > 0, "must load somebody"); });
        Each(place("Receptionist_Data"),
             [](const Row& row) { row.Must(row.Whole("person_num") > 0, "somebody must come"); });
        CheckUnlocks(map, place);
        CheckKitchen(map, place);
        CheckDirectors(map, place);
        CheckTasks(map, place);
        const auto& start = Find(all, place("Theme_Parameter"));
        Must(start.rows.size() == 2 && start.Text(0, "config_name") == "begining_cash" &&
                 start.Text(1, "config_name") == "begining_coins",
             place("Theme_Parameter"), "begining_cash and begining_coins, in this order");
        if (map.IsEvent())
            CheckEvent(place);
    }

    // A floor, the hall or the elevator: rows are found by position, and each decoration makes `faster` shorter.
    void CheckLevels(const std::string& place, std::string_view level, std::string_view units, std::string_view faster)
    {
        bool milestones = false;
        Each(place,
             [&](const Row& row)
             {
                 row.Must(row.Whole(level) == row.Position(), "levels count from 1 without gaps");
                 row.Must(row.Number(faster) > 0, fmt::format("{} must be above 0", faster));
                 row.Must(row.Whole("max_lib") > 0, "somebody must find room");
                 milestones |= row.Text("milestone_state") == "1";
                 if (row.IsFirst())
                     return row.Must(row.Whole("decoration_level") == 1, "decoration begins at 1");
                 const auto before = row.Before();
                 const int decorated = row.Whole("decoration_level") - before.Whole("decoration_level");
                 row.Must(row.Amount("cost", units) > 0, "must cost something");
                 row.Must(row.Position() == 2 || row.Amount("cost", units) >= before.Amount("cost", units),
                          "must not be cheaper than the level before");
                 row.Must(decorated == 0 || (decorated == 1 && row.Text("milestone_state") == "1"),
                          "decoration rises by 1, and only on a milestone");
                 row.Must(decorated ? row.Number(faster) <= before.Number(faster) - 0.01
                                    : row.Number(faster) == before.Number(faster),
                          fmt::format("{} gets shorter with each decoration, visibly, and only then", faster));
             });
        Must(milestones, place, "needs a milestone");
    }

    double FirstEarnings(int map, int floor) const
    {
        const auto& table = Find(all, fmt::format("{}/Business_Quality/Business{}", map, floor));
        return table.Amount(0, "food_price", "units2") / table.Number(0, "pay_time");
    }

    void CheckUnlocks(const MapInfo& map, const auto& place)
    {
        const auto unlocks = place("Business_Unlock");
        Must(static_cast<int>(Find(all, unlocks).rows.size()) == map.floors, unlocks, "needs a row for each floor");
        Each(unlocks,
             [&](const Row& row)
             {
                 row.Must(row.Whole("business_id") == row.Position(), "floors stand in their order");
                 row.Must(row.Whole("unlock_food_id") == row.Position(), "a floor needs the food of its own number");
                 if (row.IsFirst() || row.Position() > map.floors)
                     return;
                 row.Must(row.Amount("unlock_cash", "units1") > row.Before().Amount("unlock_cash", "units1"),
                          "must cost more than the floor below");
                 row.Must(FirstEarnings(map.id, row.Position()) >= 2 * FirstEarnings(map.id, row.Position() - 1),
                          "a floor earns at least twice what the floor below earns at the same level");
             });

        Each(place("Customer_Unlock"),
             [&](const Row& row)
             {
                 const auto looks = Split(row.Text("customer"), ';');
                 row.Must(row.IsFirst() ? row.Whole("business_id") == 1 && looks.front() == "1"
                                        : row.Whole("business_id") > row.Before().Whole("business_id") &&
                                              looks.size() > Split(row.Before().Text("customer"), ';').size() &&
                                              row.Text("customer").starts_with(row.Before().Text("customer") + ";"),
                          "begins with floor 1 and look 1; each row has all looks of the row before and more");
             });

        if (map.id != 1)
            return;
        const double first = Find(all, place("Business_Quality/Business1")).Amount(1, "cost", "units1") +
                             Find(all, place("Receptionist_Data")).Amount(1, "cost", "units") +
                             Find(all, place("Elevator_Data")).Amount(1, "cost", "units");
        Must(first <= tutorialCash, "1/Business_Quality/Business1",
             fmt::format("the first level-ups of floor, hall and elevator cost {}; the tutorial gives {}", first,
                         tutorialCash));
    }

    void CheckKitchen(const MapInfo& map, const auto& place)
    {
        const auto& foods = Find(all, place("Food_Data"));
        const auto& board = Find(all, place("kitchen_Data"));
        const auto best = static_cast<int>(foods.rows.size());
        Must(best >= map.floors, place("Food_Data"), "each floor needs its food");
        if (board.rows.size() < foods.rows.size())
            return Must(false, place("kitchen_Data"), "needs a row for each food");
        Each(place("kitchen_Data"),
             [&](const Row& row)
             {
                 const int bought = row.Whole("buy_food_level");
                 row.Must(bought >= 1 && bought <= row.Position(), "buys a food that is known by then");
                 const bool opens = row.IsFirst() || row.Whole("container_id") > row.Before().Whole("container_id");
                 row.Must(!opens || row.Whole("business_id") == row.Position(),
                          "where a place opens, business_id is the food level that opens it");
                 if (row.IsFirst())
                     return;
                 const int places = row.Whole("container_id") - row.Before().Whole("container_id");
                 row.Must(places == 0 || places == 1, "places open one by one");
                 row.Must(bought >= row.Before().Whole("buy_food_level"), "the bought food never gets worse");
             });
        Each(place("Food_Data"),
             [&](const Row& row)
             {
                 const int level = row.Position();
                 row.Must(row.Whole("food_level") == level && row.Whole("food_ID") == level,
                          "foods count from 1 without gaps");
                 row.Must(row.Number("time") > 0, "time must be above 0");
                 const int bought = board.Whole(row.index, "buy_food_level");
                 const double making = foods.Amount(static_cast<std::size_t>(bought - 1), "buy_price", "units2") *
                                       std::pow(2, level - bought);
                 row.Must(row.Amount("sell_price", "units3") < making,
                          "buying, merging and selling must not make coins");
                 row.Must(row.IsFirst() || row.Amount("price", "units1") >= 2 * row.Before().Amount("price", "units1"),
                          "a merged food earns at least what the two before it earned");
             });
        Must(foods.Amount(0, "buy_price", "units2") <= tutorialCoins, place("Food_Data"),
             fmt::format("the first food costs more than the {} coins that the tutorial gives", tutorialCoins));
        Each(place("Kitchen_Drop_Food"),
             [&](const Row& row)
             {
                 const int dropped = row.Whole("drop_food_level");
                 row.Must(row.Position() <= best && dropped <= row.Position() &&
                              dropped >= board.Whole(std::min(row.index, board.rows.size() - 1), "buy_food_level"),
                          "drops a food between the bought one and the best one");
                 row.Must(Range(row.Text("drop_food_time")).has_value(), "drop_food_time is \"45\" or \"30|60\"");
             });
    }

    void CheckFiveLevels(const std::string& place, std::string_view id, std::string_view level, std::string_view value,
                         std::string_view cards)
    {
        Each(place,
             [&](const Row& row)
             {
                 const bool first = row.index % topLevel == 0;
                 row.Must(row.Whole(level) == static_cast<int>(row.index % topLevel) + 1 &&
                              (first || row.Whole(id) == row.Before().Whole(id)),
                          "five rows for each, one after the other, from level 1");
                 row.Must(row.Number(value) > (first ? 0 : row.Before().Number(value)),
                          "each level must be worth more");
                 row.Must(row.Whole(cards) > (first ? -1 : row.Before().Whole(cards)),
                          "each level must cost more cards");
             });
    }

    void CheckDirectors(const MapInfo& map, const auto& place)
    {
        const auto& main = Find(all, "1/Manager_basic_Data");
        std::map<int, int> directorOf;
        Each(place("Manager_basic_Data"),
             [&](const Row& row)
             {
                 const int id = row.Whole("manager_id");
                 const int target = row.Whole("effect_target");
                 row.Must(id >= 100 && id <= 999 && id != universalMascot,
                          "a director's number has three digits and is not 500");
                 row.Must(directorOf.emplace(target, id).second, "two directors serve the same place");
                 row.Must(target >= elevatorTarget && target != 0 && target <= map.floors, "there is no such place");
                 bool sameOnMain = false;
                 for (std::size_t other = 0; other < main.rows.size(); ++other)
                     sameOnMain |=
                         main.Whole(other, "manager_id") == id && main.Whole(other, "effect_target") == target;
                 row.Must(sameOnMain, "a director must serve the same place on the main map");
             });
        Must(static_cast<int>(directorOf.size()) == map.floors + 2, place("Manager_basic_Data"),
             "hall, elevator and each floor need a director");

        const auto quality = place("Manager_Quality");
        CheckFiveLevels(quality, "manager_id", "manager_level", "effect_value", "levelup_manager");
        std::set<int> levelled;
        Each(quality, [&](const Row& row) { levelled.insert(row.Whole("manager_id")); });
        for (const auto& [target, id] : directorOf)
            Must(levelled.contains(id), quality, fmt::format("director {} has no levels", id));
        if (map.id != 1)
            return;
        Must(directorOf[1] == 301, place("Manager_basic_Data"), "the tutorial gives cards of 301 for floor 1");
        Each(quality,
             [](const Row& row)
             {
                 if (row.Whole("manager_id") == 301 && row.Whole("manager_level") == 2)
                     row.Must(row.Whole("levelup_manager") <= 4 && row.Whole("levelup_diamond") <= 50,
                              "the tutorial pays for this level with 4 cards and 50 diamonds");
             });
    }

    void CheckTasks(const MapInfo& map, const auto& place)
    {
        CheckRewardIds(place("New_Theme_Task"), "rewardID", place("New_Theme_Task_Reward"));
        CheckRewardIds(place("Kitchen_Task"), "kitchen_task_reward", place("Kitchen_Task_Reward"));
        Each(place("New_Theme_Task"),
             [](const Row& row) { row.Must(row.Whole("milestone_num") > 0, "must ask for a badge"); });
        Each(place("Kitchen_Task"),
             [&](const Row& row)
             {
                 row.Must(row.Whole("food_ID") == row.Position() + 1 && row.Whole("food_ID") <= map.floors,
                          "one task for each food from the second on");
             });
    }

    void CheckRewardIds(const std::string& tasks, std::string_view column, const std::string& rewards)
    {
        std::set<std::string> known;
        Each(rewards,
             [&](const Row& row) { row.Must(known.insert(row.Text(column)).second, "the number stands here twice"); });
        Each(tasks,
             [&](const Row& row)
             {
                 for (const auto& id : Split(row.Text(column), ';'))
                     row.Must(known.contains(id), fmt::format("{} has no reward {}", rewards, id));
             });
    }

    void CheckEvent(const auto& place)
    {
        std::set<std::string> goals;
        Each(place("Stage_Goal"),
             [&](const Row& row)
             {
                 row.Must(goals.insert(row.Text("stage_id")).second, "the number stands here twice");
                 row.Must(row.IsFirst() || row.Amount("cash", "unit") > row.Before().Amount("cash", "unit"),
                          "must ask for more than the goal before");
             });
        Must(Find(all, place("Food_Add_Profit")).rows.size() == 3, place("Food_Add_Profit"),
             "the event shows three steps");
        Each(place("Rank_Reward"),
             [&](const Row& row)
             {
                 row.Must(row.Whole("rank_min") == (row.IsFirst() ? 1 : row.Before().Whole("rank_max") + 1) &&
                              row.Whole("rank_max") >= row.Whole("rank_min"),
                          "ranks follow on each other without gaps");
                 row.Must(ParseReward(row.Text("rank_reward"))->kind == Mascot,
                          "the window can only show mascot cards");
             });
    }

    // ---- What all maps share

    void CheckNames()
    {
        std::set<std::string> names;
        Each("1/Business_To_Food",
             [&](const Row& row)
             {
                 row.Must(row.Whole("business_id") == row.Position(), "floors stand in their order");
                 for (const auto* column : {"food_resource", "manager_resource"})
                     row.Must(names.insert(row.Text(column)).second, "foods and directors need names of their own");
             });
        Must(static_cast<int>(Find(all, "1/Business_To_Food").rows.size()) == FloorsOf(1), "1/Business_To_Food",
             "needs a row for each floor of the main map");
    }

    void CheckMascots()
    {
        Each("Common/Wonder_basic_data",
             [&](const Row& row)
             {
                 const int target = row.Whole("effect_target");
                 row.Must(row.Whole("wonder_id") != universalMascot && row.Text("wonder_id").size() == 3,
                          "a mascot's number has three digits and is not 500");
                 row.Must(target == 1 || target == hallTarget || target == elevatorTarget, "acts on 1, -1 or -2");
                 row.Must(row.Whole("wonder_rare") >= 1 && row.Whole("wonder_rare") <= 3, "rarity is 1, 2 or 3");
                 row.Must(Holds("Common/Wonder_Quality", "wonder_id", row.Whole("wonder_id")), "has no levels");
             });
        CheckFiveLevels("Common/Wonder_Quality", "wonder_id", "wonder_level", "wonder_value", "levelup_wonder");
    }

    void CheckShop()
    {
        Each("Common/Shop_Box",
             [&](const Row& row)
             {
                 row.Must(row.Whole("box_type") == 3, "the shop opens director boxes only");
                 row.Must(row.Whole("box_ID") / 10000 == 2, "a box is numbered 2xxxx");
                 row.Must((row.Whole("price") == 0) == row.IsFirst(), "the first box is free, the others are not");
                 for (const auto& option : Split(row.Text("box_info"), '#'))
                     row.Must(BoxCanBeDrawn(option, row.Whole("card_num")),
                              "box_info is kinds:least|most:cards, and the cards must fit into the kinds");
             });
        CheckProps("Common/Shop_Income_Prop", 30000);
        CheckProps("Common/Shop_Skip_Prop", 40000);
        Each("Common/Shop_Income_Prop",
             [](const Row& row)
             {
                 row.Must(row.Number("cash_bonus") == row.table.Number(0, "cash_bonus") &&
                              row.Number("kitchen_bonus") == row.table.Number(0, "kitchen_bonus"),
                          "only the first row's bonus ever counts, so all rows show the same");
             });
        Must(Holds("Common/Shop_Box", "box_ID", 20001), "Common/Shop_Box", "box 20001 is missing");
    }

    static bool BoxCanBeDrawn(std::string_view option, int cards)
    {
        const auto parts = Split(option, ':');
        int kinds = 0;
        int total = 0;
        if (parts.size() != 3 || !ParseWhole(parts[0], kinds) || !ParseWhole(parts[2], total))
            return false;
        const auto amount = Range(parts[1]);
        return amount && kinds >= 1 && total == cards && kinds * amount->first <= total &&
               kinds * amount->second >= total;
    }

    void CheckProps(const std::string& place, int group)
    {
        Must(Find(all, place).rows.size() == 3, place, "there are pictures and scenes for three props");
        Each(place,
             [&](const Row& row)
             {
                 row.Must(row.Whole("ID") == row.Position() && row.Whole("prop_ID") == group + row.Position(),
                          fmt::format("props are numbered 1 to 3 and {} to {}", group + 1, group + 3));
                 row.Must((row.Whole("price") == 0) == row.IsFirst(), "the first prop is free, the others are not");
             });
    }

    void CheckWheels()
    {
        for (const std::string place : {"Common/Spin_data", "Common/Gold_spin_data"})
        {
            Must(Find(all, place).rows.size() == 6, place, "a wheel has six places");
            Each(place,
                 [&](const Row& row)
                 {
                     row.Must(row.Whole("ID") == row.Position(), "places count from 1");
                     row.Must(row.Whole("weight") > 0, "every place must be possible");
                 });
        }
        Each("Common/Gold_spin_data",
             [](const Row& row)
             {
                 const auto reward = *ParseReward(row.Text("spin_info"));
                 row.Must(reward.kind == Currency && reward.id == cash && reward.timed && reward.least <= 60,
                          "this wheel turns free of charge without end, so it may pay a minute's cash at most");
             });
    }

    void CheckDaily()
    {
        Each("Common/Daily_Bonus",
             [](const Row& row)
             {
                 row.Must(row.Whole("time") == row.Position(), "days count from 1");
                 row.Must(Split(row.Text("subscribe_bonus_info"), ';').size() == (row.IsLast() ? 2U : 1U),
                          "one reward a day, and two on the last");
             });
        Must(Find(all, "Common/Daily_Bonus").rows.size() == 7, "Common/Daily_Bonus", "the calendar shows seven days");

        std::set<int> kinds;
        Each("Common/active_task",
             [&](const Row& row)
             {
                 row.Must(row.Whole("daily_task_ID") == row.Position(), "tasks count from 1");
                 row.Must(kinds.insert(row.Whole("daily_task_type")).second && row.Whole("daily_task_type") >= 1 &&
                              row.Whole("daily_task_type") <= 14,
                          "one task for each kind from 1 to 14");
                 row.Must(row.Whole("parametr") > 0 && row.Whole("active_score") > 0,
                          "must ask for something and be worth it");
                 const int kind = ParseReward(row.Text("daily_task_reward"))->kind;
                 row.Must(kind == Currency || kind == Prop, "the list can only show currencies and props");
             });
        CheckScores("Common/active_score_daily", "daily_active_score");
        CheckScores("Common/active_score_week", "week_active_score");
        Each("Common/active_score_daily",
             [](const Row& row) { row.Must(row.Whole("rate") == row.Position() - 1, "grades run from 0 to 5"); });
        Must(Find(all, "Common/active_score_daily").rows.size() == 6, "Common/active_score_daily",
             "there are six grades");
    }

    void CheckScores(const std::string& place, const std::string& score)
    {
        Each(place,
             [&](const Row& row)
             {
                 row.Must(row.Whole("ID") == row.Position(), "steps count from 1");
                 row.Must(row.Whole(score) > (row.IsFirst() ? 0 : row.Before().Whole(score)),
                          "each step needs a higher score");
                 for (const auto& text : Split(row.Text(score + "_reward"), ';'))
                 {
                     const auto reward = *ParseReward(text);
                     row.Must(reward.kind == Prop || (reward.kind == Currency && reward.id == diamonds),
                              "the strip can only show diamonds and props");
                 }
             });
    }

    // Orders ask for foods that can still be made, on every map with a kitchen and whatever the best food is.
    void CheckOrders()
    {
        std::set<int> served;
        Each("Common/Order_Takeout",
             [&](const Row& row)
             {
                 const auto range = Numbers(row.Text("food_max_level"));
                 const auto order = Numbers(row.Text("order"));
                 row.Must(range.size() == 2 && range[0] >= 1 && range[0] <= range[1], "food_max_level is [least:most]");
                 row.Must(!order.empty() && order.size() % 2 == 0, "order is [levels below the best#pieces], repeated");
                 if (range.size() != 2 || order.size() % 2 != 0)
                     return;
                 for (int best = range[0]; best <= range[1]; ++best)
                     for (std::size_t group = 0; group < order.size(); group += 2)
                         row.Must(order[group + 1] > 0 && CanBeMade(best, best - order[group]),
                                  fmt::format("with best food {} this asks for food {}, which cannot be made", best,
                                              best - order[group]));
                 for (int best = range[0]; row.Whole("weight") > 0 && best <= range[1]; ++best)
                     served.insert(best);
             });
        for (int best = 1; best <= FloorsOf(1); ++best)
            Must(served.contains(best), "Common/Order_Takeout", fmt::format("no order for best food {}", best));

        const auto& rewards = Find(all, "Common/Order_Reward");
        Must(static_cast<int>(rewards.rows.size()) >= std::stoi(Parameter("order_max_times")), "Common/Order_Reward",
             "needs a row for each rewarded order of a day");
        Each("Common/Order_Reward",
             [](const Row& row)
             {
                 const auto entries = Split(row.Text("order_reward"), ';');
                 row.Must(entries.size() == 2 && ParseReward(entries[0])->id == cash &&
                              ParseReward(entries[1])->id == diamonds,
                          "cash first, then diamonds");
             });
    }

    static std::vector<int> Numbers(std::string_view text)
    {
        std::vector<int> numbers;
        for (const char* at = text.data(); at < text.data() + text.size();)
        {
            int number = 0;
            const auto [stop, error] = std::from_chars(at, text.data() + text.size(), number);
            if (error == std::errc{})
                numbers.push_back(number);
            at = std::max(stop, at + 1);
        }
        return numbers;
    }

    bool CanBeMade(int best, int asked) const
    {
        return asked >= 1 && std::ranges::all_of(maps,
                                                 [&](const MapInfo& map)
                                                 {
                                                     const auto& board =
                                                         Find(all, fmt::format("{}/kitchen_Data", map.id));
                                                     const auto row = static_cast<std::size_t>(best - 1);
                                                     return map.IsEvent() || row >= board.rows.size() ||
                                                            asked >= board.Whole(row, "buy_food_level");
                                                 });
    }

    void CheckCommon()
    {
        Each("Common/Real_Customer_Num",
             [](const Row& row)
             {
                 row.Must(row.Whole("real_customer_num") >= 1, "a figure stands for somebody");
                 row.Must(row.IsFirst() ? row.Whole("business_level") <= 1
                                        : row.Whole("business_level") > row.Before().Whole("business_level"),
                          "levels rise from 1");
             });
        Each("Common/Random_Reward",
             [](const Row& row)
             {
                 const auto reward = *ParseReward(row.Text("reward_info"));
                 row.Must(reward.kind == Currency, "a box on the screen can only show currencies");
                 row.Must(!row.IsFirst() || reward.id == cash,
                          "the first row stands in when nothing can be drawn: cash");
                 row.Must(row.Whole("random_type") == 1 || row.Whole("random_type") == 2, "1 paid, 2 free");
             });

        int largest = 0;
        for (const auto& [place, table] : all)
            for (const auto* column : {"units", "units1", "units2", "units3", "unit"})
                for (std::size_t row = 0; table.Has(column) && row < table.rows.size(); ++row)
                    largest = std::max(largest, table.Whole(row, column));
        Must(static_cast<int>(Find(all, "Common/Units").rows.size()) > largest + 2, "Common/Units",
             fmt::format("amounts reach 1000^{}, and players save up for them", largest));
    }

    const TableSet& all;
    std::vector<std::string> problems;
};

} // namespace

std::vector<std::string> Check(const TableSet& all)
{
    return Checker(all).Run();
}

} // namespace tables
