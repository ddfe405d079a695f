/*
 * Keeps the figures on one floor in step with a customer count held elsewhere, one figure for each
 * customersPerFigure of them. Figures join the queue from the elevator message or are made new to
 * fill it; the front of the queue moves to the seats as a group, and when the group's time is up
 * it leaves and the next one starts. MissingInQueue decides how many more should wait, and it
 * leaves out the customers the eating group still stands for. InitItem sets the business and its
 * level, on which the counts, looks and pay times depend.
 */
#include "scene/BusinessCustomerContent.h"

#include <algorithm>
#include <array>

#include "config/LiveGame.h"
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "foundation/numbers/RandomUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/CustomerMoveController.h"
#include "game/SingletonManager.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

COMPONENT(BusinessCustomerContent)

// What a level brings: more who wait, and couples.
struct Crowd
{
    int fromLevel;
    int mostWaiting;
    int weightOfOne, weightOfTwo;
};
constexpr std::array crowds{Crowd{700, 3, 0, 100}, Crowd{500, 3, 50, 50}, Crowd{300, 3, 70, 30}, Crowd{100, 2, 100, 0},
                            Crowd{0, 1, 100, 0}};

// The rows run from the highest level down, so the first match is the right one: level 350 passes
// over 700 and 500 and gets the row of 300. The row of 0 ends the search, so a level must not be
// negative.
const Crowd& CrowdAt(int level)
{
    return *std::ranges::find_if(crowds, [level](const auto& crowd) { return level >= crowd.fromLevel; });
}

} // namespace

void BusinessCustomerContent::InitItem(int business)
{
    biType = business;
    // The controller keeps this callback, so it holds a Ref and tests it before asking the floor.
    CustomerMoveController::Instance().SetFloorPeople(static_cast<BusinessType>(business),
                                                      [self = engine::Ref(*this)](const std::string& look)
                                                      { return self && self->IsHere(look); });
    SeatRegulars();
    UpdateData();
}

// Their looks are those of guests who hear of the building late, so that few of those who come are their twins. Each
// town has others on the same floor.
void BusinessCustomerContent::SeatRegulars()
{
    constexpr int firstLook = 13, lookCount = 8;
    const int first = 3 * biType + static_cast<int>(LiveGame::Instance().CurrentSceneId());
    // With scene id 1, business 7 gives 22 and 23 and so looks 19 and 20; business 8 gives 25 and
    // 27 and so looks 14 and 16.
    const int second = first + 1 + biType / lookCount % 2; // so no neighbours share one
    regularLooks = {std::to_string(firstLook + first % lookCount), std::to_string(firstLook + second % lookCount)};
    // The iterator moves on with each regular, so there may be no more regulars than the two
    // looks.
    for (auto look = regularLooks.begin(); const auto& regular : _Regulars)
    {
        regular->SetData(ThemeUtil::GetCustomerEatDataAsset(*look++));
        regular->Play("animation", true);
    }
}

void BusinessCustomerContent::UpdateData()
{
    const auto& business = Managers().BiDataManager().Business(biType);
    biLevel = business.Level();
    customersPerFigure = business.CustomersPerFigure();
    // The last regular gives up the place from level 300 on, where the table first gives couples a
    // weight.
    _Regulars.back()->Host().SetActive(CrowdAt(biLevel).weightOfTwo == 0);
}

int BusinessCustomerContent::CustomerNumber() const
{
    return Managers().CustomerManager().CurCustomerNum(static_cast<BusinessType>(biType));
}

float BusinessCustomerContent::GetPayTime() const
{
    return Managers().BiDataManager().PayTime(biType);
}

void BusinessCustomerContent::OnItemInit()
{
    FillWaitingQueue();
    StartEatingGroup();
    On(MessageName::ElCustomerEnterBi,
       [this](int business, const People& people)
       {
           if (business == biType)
               TakeIn(people);
       });
}

// With 25 customers, 5 of them still covered by the eating group, and 10 to a figure, 20 are
// uncovered and need 2 figures; if one waits already, 1 is missing. The division rounds up, so a
// single customer still gets a figure. The result is negative when the queue is longer than
// needed, and callers then add nobody.
int BusinessCustomerContent::MissingInQueue(int goingOn) const
{
    const int uncovered = CustomerNumber() - groupRemaining;
    const int needed = (std::max(uncovered, 0) + customersPerFigure - 1) / customersPerFigure;
    return std::min(needed, CrowdAt(biLevel).mostWaiting + goingOn) - static_cast<int>(waitingCustomers.size());
}

void BusinessCustomerContent::TakeIn(const People& people)
{
    int missing = MissingInQueue(inEating ? 0 : 1); // the first one goes on to eat at once
    for (const auto& person : people)
    {
        person->SetParent(*_CusParTrans, true);
        auto& customer = *person->Get<CustomerItem>();
        if (missing <= 0)
        {
            // Whoever finds the queue full is still a child of this floor, so IsHere counts the
            // look, but is in neither list.
            customer.BusinessWait();
            continue;
        }
        --missing;
        waitingCustomers.emplace_back(customer);
        customer.BusinessLine(static_cast<int>(waitingCustomers.size()));
    }
    FillWaitingQueue();
    StartEatingGroup();
}

void BusinessCustomerContent::FillWaitingQueue()
{
    AddWaitingCustomers(MissingInQueue());
}

void BusinessCustomerContent::AddWaitingCustomers(int count)
{
    for (; count > 0; --count)
    {
        auto& customer = CustomerMoveController::Instance().GetNewCustomerItem<CustomerItem>(*_CusParTrans);
        customer.SetLook(CustomerMoveController::Instance().RandomGuestId(static_cast<BusinessType>(biType)));
        waitingCustomers.emplace_back(customer);
        customer.BusinessLoad(static_cast<int>(waitingCustomers.size()));
    }
}

// Each child of _CusParTrans must carry a CustomerItem, since the result of Get is used unchecked.
bool BusinessCustomerContent::IsHere(const std::string& look) const
{
    const auto hasLook = [&look](const auto& person) { return person->template Get<CustomerItem>()->Look() == look; };
    return std::ranges::any_of(_CusParTrans->Children(), hasLook) ||
           std::ranges::find(regularLooks, look) != regularLooks.end();
}

void BusinessCustomerContent::StartEatingGroup()
{
    if (inEating || CustomerNumber() < 1)
        return;
    inEating = true;
    // A group stands for customersPerFigure customers whether one figure eats or two.
    groupSize = groupRemaining = customersPerFigure;
    perEatingTime = GetPayTime();
    eatStartTime = lastEatTickTime = engine::Now();

    const auto& crowd = CrowdAt(biLevel);
    const int size = RandomUtil::GetRandomNumberByWeight(
        std::array{RandomBody{crowd.weightOfOne, 1}, RandomBody{crowd.weightOfTwo, 2}});
    // Tops the queue up to the size of the group, so that front below finds somebody even if fewer
    // were waiting.
    AddWaitingCustomers(size - static_cast<int>(waitingCustomers.size()));
    for (int seat = 1; seat <= size; ++seat)
    {
        if (auto* customer = waitingCustomers.front().Get())
            customer->MoveToEat(seat, size > 1);
        eatingCustomers.push_back(waitingCustomers.front());
        waitingCustomers.pop_front();
    }
    for (int place = 1; const auto& customer : waitingCustomers)
    {
        if (customer)
            customer->BusinessLine(place);
        // A figure that is gone keeps its place in the count, so that places match positions in
        // the queue.
        ++place;
    }
    FillWaitingQueue();
}

void BusinessCustomerContent::OnItemUpdate()
{
    if (!inEating)
        return;
    const double now = engine::Now();
    if (now - lastEatTickTime >= perEatingTime)
    {
        lastEatTickTime = now;
        // Each pay time moves one customer from the eating group's share to the paid ones, which
        // MissingInQueue takes into account.
        groupRemaining = std::max(groupRemaining - 1, 0);
    }
    // The end is reckoned from the start with the current pay time: 10 customers at 1 second eat
    // for 10 seconds, and if the time falls to 0.5 after 6 seconds, the group is done at once.
    if (now - eatStartTime < perEatingTime * static_cast<float>(groupSize))
        return;
    // This must come before StartEatingGroup, which does nothing while a group eats.
    inEating = false;
    SendAway(eatingCustomers);
    StartEatingGroup();
}

void BusinessCustomerContent::UpdateEatingTime()
{
    perEatingTime = GetPayTime();
}

void BusinessCustomerContent::CustomerNone()
{
    SendAway(waitingCustomers);
    SendAway(eatingCustomers);
    inEating = false;
    // With nobody covered any more, the next arrivals count in full for the queue.
    groupRemaining = 0;
}

// Those who are gone left with the map.
void BusinessCustomerContent::SendAway(Figures& figures)
{
    for (const auto& customer : figures)
    {
        if (customer)
            customer->BusinessUnLoad();
    }
    figures.clear();
}

} // namespace game
