/*
 * Moves people through the building in slices of the caller's time. Advance fills the hall, runs
 * the car and then lets the cashiers work, so whoever is unloaded in a call can start paying in
 * the same one. The car steps through Loading, Moving and Unloading, with `left` counting down the
 * present step. There must be at least one floor, as a loaded car always goes to floor 1 first.
 */
#include "People.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>

namespace tables
{

void People::Advance(double seconds)
{
    EnterHall(seconds);
    RunCar(seconds);
    // After 60 idle seconds busy keeps about 0.37 of its value, however many calls those seconds
    // are cut into.
    const double memory = std::exp(-seconds / 60);
    for (auto& floor : floors)
    {
        const bool busy = floor.waiting > 0;
        floor.busy = floor.busy * memory + (busy ? 1 - memory : 0);
        floor.paying = busy ? floor.paying + seconds : 0;
        if (floor.paying < floor.payTime)
            continue;
        floor.paying -= floor.payTime;
        --floor.waiting;
        ++floor.served;
    }
}

void People::EnterHall(double seconds)
{
    sinceGroup += seconds;
    if (sinceGroup < hall.interval || queue >= hall.room)
        return;
    // The timer runs on while the hall is full, so the next group comes in the first call that
    // finds room.
    queue = std::min(queue + hall.group, hall.room);
    sinceGroup = 0;
}

void People::RunCar(double seconds)
{
    if (car == Car::Loading && batch == 0)
        StartLoading();
    if (car == Car::Loading && batch == 0)
        return;
    // One call may finish several steps. An empty batch in Loading means waiting for customers and
    // has to end the loop.
    for (left -= seconds; left <= 0 && !(car == Car::Loading && batch == 0);)
        EndStep();
}

void People::EndStep()
{
    if (car == Car::Moving)
        return Arrive();
    if (car == Car::Loading)
    {
        queue -= batch;
        aboard += batch;
        StartLoading();
        if (batch > 0)
            return;
        leftWithRoom = aboard < elevator.room;
        up = true;
        return GoTo(1);
    }
    floors[static_cast<std::size_t>(at - 1)].waiting += batch;
    aboard -= batch;
    if (aboard == 0)
        return GoTo(0);
    if (at >= static_cast<int>(floors.size()))
        up = false;
    GoTo(up ? at + 1 : at - 1);
}

void People::StartLoading()
{
    batch = std::min(queue, elevator.room - aboard);
    left = batch / elevator.loadingSpeed;
}

void People::GoTo(int floor)
{
    left += std::abs(floor - at) * elevator.moveTime;
    at = floor;
    car = Car::Moving;
}

void People::Arrive()
{
    if (at > 0)
    {
        const auto& floor = floors[static_cast<std::size_t>(at - 1)];
        // A full floor takes nobody, and the car goes on at once with everyone still aboard.
        batch = std::clamp(floor.room - floor.waiting, 0, aboard);
        left += batch / elevator.loadingSpeed;
        car = Car::Unloading;
        return;
    }
    if (aboard > 0 && (queue == 0 || aboard >= elevator.room))
    {
        up = true;
        return GoTo(1);
    }
    car = Car::Loading;
    StartLoading();
}

} // namespace tables
