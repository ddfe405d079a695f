/*
 * Lets groups of customers into the hall by a clock that counts from the last arrival. In each
 * cycle the figures set off first, and the group is added to the customer count one walking time
 * later, when the full interval is over. Tutorials can hold that clock or move it forward, so
 * Update has to be called regularly with a growing time.
 */
#include "game/building/HallEntrance.h"

#include "game/building/CustomerManager.h"
#include "game/building/CustomerMoveController.h"
#include "game/building/HallManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "ui/windows/WindowControlUtil.h"

namespace game
{

namespace
{

// The first tutorial could begin if they were there, as after a restart.
bool FirstGuestsAreAwaited()
{
    return GuideManager::Instance().FirstGuestsWait() && WindowControlUtil::OnlyMainIsOpen() &&
           Managers().CustomerManager().CurCustomerNum(BusinessType::Hall) == 0;
}

bool TutorialHoldsArrivals()
{
    const auto& guides = GuideManager::Instance();
    return guides.InGuidingPause() ||
           (guides.IsInCurGroupGuiding(GuideGroup::CustomerAction) && guides.CustomerActionGuideStep1Finish());
}

} // namespace

void HallEntrance::Update(double now)
{
    auto& managers = Managers();
    auto& customers = managers.CustomerManager();
    const auto& hall = managers.HallManager();
    const double coolTime = hall.CoolTime();
    constexpr float walkTime = CustomerMoveController::ENTER_HALL_TIME;
    if (TutorialHoldsArrivals())
    {
        // With 10 seconds between arrivals and a walk of 2, the clock is held at 8 seconds gone.
        // After the hold, walkers who have not set off can do so at once, and they count 2 seconds
        // later.
        lastEnterTime = now - (coolTime - walkTime);
        return;
    }
    if (FirstGuestsAreAwaited()) // they are at the door
        lastEnterTime = std::min(lastEnterTime, now - (coolTime - walkTime));
    // The clock runs on while the hall is full, so the next group counts at the first update that
    // finds room.
    if (now - lastEnterTime >= coolTime && customers.IsNotFull(BusinessType::Hall, hall.Capacity()))
    {
        walkersStarted = false;
        // Counting from now drops missed time: a long gap brings one group, not several.
        lastEnterTime = now;
        customers.AddBiCustomer(BusinessType::Hall, hall.PersonOnceEnterNum(), hall.Capacity());
        // The car may have taken all figures while these people were still on their way.
        CustomerMoveController::Instance().CustomerEnterInHall(0);
    }
    if (!walkersStarted && now - lastEnterTime >= coolTime - walkTime &&
        customers.IsNotFull(BusinessType::Hall, hall.Capacity()))
    {
        walkersStarted = true;
        CustomerMoveController::Instance().CustomerEnterInHall(hall.PersonOnceEnterNum());
    }
}

} // namespace game
