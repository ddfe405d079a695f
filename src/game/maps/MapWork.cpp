/*
 * Runs one map's work as a round: Begin builds it from the managers, and each Pass moves the
 * entrance, the elevator car, the cashiers and the kitchen on, then notes how busy they were.
 * Begin must come before Pass and the getters, as they use the round unchecked.
 */
#include "game/maps/MapWork.h"

#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/HallManager.h"
#include "game/building/Workload.h"
#include "game/orders/OrderManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"

namespace game
{

void MapWork::Begin(double now)
{
    auto& managers = Managers();
    // Replaces the former round, so references taken from it end here.
    round.emplace(now);
    const auto& businesses = managers.BiDataManager();
    for (const int business : businesses.TotalBiIds())
        round->cashiers.emplace_back(business, businesses, managers.CustomerManager());
    Workload::Instance().Begin(round->cashiers.size());
    if (managers.HasKitchen())
        round->kitchen.emplace(now);
}

void MapWork::Pass(double now, float seconds)
{
    round->entrance.Update(now);
    round->car.Update(now, seconds);
    Serve(now, seconds);
    const auto& managers = Managers();
    if (round->kitchen)
        round->kitchen->Pass(now, managers.OrderManager().InReturnFoodState());
    Workload::Instance().NoteHall(
        managers.CustomerManager().IsFull(BusinessType::Hall, managers.HallManager().Capacity()), seconds);
}

void MapWork::Serve(double now, float seconds)
{
    const auto& businesses = Managers().BiDataManager();
    const bool isHeld = GuideManager::Instance().InGuidingPause();
    for (int business = 0; auto& cashier : round->cashiers)
    {
        // Counted before the test, so closed businesses keep their number: with 2 closed, the
        // third cashier is still 3.
        if (!businesses.BiUnlocked(++business))
            continue;
        // An interrupted cashier is still noted below.
        if (isHeld)
            cashier.Interrupt();
        else
            cashier.Serve(now);
        Workload::Instance().NoteCashier(business, cashier.IsBusy(), seconds);
    }
}

} // namespace game
