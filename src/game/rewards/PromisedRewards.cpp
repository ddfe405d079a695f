/*
 * Keeps the list of won rewards and writes it to the common save after each change to it.
 * Promise() stores through Keep() and opens the window; Take() finds the entry by its id and pays
 * it out. Multiply() changes the stored amounts, so a restart offers the raised ones.
 */
#include "game/rewards/PromisedRewards.h"

#include <algorithm>
#include <limits>

#include "config/LiveGame.h"
#include "foundation/CurrencyType.h"
#include "foundation/saves/CommonDataHandle.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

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
    WindowControlUtil::ShowWindow(promise.Window, promise);
}

} // namespace

// Set at compile time, so it is ready for whatever uses it as a default during start-up.
constinit const WindowID rewardWindow = WindowID::RewardView;

PromisedRewards::PromisedRewards()
    : promises(CommonDataHandle::Instance().PromisedRewards.GetJson<std::vector<PromisedReward>>())
{
    // Windows are saved by their numbers. One that hands over nothing was another one in an older version.
    for (auto& promise : promises)
    {
        if (promise.Window != WindowID::OrderRewardView && promise.Window != WindowID::RankRewardView)
            promise.Window = rewardWindow;
    }
}

void PromisedRewards::Promise(std::vector<RewardModel> rewards, RewardPlace place, WindowID window, int rank)
{
    Offer(Keep(std::move(rewards), place, window, rank));
}

PromisedReward PromisedRewards::Keep(std::vector<RewardModel> rewards, RewardPlace place, WindowID window, int rank)
{
    // Ids run from 1 to the highest int: 5 is followed by 6, and the highest by 1, without an
    // overflow.
    lastId = lastId % std::numeric_limits<int>::max() + 1; // a damaged save may hold the highest of all
    std::ranges::for_each(rewards, RewardInfoUtil::Settle);
    promises.push_back({lastId, std::move(rewards), place, LiveGame::Instance().CurrentSceneId(), window, rank});
    Save();
    return promises.back();
}

void PromisedRewards::Take(int id)
{
    Take(id, std::numeric_limits<std::size_t>::max());
}

void PromisedRewards::Take(int id, std::size_t most)
{
    const auto found = std::ranges::find(promises, id, &PromisedReward::Id);
    // An id already taken is not found, so a second tap pays nothing.
    if (found == promises.end())
        return;
    auto& left = found->Rewards;
    const auto place = found->RewardPlace;
    const auto end = left.begin() + static_cast<std::ptrdiff_t>(std::min(most, left.size()));
    // Copied, like the place, because erasing below makes the originals unusable. The list is
    // saved without them before they are paid, so that an interruption can't pay them twice.
    const std::vector taken(left.begin(), end);
    left.erase(left.begin(), end);
    if (left.empty())
        promises.erase(found);
    Save();
    RewardInfoUtil::EarnRewardsWithAnim(taken, place);
}

void PromisedRewards::Multiply(int id, int times)
{
    const auto found = std::ranges::find(promises, id, &PromisedReward::Id);
    // The common window also marks what has been multiplied, which is why a second call does
    // nothing.
    if (found == promises.end() || found->Window == WindowID::RewardView)
        return;
    for (auto& reward : found->Rewards)
    {
        reward.Num *= times;
        if (reward.Number)
            reward.Number->Times(times);
    }
    found->Window = WindowID::RewardView;
    Save();
    Offer(*found);
}

void PromisedRewards::OfferAgain() const
{
    for (const auto& promise : promises)
    {
        // A promise with both cash and diamonds waits as a whole for its map.
        if (promise.Map == LiveGame::Instance().CurrentSceneId() ||
            std::ranges::none_of(promise.Rewards, BelongsToAMap))
            Offer(promise);
    }
}

void PromisedRewards::ForgetEventMoney()
{
    for (auto promise = promises.begin(); promise != promises.end();)
    {
        const bool hasHeldMoney = IsEventSceneId(promise->Map) && std::erase_if(promise->Rewards, BelongsToAMap) > 0;
        // Goes only if taking out the money has emptied it; with diamonds left it stays. erase()
        // already returns the next one, so only the other case steps on.
        promise = hasHeldMoney && promise->Rewards.empty() ? promises.erase(promise) : promise + 1;
        if (hasHeldMoney)
            Save();
    }
}

void PromisedRewards::Save() const
{
    CommonDataHandle::Instance().PromisedRewards.SetJson(promises);
}

} // namespace game
