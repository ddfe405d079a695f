// The building of the map in play without its picture: the same customers, car and cashiers as the scene has, and what
// a player sees of them.
#pragma once

#include <deque>

#include "game/building/Cashier.h"
#include "game/building/ElevatorCar.h"
#include "game/building/HallEntrance.h"

namespace game
{

class Building
{
public:
    Building(); // as the map is loaded

    void Pass(float seconds); // one frame
    void Refresh();           // after the player has changed something

    // Of the last minute, from 0 to 1.
    double BusyShare(int business) const { return floors.at(static_cast<std::size_t>(business - 1)).busy; }
    double FullHallShare() const { return fullHall; }

private:
    struct Floor
    {
        Cashier cashier;
        double busy = 1; // a new one is expected to be
    };

    float now = 0;
    HallEntrance entrance{now};
    ElevatorCar car{now};
    std::deque<Floor> floors;
    double fullHall = 0;
};

} // namespace game
