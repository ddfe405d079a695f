// The customers whom one sees on a business floor: a short queue, one or two who eat, and the regulars at the table,
// who belong to the room. The others only show the customers that CustomerManager counts, and each stands for several
// of them; a group eats for as long as the cashier needs for theirs.
#pragma once

#include <array>
#include <deque>

#include "scene/CustomerItem.h"

namespace game
{

class BusinessCustomerContent final : public ItemBase
{
public:
    void InitItem(int business);
    void UpdateData();       // the business has a new level
    void UpdateEatingTime(); // customers pay faster, or slower
    void CustomerNone();     // nobody is left: all leave

private:
    void OnItemInit() override;
    void OnItemUpdate() override;

    using Figures = std::deque<engine::Ref<CustomerItem>>;
    using People = std::vector<engine::Ref<engine::Node>>;

    void TakeIn(const People& people); // out of the elevator
    int MissingInQueue(int goingOn = 0) const;
    void FillWaitingQueue();
    void AddWaitingCustomers(int count);
    bool IsHere(const std::string& look) const;
    void StartEatingGroup();
    int CustomerNumber() const;
    float GetPayTime() const;
    static void SendAway(Figures& figures);

    void SeatRegulars();

    engine::Ref<engine::Node> _CusParTrans;
    std::vector<engine::Ref<engine::Figure>> _Regulars; // the second one where couples sit later
    FIELDS(_CusParTrans, _Regulars)

    int biType = 0;
    int biLevel = 0;
    int customersPerFigure = 1;
    std::array<std::string, 2> regularLooks;
    Figures waitingCustomers; // who is next stands first
    Figures eatingCustomers;

    bool inEating = false;
    float perEatingTime = 0;
    double eatStartTime = 0;
    double lastEatTickTime = 0;
    int groupSize = 0;      // customers whom the group stands for
    int groupRemaining = 0; // those of them who have not paid yet
};

} // namespace game
