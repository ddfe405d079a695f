/*
 * Holds granted currency back while the window shows its flight, then books it on the accounts of
 * the map where it was granted.
 */
#include "game/money/CurrencyGrants.h"

#include "engine/core/World.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

void CurrencyGrants::Grant(std::vector<CurrencyRewardModel> rewards, bool isTrashFoodCoins)
{
    // The flight takes a copy, because the window gets the original by move below. Granted at
    // 10.0, it is due at 11.3.
    flights.emplace(engine::Now() + flightTime, Flight{rewards, Managers().CurrencyManager()});
    WindowControlUtil::ShowWindow(WindowID::CurrencyAnimView,
                                  CurrencyAnimViewData{std::move(rewards), isTrashFoodCoins});
}

void CurrencyGrants::BookArrived()
{
    // The flights are sorted by arrival, so the first one not yet due ends the loop.
    while (!flights.empty() && flights.begin()->first <= engine::Now())
        BookNext();
}

void CurrencyGrants::BookAll()
{
    while (!flights.empty())
        BookNext();
}

void CurrencyGrants::BookNext()
{
    // Copied and erased before it is booked, so that a BookAll set off by the booking cannot count
    // it twice.
    const auto flight = flights.begin()->second;
    flights.erase(flights.begin());
    Book(flight.rewards, flight.accounts);
}

void CurrencyGrants::Book(const std::vector<CurrencyRewardModel>& rewards, CurrencyManager& accounts)
{
    for (const auto& reward : rewards)
    {
        if (reward.CurrencyType == CurrencyType::Diamond)
            accounts.DiamondChange(reward.RewardNum, true, DiamondPlace::Reward);
        else
            accounts.CurrencyChange(reward.CurrencyType, reward.RewardNumber, true);
    }
}

} // namespace game
