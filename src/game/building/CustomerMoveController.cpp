#include "game/building/CustomerMoveController.h"

#include <algorithm>
#include <utility>

#include "foundation/ThreadDispatcher.h"
#include "game/building/CustomerManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/SingletonManager.h"
#include "ui/MessageManager.h"

namespace game
{

namespace
{

int CustomersAt(BusinessType place)
{
    return SingletonManager::Instance().CustomerManager().CurCustomerNum(place);
}

int FiguresFor(int customers, int customersPerFigure)
{
    return (std::max(customers, 0) + customersPerFigure - 1) / customersPerFigure;
}

int HallFiguresFor(int customers)
{
    return FiguresFor(customers, SingletonManager::Instance().HallManager().CustomersPerFigure());
}

int ElevatorFiguresFor(int customers)
{
    return FiguresFor(customers, SingletonManager::Instance().ElevatorManager().CustomersPerFigure());
}

} // namespace

engine::Ref<CustomerFigure> CustomerMoveController::Queue::PopFront()
{
    const auto first = figures.front();
    figures.erase(figures.begin());
    return first;
}

void CustomerMoveController::InitHallCustomer()
{
    FillHall(CustomersAt(BusinessType::Hall), &CustomerFigure::LineUpHall);
}

void CustomerMoveController::InitElCustomer()
{
    FillElevator(CustomersAt(BusinessType::Elevator));
}

void CustomerMoveController::FillHall(int customers, void (CustomerFigure::*enter)(int))
{
    const int target = hall.anchor ? std::min(HallFiguresFor(customers), MAX_CUS_IN_HALL) : 0;
    while (hall.Size() < target)
    {
        auto& figure = GetNewCustomerItem<CustomerFigure>(*hall.anchor);
        hall.figures.emplace_back(figure);
        (figure.*enter)(hall.Size());
    }
}

// As many as the customers in the car need, however many came in or went out.
void CustomerMoveController::FillElevator(int customers)
{
    const int target = elevator.anchor ? std::min(ElevatorFiguresFor(customers), MAX_CUS_IN_ELEVATOR) : 0;
    for (; elevator.Size() > target; elevator.figures.pop_back())
        elevator.figures.back()->LeaveEl();
    while (elevator.Size() < target)
    {
        auto& figure = GetNewCustomerItem<CustomerFigure>(*elevator.anchor);
        elevator.figures.emplace_back(figure);
        figure.LineUpEl(elevator.Size());
    }
}

void CustomerMoveController::CustomerEnterInHall(int number)
{
    FillHall(CustomersAt(BusinessType::Hall) - boarding + number, &CustomerFigure::EnterHall);
}

void CustomerMoveController::CustomerEnterElevator(int number, float seconds)
{
    boarding = number;
    if (!elevator.anchor)
        return;
    for (int left = std::min(HallFiguresFor(number), hall.Size()); left > 0; --left)
    {
        const auto& figure = elevator.figures.emplace_back(hall.PopFront());
        figure->Host().SetParent(*elevator.anchor, true);
        figure->EnterEl(elevator.Size(), seconds);
    }
    for (int place = 1; const auto& figure : hall.figures)
        figure->HallMoveToEl(place++);
    CustomerEnterInHall(0);
}

void CustomerMoveController::CustomerInElevator()
{
    boarding = 0;
    FillElevator(CustomersAt(BusinessType::Elevator));
}

void CustomerMoveController::CustomerLeaveElevator(int number, float seconds)
{
    for (int left = std::min(ElevatorFiguresFor(number), elevator.Size()), place = 1; left > 0; --left)
    {
        const auto figure = elevator.PopFront();
        figure->ElUnLoad(place++, seconds);
        arriving.emplace_back(figure->Host());
    }
    for (int place = 1; const auto& figure : elevator.figures)
        figure->RefreshEl(place++);
    FillElevator(CustomersAt(BusinessType::Elevator) - number);
}

void CustomerMoveController::CustomerEnterBusiness(BusinessType business)
{
    const auto people = std::exchange(arriving, {});
    MessageManager::Instance().SendMessage(MessageName::ElCustomerEnterBi, business, people);
    for (const auto& figure : people)
    {
        if (elevator.anchor && figure && figure->Parent() == elevator.anchor.Get()) // the floor is not there yet
            RecycleCusItem(*figure);
    }
}

void CustomerMoveController::RecycleAllCusItem()
{
    CustomerThreadDispatcher::Instance().StopAllRoutines();
    const bool hasBuilding = hall.anchor || elevator.anchor;
    // Without places for them, what is left of the old building can bring no new figures.
    hall = {};
    elevator = {};
    boarding = 0;
    arriving.clear();
    looks = {};
    if (!hasBuilding)
        return;
    PoolManager::Instance().RecycleAll(PoolType::CustomerItem);
    PoolManager::Instance().RecycleAll(PoolType::BottomCustomerItem);
}

} // namespace game
