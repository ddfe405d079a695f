/*
 * Gathers broken rules as readable lines in `problems`, so that one run can report many of them.
 * Each hands every row of a table to a check, and the row's Must adds the table and line when a
 * rule fails. Missing tables, missing columns and cells that aren't numbers are no such problems:
 * the lookups throw and end the run.
 */
#include "Rules.h"

#include <algorithm>

#include <fmt/format.h>

namespace tables
{

void Rules::Row::Must(bool holds, std::string_view rule) const
{
    if (!holds)
        rules.problems.push_back(fmt::format("{}, line {}: {}", place, index + 3, rule));
}

void Rules::Must(bool holds, std::string_view place, std::string_view rule)
{
    if (!holds)
        problems.push_back(fmt::format("{}: {}", place, rule));
}

bool Rules::Holds(std::string_view place, std::string_view column, int value) const
{
    const auto& table = Of(place);
    for (std::size_t row = 0; row < table.rows.size(); ++row)
        if (table.Whole(row, column) == value)
            return true;
    return false;
}

std::string Rules::RewardProblem(std::string_view text) const
{
    const auto reward = ReadReward(text);
    if (!reward || reward->Amount.Least < 1)
        return "a reward is kind:id:amount, or kind:id:seconds:0";
    switch (reward->Type)
    {
    case RewardType::Currency:
        return reward->Id < static_cast<int>(CurrencyType::Cash) || reward->Id > static_cast<int>(CurrencyType::Diamond)
                   ? "currencies are 1 cash, 2 coins and 3 diamonds"
               : reward->IsTimeValue && reward->Is(RewardType::Currency, CurrencyType::Diamond)
                   ? "nobody earns diamonds by time"
                   : "";
    case RewardType::Director: // 0 is one of those that can be met; thousands are the map
        // Director 2005 is looked up as manager 5 of map 2. A number below 1000 has no map in it
        // and counts for map 1, so 5 and 1005 mean the same one.
        return reward->Id == 0 || Holds(fmt::format("{}/Manager_basic_Data", std::max(1, reward->Id / 1000)),
                                        "manager_id", reward->Id % 1000)
                   ? ""
                   : "there is no such director";
    case RewardType::Prop:
        return Holds("Common/Shop_Box", "box_ID", reward->Id) ||
                       Holds("Common/Shop_Income_Prop", "prop_ID", reward->Id) ||
                       Holds("Common/Shop_Skip_Prop", "prop_ID", reward->Id)
                   ? ""
                   : "the shop has no such box or prop";
    // Known but never paid, so it ends in the same message as a number outside the enum.
    case RewardType::BiCard:
        break;
    case RewardType::Mascot:
        return reward->Id == universalMascot || Holds("Common/Wonder_basic_data", "wonder_id", reward->Id)
                   ? ""
                   : "there is no such mascot";
    }
    return "nothing pays a reward of this kind";
}

void Rules::CheckFiveLevels(const std::string& place, std::string_view id, std::string_view level,
                            std::string_view value, std::string_view cards)
{
    constexpr std::size_t levels = 5;
    Each(place,
         [&](const Row& row)
         {
             // Row 7 gives 7 % 5 = 2 and must be level 3. A first level is compared with fixed
             // bounds, because Before() would reach into the previous item, or in row 0 to no row
             // at all.
             const bool first = row.index % levels == 0;
             row.Must(row.Whole(level) == static_cast<int>(row.index % levels) + 1 &&
                          (first || row.Whole(id) == row.Before().Whole(id)),
                      "five rows for each, one after the other, from level 1");
             row.Must(row.Number(value) > (first ? 0 : row.Before().Number(value)), "each level must be worth more");
             row.Must(row.Whole(cards) > (first ? -1 : row.Before().Whole(cards)), "each level must cost more cards");
         });
}

} // namespace tables
