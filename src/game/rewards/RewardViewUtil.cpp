/*
 * Turns rewards into promises, made in the order in which their windows are to come; nothing is
 * given to the player here.
 */
#include "game/rewards/RewardViewUtil.h"

#include "game/rewards/PromisedRewards.h"

namespace game::RewardViewUtil
{

void ShowRewardView(const std::vector<RewardModel>& rewards, RewardPlace place)
{
    std::vector<RewardModel> directors, mascots, others;
    for (const auto& reward : rewards)
        (reward.Type == RewardType::Director ? directors
         : reward.Type == RewardType::Mascot ? mascots
                                             : others)
            .push_back(reward);
    // The rest goes first as one promise, or none if there is no rest. From mascot, coins,
    // director come three promises: coins, director, mascot.
    if (!others.empty())
        PromisedRewards::Instance().Promise(std::move(others), place);
    for (const auto* cards : {&directors, &mascots})
    {
        for (const auto& card : *cards)
            ShowRewardView(card, place);
    }
}

void ShowRewardView(const RewardModel& reward, RewardPlace place)
{
    PromisedRewards::Instance().Promise({reward}, place);
}

void ShowDirectorRewardView(std::vector<RewardModel> rewards, RewardPlace place)
{
    PromisedRewards::Instance().Promise(std::move(rewards), place);
}

} // namespace game::RewardViewUtil
