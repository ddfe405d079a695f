/*
 * Collects the broken rules of a set of tables, going from the plain to the intricate. First the
 * expected tables must be there with cells of the right kind, then the settings of Main_Parameter
 * must fit, and then come rewards, single maps and what is shared. Each of the first two stages
 * ends the check if there are problems, so later ones can read cells without testing their form
 * again. The helpers work on one Rules, which takes in the problems.
 */
#include "Check.h"

#include <algorithm>
#include <map>
#include <set>

#include <fmt/format.h>

#include "Columns.h"
#include "engine/core/Text.h"
#include "Rules.h"

namespace tables
{

namespace
{

using Row = Rules::Row;

// An empty answer means that the cell is good; any other is the rest of a sentence that begins
// with the column's name.
std::string CellProblem(const std::string& cell, Cell kind)
{
    const auto isReward = [](const std::string& entry) { return ReadReward(entry).has_value(); };
    switch (kind)
    {
    case Cell::Whole:
        return engine::ParseNumber<int>(cell) ? "" : "must be a whole number";
    case Cell::Decimal:
        return engine::ParseNumber<double>(cell) ? "" : "must be a number";
    case Cell::Reward:
        return isReward(cell) ? "" : "must be a reward, kind:id:amount or kind:id:seconds:0";
    case Cell::Rewards:
        return std::ranges::all_of(engine::Split<std::string>(cell, ';'), isReward)
                   ? ""
                   : "must be rewards, separated by \";\"";
    // Kinds without a form of their own need only hold something.
    default:
        return cell.empty() ? "must not be empty" : "";
    }
}

void CheckCells(Rules& rules, const Layout& layout, const std::string& place)
{
    const auto found = rules.all.find(place);
    if (found == rules.all.end())
        return rules.Must(false, place, "the table is missing");
    const auto& table = found->second;
    // Having no rows does not end the check, so a missing column is reported as well.
    rules.Must(!table.rows.empty(), place, "needs a row");
    // The first missing column ends the check of this table, since the cells are read by column
    // name below.
    for (const auto& column : ColumnsOf(layout))
        if (!table.Has(column.name))
            return rules.Must(false, place, fmt::format("column {} is missing", column.name));
    rules.Each(place,
               [&](const Row& row)
               {
                   // Leaves this row only; the others are still checked. A comma within a text
                   // makes one cell too many and shows up here.
                   if (table.rows[row.index].size() != table.columns.size())
                       return row.Must(false, "needs one cell for each column; commas only separate cells");
                   for (const auto& column : ColumnsOf(layout))
                   {
                       const auto problem = CellProblem(row.Text(column.name), column.kind);
                       row.Must(problem.empty(), fmt::format("{} {}", column.name, problem));
                   }
               });
}

// Where the tables of a layout stand.
std::vector<std::string> Places(const Layout& layout)
{
    if (layout.place == Place::Common)
        return {fmt::format("Common/{}", layout.name)};
    std::vector<std::string> places;
    for (const auto& map : towns)
    {
        // Layouts for countries skip festivals, and those for event maps skip all else; EveryMap
        // passes both tests.
        if ((layout.place == Place::Countries && map.IsFestival()) ||
            (layout.place == Place::EventMaps && !map.IsFestival()))
            continue;
        // A map numbered 2 with 3 floors would give 2/Business_Quality/Business1 to
        // 2/Business_Quality/Business3.
        if (!layout.name.ends_with("/Business"))
            places.push_back(fmt::format("{}/{}", map.Number(), layout.name));
        else
            for (int floor = 1; floor <= map.Floors; ++floor)
                places.push_back(fmt::format("{}/{}{}", map.Number(), layout.name, floor));
    }
    return places;
}

// Coins need a kitchen, which event maps do not have. Orders are made in one, and random boxes leave coins out there.
bool CanPayCoins(std::string_view place)
{
    const bool isCommon = place.starts_with("Common/");
    // Among the maps the first two characters decide: a place such as 1001/Stage_Goal counts as an
    // event map, 2/Food_Data does not.
    return isCommon ? place == "Common/Random_Reward" || place == "Common/Order_Reward" : !place.starts_with("10");
}

void CheckRewards(Rules& rules, const Layout& layout, const std::string& place)
{
    for (const auto& column : ColumnsOf(layout))
    {
        if (column.kind != Cell::Reward && column.kind != Cell::Rewards)
            continue;
        rules.Each(place,
                   [&](const Row& row)
                   {
                       for (const auto& entry : engine::Split<std::string>(row.Text(column.name), ';'))
                       {
                           const auto problem = rules.RewardProblem(entry);
                           row.Must(problem.empty(), fmt::format("{}: {}", column.name, problem));
                           // The reward can be dereferenced because Check stops before this stage
                           // if CheckCells found a cell that is no reward.
                           row.Must(CanPayCoins(place) ||
                                        !ReadReward(entry)->Is(RewardType::Currency, CurrencyType::Coin),
                                    fmt::format("{}: coins cannot be paid on event maps", column.name));
                       }
                   });
    }
}

// "7" or "7#2"
bool IsBusiness(const std::string& value, int map)
{
    const auto parts = engine::Split<std::string>(value, '#');
    // With a map given, the value is a floor of that map alone, so "7#2" is refused. Without one,
    // "7" is floor 7 of map 1, and "7#2" is floor 7 of map 2.
    if (parts.size() > (map ? 1U : 2U))
        return false;
    // Text that is no number becomes 0, which the lower bound below refuses.
    const int business = engine::ParseNumber<int>(parts[0]).value_or(0);
    const int onMap = parts.size() == 2 ? engine::ParseNumber<int>(parts[1]).value_or(0) : std::max(map, 1);
    const auto found = std::ranges::find(towns, onMap, &Town::Number);
    return found != std::end(towns) && business >= 1 && business <= found->Floors;
}

bool Fits(const Rules& rules, const std::string& value, const Settings& settings)
{
    // An unreadable number is replaced by one that fails the test: -1 where 0 is allowed, and 0
    // where it is not.
    switch (settings.kind)
    {
    case Setting::Whole:
        return engine::ParseNumber<int>(value).value_or(-1) >= 0;
    case Setting::Positive:
        return engine::ParseNumber<int>(value).value_or(0) > 0;
    case Setting::Factor:
        return engine::ParseNumber<double>(value).value_or(0) > 0;
    case Setting::Interval:
        return ReadAmount(value).has_value();
    case Setting::Box:
    {
        const auto reward = ReadReward(value);
        // The order matters: there must be a reward, and it must be a prop, before its Id is read
        // as one.
        return reward && reward->Type == RewardType::Prop && PropTypeOf(reward->Id) == PropType::Box;
    }
    case Setting::Rewards:
        return std::ranges::all_of(engine::Split<std::string>(value, ';'),
                                   [&](const auto& reward) { return rules.RewardProblem(reward).empty(); });
    case Setting::Business:
        return IsBusiness(value, settings.map);
    }
    return false;
}

void CheckSettings(Rules& rules)
{
    // Must outlive the map of known names, which points into it.
    const auto all = AllSettings();
    std::map<std::string, const Settings*> known;
    for (const auto& settings : all)
        for (const auto& name : engine::Split<std::string>(settings.names, ' '))
            known[name] = &settings;

    std::set<std::string> seen;
    rules.Each("Common/Main_Parameter",
               [&](const Row& row)
               {
                   const auto& name = row.Text("config_name");
                   const auto found = known.find(name);
                   if (found == known.end())
                       return row.Must(false, "no feature reads this name");
                   // A name counts as seen even if its value is wrong, so it is not reported as
                   // missing too. A second row of the same name is still tested against its kind.
                   row.Must(seen.insert(name).second, "the name stands here twice");
                   row.Must(Fits(rules, row.Text("value"), *found->second), "this value does not fit the name");
               });
    for (const auto& [name, settings] : known)
        rules.Must(seen.contains(name), "Common/Main_Parameter", fmt::format("{} is missing", name));
}

} // namespace

std::vector<std::string> Check(const TableSet& all)
{
    Rules rules(all);
    std::set<std::string> known;
    for (const auto& layout : Layouts())
        for (const auto& place : Places(layout))
        {
            // Noted even if the table is missing: this set serves to find tables that are there
            // but have no layout.
            known.insert(place);
            CheckCells(rules, layout, place);
        }
    for (const auto& [place, table] : all)
        rules.Must(known.contains(place), place, "the game reads no such table");
    if (!rules.problems.empty())
        return rules.problems; // the other rules rely on tables that can be read

    CheckSettings(rules);
    if (!rules.problems.empty())
        return rules.problems;
    for (const auto& layout : Layouts())
        for (const auto& place : Places(layout))
            CheckRewards(rules, layout, place);
    for (const auto& map : towns)
        CheckMap(rules, map);
    CheckShared(rules);
    return rules.problems;
}

} // namespace tables
