// How rewards come to the player. Their texts are read by config/RewardModel.h.
#pragma once

#include <functional>
#include <map>
#include <vector>

#include "config/RewardModel.h"
#include "foundation/CurrencyType.h"
#include "foundation/Singleton.h"
#include "game/money/RewardPlace.h"

namespace game
{

// Who keeps a kind of reward says at the start of the game how the player gets it.
struct RewardKeepers : Singleton<RewardKeepers>
{
    std::map<RewardType, std::function<void(const RewardModel&)>> Give; // all but currencies
    std::map<CurrencyType, std::function<BigNumber(double seconds)>> Income;
};

namespace RewardInfoUtil
{

RewardModel Diamonds(int amount);

// The amount of a currency reward. One that is worth a time of income grows with the income until it is settled.
BigNumber GetNumber(const RewardModel& reward);
// From now on it is worth what it is worth now: the player gets what a window has said.
void Settle(RewardModel& reward);

// Cards and props are there at once, currencies fly to their counters.
void EarnRewardsWithAnim(const std::vector<RewardModel>& rewards, RewardPlace place);
void EarnRewardWithAnim(const RewardModel& reward, RewardPlace place);
void EarnDiamondWithAnim(int amount, RewardPlace place);
// Currencies are there at once, too.
void EarnRewardsWithOutAnim(const std::vector<RewardModel>& rewards);

} // namespace RewardInfoUtil

} // namespace game
