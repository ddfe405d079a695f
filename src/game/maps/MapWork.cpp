#include "game/maps/MapWork.h"

#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/HallManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"

namespace game
{

namespace
{

constexpr double memory = 60; // seconds

} // namespace

void MapWork::Begin(float now)
{
    auto& managers = Managers();
    round.emplace(now);
    const auto& businesses = managers.BiDataManager();
    for (const int business : businesses.TotalBiIds())
        round->floors.push_back({Cashier(business, businesses, managers.CustomerManager())});
    if (managers.HasKitchen())
        round->kitchen.emplace(now);
}

void MapWork::Pass(float now, float seconds)
{
    round->entrance.Update(now);
    round->car.Update(now, seconds);
    const double weight = seconds / memory;
    Serve(now, weight);
    if (round->kitchen)
        round->kitchen->Pass(now);

    const auto& managers = Managers();
    const bool isFull = managers.CustomerManager().IsFull(BusinessType::Hall, managers.HallManager().Capacity());
    round->fullHall += (isFull - round->fullHall) * weight;
}

void MapWork::Serve(float now, double weight)
{
    const auto& businesses = Managers().BiDataManager();
    const bool isHeld = GuideManager::Instance().InGuidingPause();
    for (int business = 0; auto& [cashier, busy] : round->floors)
    {
        if (!businesses.BiUnlocked(++business))
            continue;
        if (isHeld)
            cashier.Interrupt();
        else
            cashier.Serve(now);
        busy += (cashier.IsBusy() - busy) * weight;
    }
}

} // namespace game
