// Shows the player what they have won, one window after the other. They get it when they take it there; see
// PromisedRewards.
#pragma once

#include "game/rewards/RewardInfoUtil.h"

namespace game::RewardViewUtil
{

// Each director and each mascot has a window of its own, after the one of all the rest.
void ShowRewardView(const std::vector<RewardModel>& rewards, RewardPlace place);
void ShowRewardView(const RewardModel& reward, RewardPlace place);
// A present that belongs together, in one window.
void ShowDirectorRewardView(std::vector<RewardModel> rewards, RewardPlace place);

} // namespace game::RewardViewUtil
