#include "game/rewards/PromisedRewards.h"

#include <algorithm>

#include "config/LiveGame.h"
#include "foundation/CommonDataHandle.h"
#include "foundation/CurrencyType.h"
#include "ui/WindowControlUtil.h"

namespace game
{

namespace
{

bool BelongsToAMap(const RewardModel& reward)
{
    return reward.Type == RewardType::Currency && reward.Id != static_cast<int>(CurrencyType::Diamond);
}

void Offer(const PromisedReward& promise)
{
    WindowControlUtil::ShowWindow(WindowID::RewardView, promise);
}

} // namespace

PromisedRewards::PromisedRewards()
    : promises(CommonDataHandle::Instance().PromisedRewards.GetJson<std::vector<PromisedReward>>())
{
}

void PromisedRewards::Promise(std::vector<RewardModel> rewards, RewardPlace place)
{
    const int id = promises.empty() ? 1 : promises.back().Id + 1;
    promises.push_back({id, std::move(rewards), place, LiveGame::Instance().CurrentSceneId()});
    Save();
    Offer(promises.back());
}

void PromisedRewards::Take(int id)
{
    const auto found = std::ranges::find(promises, id, &PromisedReward::Id);
    if (found == promises.end())
        return;
    const auto promise = *found;
    promises.erase(found);
    Save();
    RewardInfoUtil::EarnRewardsWithAnim(promise.Rewards, promise.RewardPlace);
}

void PromisedRewards::OfferAgain() const
{
    for (const auto& promise : promises)
    {
        if (promise.Map == LiveGame::Instance().CurrentSceneId() ||
            std::ranges::none_of(promise.Rewards, BelongsToAMap))
            Offer(promise);
    }
}

void PromisedRewards::Save() const
{
    CommonDataHandle::Instance().PromisedRewards.SetJson(promises);
}

} // namespace game
