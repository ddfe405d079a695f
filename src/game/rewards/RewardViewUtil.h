// Shows the player what they have won, one window after the other. They get it when they take it there.
#pragma once

#include "game/currency/RewardInfoUtil.h"
#include "ui/BaseWindowContextData.h"

namespace game
{

struct RewardViewData : BaseWindowContextData
{
    RewardViewData(std::vector<RewardModel> rewards, game::RewardPlace place, bool rewardDirector)
        : RewardModels(std::move(rewards)),
          RewardPlace(place),
          RewardDirector(rewardDirector)
    {
    }

    std::vector<RewardModel> RewardModels;
    game::RewardPlace RewardPlace;
    bool RewardDirector; // it brings a director; a tutorial waits for that
};

namespace RewardViewUtil
{

// Each director and each mascot has a window of its own, after the one of all the rest.
void ShowRewardView(const std::vector<RewardModel>& rewards, RewardPlace place);
void ShowRewardView(const RewardModel& reward, RewardPlace place);

// All at once, a director among them.
void ShowDirectorRewardView(const std::vector<RewardModel>& rewards, RewardPlace place);

} // namespace RewardViewUtil

} // namespace game
