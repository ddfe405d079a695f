#include "scene/BusinessCustomerContent.h"

#include <algorithm>
#include <array>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "foundation/RandomUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/CustomerMoveController.h"
#include "game/SingletonManager.h"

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

const Crowd& CrowdAt(int level)
{
    return *std::ranges::find_if(crowds, [level](const auto& crowd) { return level >= crowd.fromLevel; });
}

float Now()
{
    return engine::World::Instance().Time().Now();
}

} // namespace

void BusinessCustomerContent::InitItem(int business)
{
    biType = business;
    UpdateData();
}

void BusinessCustomerContent::UpdateData()
{
    const auto& business = SingletonManager::Instance().BiDataManager().Business(biType);
    biLevel = business.Level();
    customersPerFigure = business.CustomersPerFigure();
}

int BusinessCustomerContent::CustomerNumber() const
{
    return SingletonManager::Instance().CustomerManager().CurCustomerNum(static_cast<BusinessType>(biType));
}

float BusinessCustomerContent::GetPayTime() const
{
    return SingletonManager::Instance().BiDataManager().GetCurBiDataInfo(biType).PayTime;
}

void BusinessCustomerContent::OnItemInit()
{
    FillWaitingQueue({});
    On(MessageName::ElCustomerEnterBi,
       [this](int business, const std::vector<std::string>& looks)
       {
           if (business == biType)
               FillWaitingQueue(looks);
       });
}

void BusinessCustomerContent::FillWaitingQueue(const std::vector<std::string>& looks)
{
    const int uncovered = CustomerNumber() - groupRemaining;
    const int needed = (std::max(uncovered, 0) + customersPerFigure - 1) / customersPerFigure;
    const int waiting = static_cast<int>(waitingCustomers.size());
    const int added = std::min(needed, CrowdAt(biLevel).mostWaiting) - waiting;
    if (added <= 0)
        return;
    AddWaitingCustomers(added, looks);
    StartEatingGroup();
}

void BusinessCustomerContent::AddWaitingCustomers(int count, const std::vector<std::string>& looks)
{
    for (std::size_t i = 0; i < static_cast<std::size_t>(std::max(count, 0)); ++i)
    {
        auto& customer = CustomerMoveController::Instance().GetNewCustomerItem<CustomerItem>(*_CusParTrans);
        waitingCustomers.emplace_back(customer);
        customer.BusinessLoad(static_cast<int>(waitingCustomers.size()), i < looks.size() ? looks[i] : std::string());
    }
}

void BusinessCustomerContent::StartEatingGroup()
{
    if (inEating || CustomerNumber() < 1)
        return;
    inEating = true;
    groupSize = groupRemaining = customersPerFigure;
    perEatingTime = GetPayTime();
    eatStartTime = lastEatTickTime = Now();

    const auto& crowd = CrowdAt(biLevel);
    const int size = RandomUtil::GetRandomNumberByWeight(
        std::array{RandomBody{crowd.weightOfOne, 1}, RandomBody{crowd.weightOfTwo, 2}});
    AddWaitingCustomers(size - static_cast<int>(waitingCustomers.size()), {});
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
        ++place;
    }
    FillWaitingQueue({});
}

void BusinessCustomerContent::OnItemUpdate()
{
    if (!inEating)
        return;
    const float now = Now();
    if (now - lastEatTickTime >= perEatingTime)
    {
        lastEatTickTime = now;
        groupRemaining = std::max(groupRemaining - 1, 0);
    }
    if (now - eatStartTime < perEatingTime * static_cast<float>(groupSize))
        return;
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
