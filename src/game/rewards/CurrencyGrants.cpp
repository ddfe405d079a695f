/*
 * Shows granted money in flight and books it 1.3 seconds later. Grant() queues it, BookArrived()
 * books what is due, and BookAll() books everything without waiting.
 */
#include "game/rewards/CurrencyGrants.h"

#include "engine/core/World.h"
#include "game/currency/CurrencyManager.h"
#include "game/state/SingletonManager.h"
#include "ui/WindowControUtil.h"

namespace game
{

namespace
{

constexpr float flightTime = 1.3f;

float Now()
{
    return engine::World::Instance().Time().Now();
}

} // namespace

void CurrencyGrants::Grant(std::vector<CurrencyRewardModel> rewards, bool isTrashFoodCoins)
{
    const auto data = std::make_shared<CurrencyAnimViewData>();
    data->CurrencyRewardModelList = std::move(rewards);
    data->IsTrashFoodCoins = isTrashFoodCoins;
    // The currency manager is looked up now and not on arrival. As all flights take equally long,
    // the queue stays in order of arrival, and BookArrived() need only look at its front.
    flights.push_back({data, Now() + flightTime, SingletonManager::Instance().CurrencyManager()});
    WindowControUtil::ShowWindow(WindowID::CurrencyAnimView, data);
}

void CurrencyGrants::BookArrived()
{
    while (!flights.empty() && flights.front().arrival <= Now())
        BookNext();
}

void CurrencyGrants::BookAll()
{
    while (!flights.empty())
        BookNext();
}

void CurrencyGrants::BookNext()
{
    // Copied and removed before the accounts change, so that it can't be booked twice.
    const auto flight = flights.front();
    flights.pop_front();
    auto& accounts = flight.accounts;
    for (const auto& reward : flight.data->CurrencyRewardModelList)
    {
        if (reward.CurrencyType == CurrencyType::Diamond)
            accounts.DiamondChange(reward.RewardNum, true, DiamondPlace::Reward);
        else
            accounts.CurrencyChange(reward.CurrencyType, reward.RewardNumber, true);
    }
}

} // namespace game
