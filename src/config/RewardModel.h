// Rewards as the tables write them: "kind:id:amount", several joined by ";". An amount "5|8" is drawn, 8 excluded. A
// fourth field 0 makes the amount seconds of income.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Enum.h"

namespace game
{

NAMED_ENUM(RewardType, Currency = 1, BiCard, Director, Prop, Mascot)

struct RewardModel
{
    RewardType Type{}; // of no kind: grants nothing
    int Id = 0;
    double Num = 0;
    bool IsTimeValue = false;
};

namespace RewardInfoUtil
{

// A text with fewer than three fields is an empty reward; a field that is no whole number throws.
RewardModel GetRewardModel(std::string_view text);
std::vector<RewardModel> GetRewardModelList(std::string_view text);

} // namespace RewardInfoUtil

// A row's reward, worked out at the first use and kept, so that a drawn amount is paid as it was shown.
struct KeptReward
{
    std::string RewardInfo;

    const game::RewardModel& RewardModel() const
    {
        if (!reward)
            reward = RewardInfoUtil::GetRewardModel(RewardInfo);
        return *reward;
    }

private:
    mutable std::optional<game::RewardModel> reward;
};

} // namespace game
