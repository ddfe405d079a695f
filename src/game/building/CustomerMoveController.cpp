#include "game/building/CustomerMoveController.h"

#include <algorithm>
#include <ranges>

#include "foundation/RandomUtil.h"
#include "foundation/ThreadDispatcher.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/ElevatorManager.h"
#include "game/building/HallManager.h"
#include "game/SingletonManager.h"
#include "ui/MessageManager.h"

namespace game
{

namespace
{

constexpr std::size_t mostFiguresInElevator = 9;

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

// No look where the list ends: the figure chooses one.
std::string LookAt(const std::vector<std::string>& ids, std::size_t index)
{
    return index < ids.size() ? ids[index] : std::string();
}

} // namespace

engine::Ref<CustomerFigure> CustomerMoveController::Queue::PopFront()
{
    const auto first = figures.front();
    figures.erase(figures.begin());
    return first;
}

int CustomerMoveController::GetElevatorMaxShowCus() const
{
    const int level = SingletonManager::Instance().ElevatorManager().Level();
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

void CustomerMoveController::FillElevator(int customers)
{
    const int target = elevator.anchor ? std::min(ElevatorFiguresFor(customers), GetElevatorMaxShowCus()) : 0;
    if (elevator.Size() >= target)
        return;
    for (std::size_t i = 0; elevator.Size() < target; ++i)
    {
        auto& figure = GetNewCustomerItem<CustomerFigure>(*elevator.anchor);
        elevator.figures.emplace_back(figure);
        figure.EnterEl(target, elevator.Size(), LookAt(boardingIds, i));
    }
    boardingIds.clear();
}

void CustomerMoveController::CustomerEnterInHall(int number)
{
    FillHall(CustomersAt(BusinessType::Hall) + number, &CustomerFigure::EnterHall);
}

void CustomerMoveController::CustomerEnterElevator(int number)
{
    for (int boarding = std::min(HallFiguresFor(number), hall.Size()); boarding > 0; --boarding)
    {
        const auto figure = hall.PopFront();
        if (boardingIds.size() < mostFiguresInElevator) // nobody could take over more
            boardingIds.push_back(figure->CustomerId());
        figure->HallUnload();
    }
    for (int place = 1; const auto& figure : hall.figures)
        figure->HallMoveToEl(place++);
    FillElevator(CustomersAt(BusinessType::Elevator) + number);
    FillHall(CustomersAt(BusinessType::Hall) - number, &CustomerFigure::LineUpHall);
}

void CustomerMoveController::CustomerEnterBusiness(BusinessType business, int number)
{
    const int leaving = std::min(ElevatorFiguresFor(number), elevator.Size());
    std::vector<std::string> arrivingIds, stayingIds;
    arrivingIds.reserve(elevator.figures.size());
    stayingIds.reserve(elevator.figures.size());
    for (const auto& figure : elevator.figures)
        (std::ssize(arrivingIds) < leaving ? arrivingIds : stayingIds).push_back(figure->CustomerId());

    // As long as the people who stay need all figures in the car, none leaves: their looks move up instead.
    const int needed = ElevatorFiguresFor(CustomersAt(BusinessType::Elevator));
    for (int left = std::min(leaving, elevator.Size() - needed); left > 0; --left)
        elevator.PopFront()->ElUnLoad();
    for (std::size_t i = 0; i < elevator.figures.size(); ++i)
        elevator.figures[i]->RefreshEl(elevator.Size(), static_cast<int>(i) + 1, LookAt(stayingIds, i));
    MessageManager::Instance().SendMessage(MessageName::ElCustomerEnterBi, business, arrivingIds);
}

const std::string& CustomerMoveController::RandomCustomerId()
{
    const auto& ids = SingletonManager::Instance().BiDataManager().UnlockCustomerIds();
    auto others = ids | std::views::filter([this](const auto& id) { return id != lastCustomerId; });
    const auto count = static_cast<int>(std::ranges::distance(others));
    lastCustomerId =
        count == 0 ? RandomUtil::GetRandomT(ids) : *std::ranges::next(others.begin(), RandomUtil::GetRandom(count));
    return lastCustomerId;
}

void CustomerMoveController::RecycleAllCusItem()
{
    CustomerThreadDispatcher::Instance().StopAllRoutines();
    const bool hasBuilding = hall.anchor || elevator.anchor;
    // Without places for them, what is left of the old building can bring no new figures.
    hall = {};
    elevator = {};
    boardingIds.clear();
    if (!hasBuilding)
        return;
    PoolManager::Instance().RecycleAll(PoolType::CustomerItem);
    PoolManager::Instance().RecycleAll(PoolType::BottomCustomerItem);
}

} // namespace game
