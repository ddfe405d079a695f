#include "game/kitchen/KitchenViewUtil.h"

#include "game/state/GameStateManager.h"
#include "guide/GuideManager.h"
#include "services/EventLogger.h"
#include "ui/MessageManager.h"

namespace game::KitchenViewUtil
{

namespace
{

bool isShown = false;

void SetShown(bool on)
{
    isShown = on;
    MessageManager::Instance().SendMessage(MessageName::SwitchKitchenShowState);
    if (on)
        EventLogger::Instance().LogOpenPageEvent("kitchen_view");
}

} // namespace

bool KitchenShown()
{
    return isShown;
}

bool CanShowKitchen()
{
    const auto& state = GameStateManager::Instance();
    return state.UnlockKitchen() || state.IsLadyUser();
}

void ChangeKitchenState()
{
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
