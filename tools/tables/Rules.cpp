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
    const auto reward = ParseReward(text);
    if (!reward)
        return "a reward is kind:id:amount, or kind:id:seconds:0";
    switch (reward->kind)
    {
    case RewardKind::Currency:
        return reward->id < currency::cash || reward->id > currency::diamonds
                   ? "currencies are 1 cash, 2 coins and 3 diamonds"
               : reward->isTime && reward->id == currency::diamonds ? "nobody earns diamonds by time"
                                                                    : "";
    case RewardKind::Director: // 0 is one of those that can be met; thousands are the map
        return reward->id == 0 || Holds(fmt::format("{}/Manager_basic_Data", std::max(1, reward->id / 1000)),
                                        "manager_id", reward->id % 1000)
                   ? ""
                   : "there is no such director";
    case RewardKind::Prop:
        return Holds("Common/Shop_Box", "box_ID", reward->id) ||
                       Holds("Common/Shop_Income_Prop", "prop_ID", reward->id) ||
                       Holds("Common/Shop_Skip_Prop", "prop_ID", reward->id)
                   ? ""
                   : "the shop has no such box or prop";
    case RewardKind::Mascot:
        return reward->id == universalMascot || Holds("Common/Wonder_basic_data", "wonder_id", reward->id)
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
             const bool first = row.index % levels == 0;
             row.Must(row.Whole(level) == static_cast<int>(row.index % levels) + 1 &&
                          (first || row.Whole(id) == row.Before().Whole(id)),
                      "five rows for each, one after the other, from level 1");
             row.Must(row.Number(value) > (first ? 0 : row.Before().Number(value)), "each level must be worth more");
             row.Must(row.Whole(cards) > (first ? -1 : row.Before().Whole(cards)), "each level must cost more cards");
         });
}

} // namespace tables
