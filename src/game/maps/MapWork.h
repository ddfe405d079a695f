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
    void Begin(double now); // when a map is entered, with those who are there
    void Pass(double now, float seconds);

    const ElevatorCar& Car() const { return round->car; }
    const Cashier& CashierOf(int business) const { return round->cashiers.at(static_cast<std::size_t>(business - 1)); }
    const KitchenWork& Kitchen() const { return *round->kitchen; } // not on event maps

private:
    struct Round
    {
        explicit Round(double now) : entrance(now), car(now) {}

        HallEntrance entrance;
        ElevatorCar car;
        std::vector<Cashier> cashiers; // of business 1 first
        std::optional<KitchenWork> kitchen;
    };

    void Serve(double now, float seconds);

    std::optional<Round> round;
};

} // namespace game
