/*
 * Keeps one flag for whether the kitchen page is open. Opening, closing and toggling all end in
 * SetShown, which tells the sound, the listeners, the event log and the tutorial.
 */
#include "game/kitchen/KitchenViewUtil.h"

#include <utility>

#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/SoundManager.h"

namespace game::KitchenViewUtil
{

namespace
{

bool isShown = false;

void SetShown(bool on)
{
    // The flag changes before anyone is told, so a listener that asks KitchenShown gets the new
    // state. Closing a kitchen that is already closed still sends the message, but ExitKitchen is
    // triggered only on a step from open to closed.
    const bool isLeft = std::exchange(isShown, on) && !on;
    SoundManager::Instance().SetKitchenShown(on);
    MessageManager::Instance().SendMessage(MessageName::SwitchKitchenShowState);
    if (on)
        EventLogger::Instance().LogOpenPageEvent("kitchen_view");
    if (isLeft)
        GuideEventListener::Instance().SendTrigger(GuideTrigger::ExitKitchen);
}

} // namespace

bool KitchenShown()
{
    return isShown;
}

bool CanShowKitchen()
{
    return Managers().HasKitchen();
}

void ChangeKitchenState()
{
    // An open kitchen can be closed even where CanShowKitchen is false.
    if (isShown || CanShowKitchen())
        SetShown(!isShown);
}

void ShowKitchen()
{
    if (GuideManager::Instance().KitchenFoodGuideStarted())
        SetShown(true);
}

void CloseKitchen()
{
    SetShown(false);
}

} // namespace game::KitchenViewUtil
