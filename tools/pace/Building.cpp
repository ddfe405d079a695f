/*
 * Moves entrance, car and cashiers on by one frame at a time and keeps running averages of how
 * busy they are.
 */
#include "pace/Building.h"

#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/HallManager.h"
#include "game/SingletonManager.h"

namespace game
{

namespace
{

constexpr double memory = 60; // seconds

} // namespace

Building::Building()
{
    Refresh();
}

void Building::Refresh()
{
    const auto open = static_cast<std::size_t>(SingletonManager::Instance().BiDataManager().UnlockedCount());
    // Floors are only ever added, and the one at index 0 is business 1.
    while (floors.size() < open)
        floors.push_back({Cashier(static_cast<BusinessType>(floors.size() + 1))});
    for (auto& floor : floors)
        floor.cashier.RefreshPay();
    car.UpdateSpeeds();
}

void Building::Pass(float seconds)
{
    now += seconds;
    entrance.Update(now);
    car.Update(now, seconds);

    // Each frame pulls the average a little towards 0 or 1. At 30 frames a second the weight is
    // 1/1800, so a cashier who falls idle goes from 1 to about 0.37 within a minute.
    const double weight = seconds / memory;
    for (auto& [cashier, busy] : floors)
    {
        cashier.Serve(now);
        busy += (cashier.IsBusy() - busy) * weight;
    }
    const auto& managers = SingletonManager::Instance();
    const bool isFull = managers.CustomerManager().IsFull(BusinessType::Hall, managers.HallManager().Capacity());
    fullHall += (isFull - fullHall) * weight;
}

} // namespace game
