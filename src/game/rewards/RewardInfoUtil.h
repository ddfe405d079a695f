// How rewards come to the player. Their texts are read by config/RewardModel.h.
#pragma once

#include <vector>

#include "config/RewardModel.h"

namespace game
{

// Where a reward comes from. The names are those of the statistics.
NAMED_ENUM(RewardPlace, Indival, TaskReward, Guide, SeasonReward, DailyBonus, ShopFreeDiamond, RandomBoxDiamond,
           RankReward, RateUsReward, WeeklyBoxReward, DailyBoxReward, UniversalCard, Order, LimitOffer, GoldSpin,
           FreeSpin, MemberShip, KitchenTask)

namespace RewardInfoUtil
{

// The amount of a currency reward. One that is worth a time of income grows with the income until it is granted.
BigNumber GetNumber(const RewardModel& reward);

// Cards and props are there at once, currencies fly to their counters.
void EarnRewardsWithAnim(const std::vector<RewardModel>& rewards, RewardPlace place);
void EarnRewardWithAnim(const RewardModel& reward, RewardPlace place);
void EarnDiamondWithAnim(int amount, RewardPlace place);

} // namespace RewardInfoUtil

} // namespace game
