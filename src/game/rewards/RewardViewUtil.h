// Shows the player what they have won. They get it when they take it there.
#pragma once

#include "game/currency/RewardInfoUtil.h"

namespace game::RewardViewUtil
{

// LATER: the window of rewards is missing, so they are granted at once.
inline void ShowRewardView(const std::vector<RewardModel>& rewards, RewardPlace place)
{
    RewardInfoUtil::EarnRewardsWithAnim(rewards, place);
}

inline void ShowRewardView(const RewardModel& reward, RewardPlace place)
{
    RewardInfoUtil::EarnRewardWithAnim(reward, place);
}

} // namespace game::RewardViewUtil
