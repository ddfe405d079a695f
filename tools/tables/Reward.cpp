/*
 * Reads reward texts strictly: ParseReward splits at the colons and leaves the amount to
 * ParseRange, and a text out of form gives nullopt.
 */
#include "Reward.h"

#include "engine/core/Text.h"
#include "Table.h"

namespace tables
{

std::optional<Reward> ParseReward(std::string_view text)
{
    const auto parts = engine::Split<std::string>(text, ':');
    int kind = 0;
    Reward reward;
    if (parts.size() < 3 || parts.size() > 4 || !ParseWhole(parts[0], kind) || !ParseWhole(parts[1], reward.id))
        return std::nullopt;
    const auto amount = ParseRange(parts[2]);
    if (!amount || amount->first < 1 || (parts.size() == 4 && parts[3] != "0"))
        return std::nullopt;
    // Any whole number gets through as a kind, so callers must expect values that the enum doesn't
    // list.
    reward.kind = static_cast<RewardKind>(kind);
    reward.amount = amount->first;
    reward.isRange = amount->first != amount->second;
    reward.isTime = parts.size() == 4;
    return reward;
}

std::optional<std::pair<int, int>> ParseRange(std::string_view text)
{
    const auto parts = engine::Split<std::string>(text, '|');
    std::pair<int, int> range;
    // Without a bar, front and back are the same part: "45" gives 45 and 45, but "30|30" is
    // refused.
    if (parts.size() > 2 || !ParseWhole(parts.front(), range.first) || !ParseWhole(parts.back(), range.second) ||
        range.first < 0 || (parts.size() == 2 && range.first >= range.second))
        return std::nullopt;
    return range;
}

} // namespace tables
