/*
 * Runs the car as a small state machine in which Update either moves it or goes on with a
 * transfer. Reaching a floor leads through HandleFloor to BeginTransfer, which fixes the size of
 * the batch and starts its clock. When its time is up, Load or Unload changes the counts and
 * begins the next step. The figures are told before the counts change and again afterwards.
 */
#include "game/building/ElevatorCar.h"

#include <algorithm>
#include <cmath>

#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/CustomerMoveController.h"
#include "game/building/ElevatorManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"

namespace game
{

namespace
{

constexpr float nearEnough = 3;

constexpr auto hall = BusinessType::Hall;
constexpr auto car = BusinessType::Elevator;

CustomerManager& Customers()
{
    return Managers().CustomerManager();
}

int CapacityOf(BusinessType place)
{
    return Managers().Place(place).Capacity();
}

bool IsFull(BusinessType place)
{
    return Customers().IsFull(place, CapacityOf(place));
}

} // namespace

ElevatorCar::ElevatorCar(double now)
    : moveState(controller.ElMoveSaveModel()),
      height(static_cast<float>(moveState.StartPosY)),
      targetHeight(static_cast<float>(moveState.EndPosY))
{
    HandleFloor(static_cast<int>(height / ElevatorController::ONE_FLOOR_POS_Y), now);
}

void ElevatorCar::Update(double now, float seconds)
{
    const auto& guides = GuideManager::Instance();
    if (guides.InGuidingPause() || guides.FirstGuestsWait())
    {
        // Moving the start along with the clock keeps the elapsed time as it was, so a pause uses
        // up none of the transfer.
        stepStartTime += seconds; // nobody boards or leaves meanwhile
        return;
    }
    if (moveState.ElState == ElevatorState::Moving)
        MoveCar(now, seconds);
    else
        ContinueTransfer(now);
}

void ElevatorCar::MoveCar(double now, float seconds)
{
    const float step = ElevatorController::ONE_FLOOR_POS_Y / Managers().ElevatorManager().OneFloorMoveTime() * seconds;
    const float left = targetHeight - height;
    height += std::clamp(left, -step, step);
    // left was measured before this step: with 10 left and a step of 8, 2 remain and the car has
    // arrived.
    if (std::abs(left) - step <= nearEnough)
        ArriveAtFloor(now);
}

// Up to the highest open business, and down again.
void ElevatorCar::ArriveAtFloor(double now)
{
    // The target is an exact multiple of the floor height, while height may fall short: 818 / 410
    // would be cut to floor 1 instead of 2.
    const float reached = targetHeight;
    const int floor = static_cast<int>(reached / ElevatorController::ONE_FLOOR_POS_Y);
    HandleFloor(floor, now);
    const int highest = Managers().BiDataManager().MaxUnlockBiId();
    // IsUp still reads the leg just ridden, so the heights are overwritten only below. With 3 as
    // the highest, a car going up turns at 3 towards 2; one coming down turns at 0 towards 1.
    const bool goesUp = moveState.IsUp() ? floor < highest : floor < 1;
    targetHeight = static_cast<float>(floor + (goesUp ? 1 : -1)) * ElevatorController::ONE_FLOOR_POS_Y;
    moveState.StartPosY = reached;
    moveState.EndPosY = targetHeight;
    controller.SetElMoveSaveModel(moveState);
}

void ElevatorCar::HandleFloor(int floor, double now)
{
    if (floor > 0)
    {
        business = static_cast<BusinessType>(floor);
        return BeginTransfer(ElevatorState::Unloading, now);
    }
    // With nobody in the hall or the car it stays in Loading; a batch of 0 takes no time, so each
    // transfer update decides here again.
    const bool leaves = IsFull(car) || (Customers().IsEmpty(hall) && Customers().IsNotEmpty(car));
    BeginTransfer(leaves ? ElevatorState::Moving : ElevatorState::Loading, now);
}

void ElevatorCar::BeginTransfer(ElevatorState state, double now)
{
    moveState.ElState = state;
    stepStartTime = now;
    walkersSent = false;
    // Needs the new state and, for unloading, the business set before. The size then holds for the
    // whole step, even if more people come meanwhile.
    batchSize = BatchSize();
    progress = 0;
}

int ElevatorCar::BatchSize() const
{
    const auto move = [](BusinessType from, BusinessType to)
    {
        return std::min(Customers().CurCustomerNum(from), std::max(CapacityOf(to) - Customers().CurCustomerNum(to), 0));
    };
    switch (moveState.ElState)
    {
    case ElevatorState::Loading:
        return move(hall, car);
    case ElevatorState::Unloading:
        return move(car, business);
    default:
        return 0;
    }
}

void ElevatorCar::ContinueTransfer(double now)
{
    const auto elapsed = static_cast<float>(now - stepStartTime);
    // A batch of 6 at 2 a second takes 3 seconds. An empty one takes none, and skips the division
    // and the walkers.
    const float duration = static_cast<float>(batchSize) / Managers().ElevatorManager().LoadingSpeed();
    if (duration > 0)
    {
        progress = elapsed / duration;
        // Stands before the check of the time, so that even a step that ends in this update sends
        // its figures before the counts change.
        SendWalkers(duration - elapsed);
    }
    if (elapsed < duration)
        return;
    if (moveState.ElState == ElevatorState::Loading)
        Load(now);
    else
        Unload(now);
}

// Those who board or leave set off early enough to be there when they count.
void ElevatorCar::SendWalkers(float secondsLeft)
{
    auto& figures = CustomerMoveController::Instance();
    const bool board = moveState.ElState == ElevatorState::Loading;
    if (walkersSent || secondsLeft > (board ? figures.ENTER_ELEVATOR_TIME : figures.LEAVE_ELEVATOR_TIME))
        return;
    walkersSent = true;
    if (board)
        figures.CustomerEnterElevator(batchSize, secondsLeft);
    else
        figures.CustomerLeaveElevator(business, batchSize, secondsLeft);
}

void ElevatorCar::Load(double now)
{
    if (batchSize > 0)
    {
        Customers().MinusCustomer(hall, batchSize);
        Customers().AddBiCustomer(car, batchSize, CapacityOf(car));
        // Comes after the counts, since the hall is filled up again with figures according to
        // them.
        CustomerMoveController::Instance().CustomerInElevator();
        GuideEventListener::Instance().SendTrigger(GuideTrigger::CustomerEnterElevator);
    }
    HandleFloor(0, now);
}

void ElevatorCar::Unload(double now)
{
    if (batchSize > 0)
    {
        Customers().MinusCustomer(car, batchSize);
        Customers().AddBiCustomer(business, batchSize, CapacityOf(business));
        GuideEventListener::Instance().SendTrigger(GuideTrigger::CustomerInPaying);
        CustomerMoveController::Instance().CustomerEnterBusiness(business);
    }
    if (Customers().IsEmpty(car))
        targetHeight = 0; // without a stop
    // Customers may have left the business during the step; if that made room and somebody still
    // rides, another batch gets out.
    const bool leaves = Customers().IsEmpty(car) || IsFull(business);
    BeginTransfer(leaves ? ElevatorState::Moving : ElevatorState::Unloading, now);
}

} // namespace game
