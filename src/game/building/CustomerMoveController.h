// Shows the customers in the hall and in the elevator as a few figures, each for several of them. Whoever boards walks
// into the car, rides in it and walks out to the business. The hall and the car say when customers are about to move;
// their numbers are CustomerManager's. Without a building on the screen there are no figures, and nothing else changes.
#pragma once

#include <array>
#include <functional>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "foundation/content/PoolManager.h"
#include "foundation/Singleton.h"
#include "foundation/towns/BusinessType.h"
#include "game/building/CustomerFigure.h"
#include "game/building/CustomerLooks.h"

namespace game
{

class CustomerMoveController : public Singleton<CustomerMoveController>
{
public:
    // Seconds that figures need before their customers count as arrived.
    static constexpr float ENTER_HALL_TIME = 1, ENTER_ELEVATOR_TIME = 2, LEAVE_ELEVATOR_TIME = 0.8f;
    static constexpr int MAX_CUS_IN_HALL = 4;

    // The nodes that hold the figures; then the figures of those who are there already.
    void SetHallTransform(engine::Node& node) { hall = {node, {}}; }
    void SetElevatorTransform(engine::Node& node) { elevator = {node, {}}; }
    // Asked for the looks of those on a floor: nobody gets out of the car beside a twin.
    using HasLook = std::function<bool(const std::string& look)>;
    void SetFloorPeople(BusinessType business, HasLook people) { floors[business] = std::move(people); }
    void InitHallCustomer();
    void InitElCustomer();

    // Before the numbers change. The car stands still for so many seconds.
    void CustomerEnterInHall(int number);
    void CustomerEnterElevator(int number, float seconds);
    void CustomerLeaveElevator(BusinessType business, int number, float seconds);
    // After they have changed.
    void CustomerInElevator();
    void CustomerEnterBusiness(BusinessType business);

    int GetElevatorMaxShowCus() const;
    // The look of somebody new in the hall, in the car or on the street; and that of somebody on a floor.
    const std::string& RandomCustomerId();
    const std::string& RandomPasserId();
    const std::string& RandomGuestId(BusinessType business);

    // Figures from the pool; the caller knows their class.
    template <class Figure> Figure& GetNewCustomerItem(engine::Node& parent) const
    {
        auto& figure = *PoolManager::Instance().Spawn<Figure>(PoolType::CustomerItem, parent);
        figure.ResetData();
        return figure;
    }
    void RecycleCusItem(engine::Node& figure) const { PoolManager::Instance().Recycle(PoolType::CustomerItem, figure); }

    // Clears away all people of the building and of the street, when the player leaves the map.
    void RecycleAllCusItem();

private:
    struct Queue
    {
        using Figures = std::vector<engine::Ref<CustomerFigure>>;

        engine::Ref<engine::Node> anchor;
        Figures figures; // who leaves first stands first

        int Size() const { return static_cast<int>(figures.size()); }
        engine::Ref<CustomerFigure> Take(Figures::iterator next);
    };

    void FillHall(int customers, void (CustomerFigure::*enter)(int));
    int MostRiders() const;
    int Boarders(int number) const;
    bool IsInside(const std::string& look) const;
    bool IsOnEveryFloor(const std::string& look) const;
    int Passed(const std::string& look) const; // how lately somebody did who has it; 0: not for long
    bool IsOnFloor(BusinessType business, const std::string& look) const;
    bool IsArriving(const std::string& look) const;

    Queue hall;
    Queue elevator;
    std::map<BusinessType, HasLook> floors;
    int boarding = 0;                                // customers on their way into the car, whom the hall still counts
    std::vector<engine::Ref<engine::Node>> arriving; // who has stepped out of the car
    CustomerLooks looks;
    std::array<std::string, 12> passers; // on the street, the latest first
};

} // namespace game
