#include "game/rewards/RewardViewUtil.h"

#include "ui/WindowControlUtil.h"

namespace game::RewardViewUtil
{

namespace
{

void Show(std::vector<RewardModel> rewards, RewardPlace place, bool rewardDirector)
{
    WindowControlUtil::ShowWindow(WindowID::RewardView,
                                  std::make_shared<RewardViewData>(std::move(rewards), place, rewardDirector));
}

} // namespace

void ShowRewardView(const std::vector<RewardModel>& rewards, RewardPlace place)
{
    std::vector<RewardModel> directors, mascots, others;
    for (const auto& reward : rewards)
        (reward.Type == RewardType::Director ? directors
         : reward.Type == RewardType::Mascot ? mascots
                                             : others)
            .push_back(reward);
    if (!others.empty())
        Show(std::move(others), place, false);
    for (const auto* cards : {&directors, &mascots})
    {
        for (const auto& card : *cards)
            ShowRewardView(card, place);
    }
}

void ShowRewardView(const RewardModel& reward, RewardPlace place)
{
    Show({reward}, place, reward.Type == RewardType::Director);
}

void ShowDirectorRewardView(const std::vector<RewardModel>& rewards, RewardPlace place)
{
    Show(rewards, place, true);
}

} // namespace game::RewardViewUtil
