// The customers of one building as plain numbers: groups enter the hall, the car takes them up floor by floor, each
// floor's cashier serves one after the other.
#pragma once

#include <vector>

namespace tables
{

class People
{
public:
    struct Hall
    {
        double interval;
        int group;
        int room;
    };
    struct Elevator
    {
        double loadingSpeed;
        double moveTime;
        int room;
    };
    struct Floor
    {
        double payTime;
        int room;
        int waiting = 0;
        double paying = 0; // seconds into the present customer
        int served = 0;    // since the caller last looked
        double busy = 1;   // share of the last minute or so in which somebody paid
    };

    Hall hall{};
    Elevator elevator{};
    std::vector<Floor> floors;

    void Advance(double seconds);

    bool HallIsShort() const { return leftWithRoom; } // the car had to leave half empty

private:
    void EnterHall(double seconds);
    void RunCar(double seconds);
    void EndStep();
    void StartLoading();
    void GoTo(int floor);
    void Arrive();

    double sinceGroup = 0;
    int queue = 0;

    enum class Car
    {
        Loading,
        Moving,
        Unloading
    };
    Car car = Car::Loading;
    int aboard = 0;
    int batch = 0;
    int at = 0; // floor, or the one that it moves to
    bool up = true;
    double left = 0; // seconds of the present step
    bool leftWithRoom = false;
};

} // namespace tables
