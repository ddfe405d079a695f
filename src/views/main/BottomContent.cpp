/*
 * Extends the common bar with the kitchen and event tabs and with signs for the kitchen's level,
 * its running helpers and its full positions. The two tabs are added as pages before the base
 * class sets itself up. Afterwards the base sees each message first, then a switch picks the one
 * update method that the message concerns. These methods keep no state of their own: they read the
 * managers and write to the widgets.
 */
#include "views/main/BottomContent.h"

#include "engine/core/Templates.h"
#include "foundation/CommonDataHandle.h"
#include "game/events/EventDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/kitchen/OrderManager.h"
#include "game/shop/ShopManager.h"
#include "game/state/GameStateManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SpeedUpManager.h"
#include "guide/GuideEventListener.h"
#include "ui/ThemeUtil.h"
#include "ui/ToastUtil.h"
#include "ui/WindowControlUtil.h"
#include "views/common/FeatureUtil.h"
#include "views/common/NormalWindowUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<BottomContent> bottomContent("BottomContent");

const SingletonManager& Managers()
{
    return SingletonManager::Instance();
}

// The event tab counts as open for either window, so it is also lit while the preparation is
// shown.
bool IsEventShown()
{
    return WindowControlUtil::HasShowWindow(WindowID::EventView) ||
           WindowControlUtil::HasShowWindow(WindowID::EventPreparationView);
}

} // namespace

void BottomContent::Bind(engine::Fields& fields)
{
    BottomBar::Bind(fields);
    fields("_KitchenBtn", _KitchenBtn)("_EventBtn", _EventBtn)("_KitchenLevel", _KitchenLevel)("_FoodSpr", _FoodSpr);
    fields("_AutoMergeIcon", _AutoMergeIcon)("_AutoBuyIcon", _AutoBuyIcon)("_IncomeUpIcon", _IncomeUpIcon);
    fields("_SpeedUpIcon", _SpeedUpIcon)("_Icons", _Icons)("_KitchenFull", _KitchenFull);
}

void BottomContent::OnItemInit()
{
    // Both pages go in before the base OnItemInit, which expects them to be there already. The
    // first updates of the kitchen's signs follow it.
    AddPage(
        _KitchenBtn, [this] { OnKitchenClick(); }, KitchenViewUtil::KitchenShown);
    AddPage(
        _EventBtn, [this] { OnEventClick(); }, IsEventShown);
    BottomBar::OnItemInit();
    UpdateKitchenLevel();
    UpdateHelpers();
    UpdateKitchenFull();
    UpdateOrderRedDot();
}

std::vector<MessageName> BottomContent::AddMessage()
{
    using enum MessageName;
    auto list = BottomBar::AddMessage();
    // This list asks for the messages and the switch in HandleMessage answers them, so a new one
    // needs an entry in both.
    list.insert(list.end(), {MaxFoodLevelChange, ShopIncomePropBuffStateChange, SpeedUpStateChange,
                             AutoBuyFoodStateChange, AutoMergeStateChange, FoodPositionNumChange, OrderStateChange,
                             AddFood, MergeFood, RemoveFood, EventStateChange, KitchenTaskStateChange});
    return list;
}

void BottomContent::HandleMessage(const MessageBody& message)
{
    // The base comes first and unconditionally, as a message may concern both; those that are the
    // base's alone end in the default case.
    BottomBar::HandleMessage(message);
    switch (message.name)
    {
    case MessageName::MaxFoodLevelChange:
        return UpdateKitchenLevel();
    case MessageName::ShopIncomePropBuffStateChange:
    case MessageName::SpeedUpStateChange:
    case MessageName::AutoBuyFoodStateChange:
    case MessageName::AutoMergeStateChange:
        return UpdateHelpers();
    case MessageName::FoodPositionNumChange:
        return UpdateKitchenFull();
    case MessageName::OrderStateChange:
    case MessageName::AddFood:
    case MessageName::MergeFood:
    case MessageName::RemoveFood:
    case MessageName::KitchenTaskStateChange:
        return UpdateOrderRedDot();
    case MessageName::EventStateChange:
        return UpdateEventUnlockAnim();
    default:
        return;
    }
}

void BottomContent::OnKitchenClick() const
{
    // Both early returns leave the unlock animation as it is, since it is cleared only at the end.
    if (!KitchenViewUtil::CanShowKitchen())
        return ToastUtil::ShowToastView(ToastConst::UNLOCK_KITCHEN);
    if (FeatureUtil::IsMissing(WindowID::KitchenView))
        return;
    KitchenViewUtil::ChangeKitchenState();
    // This runs whether the kitchen was opened or closed, but the triggers go out only if it is
    // open after the switch.
    NormalWindowUtil::CloseNormalWindowsOnWindowShow(WindowID::KitchenView);
    if (KitchenViewUtil::KitchenShown())
    {
        for (const auto trigger :
             {GuideTrigger::KitchenFoodBegin, GuideTrigger::EnterKitchen, GuideTrigger::OrderBegin})
            GuideEventListener::Instance().SendTrigger(trigger);
    }
    _KitchenBtn->SetUnlockAnim(false);
}

void BottomContent::OnEventClick() const
{
    const auto& features = GameStateManager::Instance();
    if (!features.UnlockEvent())
        return FeatureUtil::ShowLockedToast(features.UnlockConfig().Event);
    _EventBtn->SetUnlockAnim(false);
    const auto& event = EventLeaderboardManager::Instance();
    auto& saved = CommonDataHandle::Instance();
    // The flag in the save is cleared along with the animation, or UpdateEventUnlockAnim could
    // start it again at the next message.
    if (event.ShowBottomEventAnim())
        saved.ShowBottomEventAnim.Set(false);

    // Who has been there and has chosen all businesses goes on playing.
    auto& eventData = EventDataManager::Instance();
    // All three must hold, and the order spares the later questions: without a running event,
    // neither the save nor the businesses are asked.
    const bool isReady =
        event.OnGoing() && saved.EnteredEvent.Get() && eventData.EventBusinessManager().SelectedAllBI();
    // An open event view is closed by the toggle even if the game could go on; only when it is
    // shut does a ready event launch its scene directly.
    if (!isReady || WindowControlUtil::HasShowWindow(WindowID::EventView))
        return TogglePage(WindowID::EventView);
    KitchenViewUtil::CloseKitchen(); // the event's map has none
    eventData.LaunchEventScene();
}

void BottomContent::UpdateKitchenLevel() const
{
    const int level = Managers().FoodDataManager().MaxFoodLevel();
    _KitchenLevel->SetText(fmt::format("Lv.{}", level));
    ThemeUtil::SetFoodSprite(*_FoodSpr, level);
}

void BottomContent::UpdateHelpers() const
{
    const auto& food = Managers().FoodDataManager();
    _AutoMergeIcon->SetActive(food.AutoMergeController.InAutoMerge());
    _AutoBuyIcon->SetActive(food.AutoBuyFoodController.InAutoBuy());
    _SpeedUpIcon->SetActive(Managers().SpeedUpManager().InSpeedUp());
    _IncomeUpIcon->SetActive(Managers().ShopManager().ShopIncomePropController().InBuffState());
    // Reposition comes after all four icons have been switched, so that they are laid out once,
    // for the final set.
    _Icons->Reposition();
}

void BottomContent::UpdateKitchenFull() const
{
    _KitchenFull->SetActive(!Managers().FoodPositionManager().HasEmptyPos());
}

void BottomContent::UpdateOrderRedDot() const
{
    _KitchenBtn->SetRedDot(Managers().OrderManager().CanPackagedFood() ||
                           Managers().FoodDataManager().KitchenTaskComplete());
}

void BottomContent::UpdateLocks() const
{
    BottomBar::UpdateLocks();
    const auto& features = GameStateManager::Instance();
    _EventBtn->SetLocked(!features.UnlockEvent());
    _KitchenBtn->SetLocked(!KitchenViewUtil::CanShowKitchen());
    // One new function out of three is enough to start the kitchen's animation, and it stops when
    // none is left. The event's, below, is only ever started here, and a press ends it.
    _KitchenBtn->SetUnlockAnim(features.UnlockingAutoBuy() || features.UnlockingAutoMerge() ||
                               Managers().OrderManager().OrderFunctionUnlocking());
    UpdateEventUnlockAnim();
}

void BottomContent::UpdateEventUnlockAnim() const
{
    if (EventLeaderboardManager::Instance().ShowBottomEventAnim())
        _EventBtn->SetUnlockAnim(true);
}

} // namespace game
