// The elevator's car. It takes customers from the hall up floor by floor, lets out as many as there is room for, turns
// round above and comes back for more; when it is empty it comes down at once. The counts move with it; the figures
// that board and leave are CustomerMoveController's, who is told when.
#pragma once

#include "foundation/towns/BusinessType.h"
#include "game/building/ElevatorController.h"

namespace game
{

class ElevatorCar
{
public:
    // What the car did when it last reached a floor begins anew, with those who are there now.
    explicit ElevatorCar(double now);

    void Update(double now, float seconds); // since the last one

    float Height() const { return height; }
    float Progress() const { return progress; } // of those who board or leave; 0 while nobody does

private:
    void MoveCar(double now, float seconds);
    void ArriveAtFloor(double now);
    void HandleFloor(int floor, double now);
    void BeginTransfer(ElevatorState state, double now);
    void ContinueTransfer(double now);
    void SendWalkers(float secondsLeft);
    void Load(double now);
    void Unload(double now);
    int BatchSize() const;

    ElevatorController controller;
    ElevatorMoveSaveModel moveState;
    BusinessType business{}; // of the floor where the car was last; none before the first
    float height;
    float targetHeight;
    double stepStartTime = 0; // of what goes on at a floor
    int batchSize = 0;        // customers who board or leave meanwhile
    float progress = 0;
    bool walkersSent = false;
};

} // namespace game
