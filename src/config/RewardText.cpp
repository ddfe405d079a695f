/*
 * Parses the texts field by field; one needed field that can't be read makes the whole result
 * empty, and the caller decides whether that is an error.
 */
#include "config/RewardText.h"

#include <algorithm>

#include "engine/core/Text.h"

namespace game
{

std::optional<RewardText> ReadReward(std::string_view text)
{
    const auto fields = engine::Split(text, ':');
    if (fields.size() < 3)
        return std::nullopt;
    const auto type = engine::ParseNumber<int>(fields[0]), id = engine::ParseNumber<int>(fields[1]);
    const auto amount = ReadAmount(fields[2]);
    // A missing fourth field counts as 1, so only a written 0 means seconds of income.
    const auto time = engine::ParseNumber<int>(fields.size() > 3 ? fields[3] : "1");
    if (!type || !id || !amount || !time)
        return std::nullopt;
    return RewardText{static_cast<RewardType>(*type), *id, *amount, *time == 0};
}

std::optional<AmountRange> ReadAmount(std::string_view text)
{
    const auto bounds = engine::Split(text, '|');
    const auto least = engine::ParseNumber<int>(bounds.front()), end = engine::ParseNumber<int>(bounds.back());
    if (bounds.size() > 2 || !least || !end || *least < 0 || *end < *least)
        return std::nullopt;
    // "5" and "5|5" both give {5, 6}, so a range is never empty.
    return AmountRange{*least, std::max(*end, *least + 1)};
}

} // namespace game
