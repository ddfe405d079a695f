#include "game/building/CustomerMoveController.h"

#include <algorithm>
#include <utility>

#include "foundation/ThreadDispatcher.h"
#include "game/building/CustomerManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/SingletonManager.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

int CustomersAt(BusinessType place)
{
    return Managers().CustomerManager().CurCustomerNum(place);
}

int FiguresFor(int customers, int customersPerFigure)
{
    return (std::max(customers, 0) + customersPerFigure - 1) / customersPerFigure;
}

int HallFiguresFor(int customers)
{
    return FiguresFor(customers, Managers().HallManager().CustomersPerFigure());
}

// The fewest who make the car look as full as it is.
int RidersFor(int customers)
{
    constexpr int fullCar = 3;
    return FiguresFor(customers, FiguresFor(Managers().ElevatorManager().Capacity(), fullCar));
}

} // namespace

engine::Ref<CustomerFigure> CustomerMoveController::Queue::Take(Figures::iterator next)
{
    const auto figure = *next;
    figures.erase(next);
    return figure;
}

int CustomerMoveController::GetElevatorMaxShowCus() const
{
    const int level = Managers().ElevatorManager().Level();
    return level < 100 ? 3 : level < 200 ? 6 : 9;
}

void CustomerMoveController::InitHallCustomer()
{
    FillHall(CustomersAt(BusinessType::Hall), &CustomerFigure::LineUpHall);
}

void CustomerMoveController::InitElCustomer()
{
    const int perFigure = Managers().ElevatorManager().CustomersPerFigure();
    const int riders = std::min(FiguresFor(CustomersAt(BusinessType::Elevator), perFigure), GetElevatorMaxShowCus());
    while (elevator.Size() < riders)
    {
        auto& figure = GetNewCustomerItem<CustomerFigure>(*elevator.anchor);
        elevator.figures.emplace_back(figure);
        figure.LineUpEl(elevator.Size());
    }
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

void CustomerMoveController::CustomerEnterInHall(int number)
{
    FillHall(CustomersAt(BusinessType::Hall) - boarding + number, &CustomerFigure::EnterHall);
}

int CustomerMoveController::MostRiders() const
{
    return std::max(GetElevatorMaxShowCus(), MAX_CUS_IN_HALL);
}

// One at least, and as many as the car has room for; but nobody stays in the hall for whom there is no customer.
int CustomerMoveController::Boarders(int number) const
{
    const int room = MostRiders() - elevator.Size();
    const int others = hall.Size() - HallFiguresFor(CustomersAt(BusinessType::Hall) - number);
    return std::min({std::max({1, room, others}), HallFiguresFor(number), hall.Size()});
}

void CustomerMoveController::CustomerEnterElevator(int number, float seconds)
{
    boarding = number;
    if (!elevator.anchor)
        return;
    for (int left = Boarders(number); left > 0; --left)
    {
        const auto& figure = elevator.figures.emplace_back(hall.Take(hall.figures.begin()));
        figure->Host().SetParent(*elevator.anchor, true);
        figure->EnterEl(elevator.Size(), seconds);
    }
    for (int place = 1; const auto& figure : hall.figures)
        figure->HallMoveToEl(place++);
}

void CustomerMoveController::CustomerInElevator()
{
    boarding = 0;
    CustomerEnterInHall(0); // not before, or both would crowd before the car
}

void CustomerMoveController::CustomerLeaveElevator(BusinessType business, int number, float seconds)
{
    // Their share of those who are seen, while enough stay to show how many ride on.
    const int riding = CustomersAt(BusinessType::Elevator);
    const int share = FiguresFor(elevator.Size() * number, riding);
    const int leaving =
        std::min(std::max(share, elevator.Size() - MostRiders()), elevator.Size() - RidersFor(riding - number));
    // Whoever has a twin on the floor rides on, but for the last ones.
    const auto getsOut = [&](const auto& figure) { return number == riding || !IsOnFloor(business, figure->Look()); };
    for (int place = 1; place <= leaving; ++place)
    {
        const auto next = std::ranges::find_if(elevator.figures, getsOut);
        if (next == elevator.figures.end())
            break;
        const auto figure = elevator.Take(next);
        figure->ElUnLoad(place, seconds);
        arriving.emplace_back(figure->Host());
    }
    for (int place = 1; const auto& figure : elevator.figures)
        figure->RefreshEl(place++);
}

void CustomerMoveController::CustomerEnterBusiness(BusinessType business)
{
    const auto people = std::exchange(arriving, {});
    if (!elevator.anchor) // the building is not seen, and what is left of an old one takes in nobody
        return;
    MessageManager::Instance().SendMessage(MessageName::ElCustomerEnterBi, business, people);
    for (const auto& figure : people)
    {
        if (figure && figure->Parent() == elevator.anchor.Get()) // the floor is not there yet
            RecycleCusItem(*figure);
    }
}

const std::string& CustomerMoveController::RandomCustomerId()
{
    return looks.Next(
        [this](const std::string& look)
        {
            constexpr int inside = 13; // worse than somebody who has just passed
            return (IsInside(look) || IsOnEveryFloor(look) ? inside : 0) + Passed(look);
        });
}

const std::string& CustomerMoveController::RandomGuestId(BusinessType business)
{
    return looks.Next(
        [&](const std::string& look)
        {
            if (IsOnFloor(business, look) || IsArriving(look))
                return 2;
            return IsInside(look) ? 1 : 0; // and may come up
        });
}

// In the hall, in the car or just out of it.
bool CustomerMoveController::IsInside(const std::string& look) const
{
    const auto isTwin = [&look](const auto& figure) { return figure && figure->Look() == look; };
    return std::ranges::any_of(hall.figures, isTwin) || std::ranges::any_of(elevator.figures, isTwin) ||
           IsArriving(look);
}

// They could get out nowhere.
bool CustomerMoveController::IsOnEveryFloor(const std::string& look) const
{
    return std::ranges::all_of(floors, [&look](const auto& floor)
                               { return !Managers().Place(floor.first).IsOpen() || floor.second(look); });
}

bool CustomerMoveController::IsOnFloor(BusinessType business, const std::string& look) const
{
    const auto floor = floors.find(business);
    return floor != floors.end() && floor->second(look);
}

bool CustomerMoveController::IsArriving(const std::string& look) const
{
    return std::ranges::any_of(arriving, [&look](const auto& node)
                               { return node && node->template Get<CustomerFigure>()->Look() == look; });
}

const std::string& CustomerMoveController::RandomPasserId()
{
    constexpr int inside = 7; // as bad as somebody who passed a while ago
    std::shift_right(passers.begin(), passers.end(), 1);
    passers.front() =
        looks.Next([this](const std::string& look) { return (IsInside(look) ? inside : 0) + Passed(look); });
    return passers.front();
}

int CustomerMoveController::Passed(const std::string& look) const
{
    return static_cast<int>(passers.end() - std::ranges::find(passers, look));
}

void CustomerMoveController::RecycleAllCusItem()
{
    CustomerThreadDispatcher::Instance().StopAllRoutines();
    const bool hasBuilding = hall.anchor || elevator.anchor;
    // Without places for them, what is left of the old building can bring no new figures.
    hall = {};
    elevator = {};
    floors.clear();
    boarding = 0;
    arriving.clear();
    looks = {};
    if (!hasBuilding)
        return;
    PoolManager::Instance().RecycleAll(PoolType::CustomerItem);
    PoolManager::Instance().RecycleAll(PoolType::BottomCustomerItem);
}

} // namespace game
