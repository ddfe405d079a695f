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

int ElevatorFiguresFor(int customers)
{
    return FiguresFor(customers, Managers().ElevatorManager().CustomersPerFigure());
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

// Whoever has boarded stays as long as there are customers for them; others join them only up to the most.
void CustomerMoveController::FillElevator(int customers)
{
    const int needed = elevator.anchor ? ElevatorFiguresFor(customers) : 0;
    const int most = GetElevatorMaxShowCus();
    for (; elevator.Size() > std::min(needed, std::max(most, MAX_CUS_IN_HALL)); elevator.figures.pop_back())
        elevator.figures.back()->LeaveEl();
    while (elevator.Size() < std::min(needed, most))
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
    FillElevator(CustomersAt(BusinessType::Elevator));
    CustomerEnterInHall(0); // not before, or both would crowd before the car
}

void CustomerMoveController::CustomerLeaveElevator(BusinessType business, int number, float seconds)
{
    // Whoever has a twin on the floor rides on or, with the last ones, is lost in the crowd.
    const auto getsOut = [&](const auto& figure) { return !IsOnFloor(business, figure->Look()); };
    // Their share of those who are seen: a full car holds more customers than its figures stand for elsewhere.
    const int riding = CustomersAt(BusinessType::Elevator);
    const int leaving = FiguresFor(elevator.Size() * number, riding);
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
    FillElevator(riding - number);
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
            constexpr int inside = 5; // as bad as somebody who passed a while ago
            const auto isTwin = [&look](const auto& figure) { return figure && figure->Look() == look; };
            const bool isInside = std::ranges::any_of(hall.figures, isTwin) ||
                                  std::ranges::any_of(elevator.figures, isTwin) || IsArriving(look);
            return (isInside ? inside : 0) + static_cast<int>(passers.end() - std::ranges::find(passers, look));
        });
}

const std::string& CustomerMoveController::RandomGuestId(BusinessType business)
{
    return looks.Next([&](const std::string& look) { return IsOnFloor(business, look) || IsArriving(look) ? 1 : 0; });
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
    std::shift_right(passers.begin(), passers.end(), 1);
    return passers.front() = RandomCustomerId();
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
