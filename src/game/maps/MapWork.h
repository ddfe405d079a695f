// The map in play at work: customers arrive, ride up and pay, and the kitchen earns. Whoever lets time pass calls Pass,
// frame by frame: the game's driver, the simulated players and tests. Pictures ask here what they show, and nothing
// depends on them.
#pragma once

#include <optional>
#include <vector>

#include "foundation/Singleton.h"
#include "game/building/Cashier.h"
#include "game/building/ElevatorCar.h"
#include "game/building/HallEntrance.h"
#include "game/kitchen/KitchenWork.h"

namespace game
{

class MapWork : public Singleton<MapWork>
{
public:
    void Begin(float now); // when a map is entered, with those who are there
    void Pass(float now, float seconds);

    const ElevatorCar& Car() const { return round->car; }
    const Cashier& CashierOf(int business) const { return FloorOf(business).cashier; }
    const KitchenWork& Kitchen() const { return *round->kitchen; } // not on event maps

    // Of the last minute, from 0 to 1.
    double BusyShare(int business) const { return FloorOf(business).busy; }
    double FullHallShare() const { return round->fullHall; }

private:
    struct Floor
    {
        Cashier cashier;
        double busy = 1; // a new one is expected to be
    };
    struct Round
    {
        explicit Round(float now) : entrance(now), car(now) {}

        HallEntrance entrance;
        ElevatorCar car;
        std::vector<Floor> floors;
        std::optional<KitchenWork> kitchen;
        double fullHall = 0;
    };

    const Floor& FloorOf(int business) const { return round->floors.at(static_cast<std::size_t>(business - 1)); }
    void Serve(float now, double weight);

    std::optional<Round> round;
};

} // namespace game
