/*
 * Lets a group of customers into the hall each time the cool time has passed, and starts their
 * walking figures earlier by the length of the walk, so that they arrive when the count rises.
 */
#include "game/economy/HallEntrance.h"

#include "game/economy/CustomerManger.h"
#include "game/economy/CustomerMoveController.h"
#include "game/economy/HallManager.h"
#include "game/state/SingletonManager.h"
#include "guide/GuideManager.h"

namespace game
{

namespace
{

bool TutorialHoldsArrivals()
{
    const auto& guides = GuideManager::Instance();
    return guides.InGuidingPause ||
           (guides.IsInCurGroupGuiding(GuideGroup::CustomerAction) && guides.CustomerActionGuideStep1Finish());
}

} // namespace

void HallEntrance::Update(float now)
{
    auto& managers = SingletonManager::Instance();
    auto& customers = managers.CustomerManger();
    const auto& hall = managers.HallManager().GetHallDataModel();
    const auto coolTime = static_cast<float>(hall.CoolTime());
    const float walkTime = CustomerMoveController::ENTER_HALL_TIME;
    if (TutorialHoldsArrivals())
    {
        // With a cool time of 5 and a walk of 2 this sets the last entry to 3 ago, so once the
        // hold ends the walk can start at once.
        lastEnterTime = now - (coolTime - walkTime);
        return;
    }
    // While the hall is full the time is not reset, so the next group enters as soon as there is
    // room.
    if (now - lastEnterTime >= coolTime && customers.IsNotFull(BusinessType::Hall, hall.MaxLib))
    {
        walkersStarted = false;
        lastEnterTime = now;
        customers.AddBiCustomer(BusinessType::Hall, hall.PersonOnceEnterNum(), hall.MaxLib);
    }
    // The flag keeps the same group from setting off again on each update.
    if (!walkersStarted && now - lastEnterTime >= coolTime - walkTime &&
        customers.IsNotFull(BusinessType::Hall, hall.MaxLib))
    {
        walkersStarted = true;
        CustomerMoveController::Instance().CustomerEnterInHall(hall.PersonOnceEnterNum());
    }
}

} // namespace game
