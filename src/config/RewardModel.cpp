#include "config/RewardModel.h"

#include "config/Split.h"
#include "foundation/ConvertUtils.h"
#include "foundation/RandomUtil.h"

namespace game::RewardInfoUtil
{

namespace
{

int DrawAmount(std::string_view text)
{
    const auto bounds = Split(text, '|');
    return bounds.size() < 2
               ? ConvertUtils::Str2Int(text)
               : RandomUtil::GetRandom(ConvertUtils::Str2Int(bounds[0]), ConvertUtils::Str2Int(bounds[1]));
}

} // namespace

RewardModel GetRewardModel(std::string_view text)
{
    const auto fields = Split(text, ':');
    if (fields.size() < 3)
        return {};
    return {.Type = static_cast<RewardType>(ConvertUtils::Str2Int(fields[0])),
            .Id = ConvertUtils::Str2Int(fields[1]),
            .Num = static_cast<double>(DrawAmount(fields[2])),
            .IsTimeValue = fields.size() > 3 && ConvertUtils::Str2Int(fields[3]) == 0};
}

std::vector<RewardModel> GetRewardModelList(std::string_view text)
{
    std::vector<RewardModel> rewards;
    ForEachPiece(text, ';', [&](std::string_view reward) { rewards.push_back(GetRewardModel(reward)); });
    return rewards;
}

} // namespace game::RewardInfoUtil
