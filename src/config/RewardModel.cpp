/*
 * Turns reward texts from the tables into rewards that can be given. ReadReward and ReadAmount
 * only parse; here Draw settles one amount, and director 0 becomes a drawn one. Since every call
 * draws anew, a reward that is shown first and paid later has to be kept, as KeptReward does.
 * Daily bonus texts go the same way unless they carry square brackets.
 */
#include "config/RewardModel.h"

#include <fmt/format.h>

#include "config/LiveGame.h"
#include "engine/core/Text.h"
#include "foundation/numbers/ConvertUtils.h"
#include "foundation/numbers/RandomUtil.h"

namespace game::RewardInfoUtil
{

namespace
{

int Draw(const AmountRange& amount)
{
    // "5" arrives as {5, 6} and needs no draw; "5|8" arrives as {5, 8}.
    return amount.IsOne() ? amount.Least : RandomUtil::GetRandom(amount.Least, amount.End);
}

template <class Parse> std::vector<RewardModel> ParseList(std::string_view text, const Parse& parse)
{
    std::vector<RewardModel> rewards;
    engine::ForEachPiece(text, ';', [&](std::string_view reward) { rewards.push_back(parse(reward)); });
    return rewards;
}

} // namespace

int DrawAmount(std::string_view text)
{
    const auto amount = ReadAmount(text);
    if (!amount)
        throw std::invalid_argument(fmt::format("\"{}\" is no amount", text));
    return Draw(*amount);
}

RewardModel GetRewardModel(std::string_view text)
{
    if (std::ranges::count(text, ':') < 2)
        return {};
    const auto read = ReadReward(text);
    if (!read)
        throw std::invalid_argument(fmt::format("\"{}\" is no reward", text));
    RewardModel reward{.Type = read->Type,
                       .Id = read->Id,
                       .Num = static_cast<double>(Draw(read->Amount)),
                       .IsTimeValue = read->IsTimeValue};
    if (reward.Type == RewardType::Director && reward.Id == 0)
        reward.Id = LiveGame::Instance().RandomDirector();
    return reward;
}

std::vector<RewardModel> GetRewardModelList(std::string_view text)
{
    return ParseList(text, GetRewardModel);
}

RewardModel GetDailyBonusRewardModel(std::string_view text)
{
    std::string plain(text);
    if (std::erase_if(plain, [](char sign) { return sign == '[' || sign == ']'; }) == 0)
        return GetRewardModel(text);
    // "[3:2:5:10]" is now "3:2:5:10": Type and Id become 3, Num 10 and BoxInfo "2:5:10". With
    // fewer than four fields at() throws, and substr(2) counts on a kind of one digit.
    const auto fields = engine::Split(plain, ':');
    const int kind = ConvertUtils::Str2Int(fields.at(0));
    return {.Type = static_cast<RewardType>(kind),
            .Id = kind,
            .Num = static_cast<double>(ConvertUtils::Str2Int(fields.at(3))),
            .BoxInfo = plain.substr(2)};
}

std::vector<RewardModel> GetDailyBonusRewardList(std::string_view text)
{
    return ParseList(text, GetDailyBonusRewardModel);
}

int RewardCurrencyType(std::string_view text)
{
    const auto fields = engine::Split(text, ':');
    return fields.size() < 2 ? 1 : ConvertUtils::Str2Int(fields[1]);
}

} // namespace game::RewardInfoUtil
