/*
 * Dresses the seasonal event's island when the item is initialised and opens the event's window on
 * a click. OnItemInit reads the unlock state once for the buttons and the lock, then writes the
 * opening label. A language change rewrites that label through ShowOpening and leaves the rest as
 * it was.
 */
#include "views/worldmap/EventMapItem.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Button.h"
#include "game/state/GameStateManager.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SoundManager.h"
#include "ui/ButtonUtil.h"
#include "ui/LocalizationUtil.h"
#include "ui/WindowControlUtil.h"
#include "views/common/FeatureUtil.h"
#include "views/common/NormalWindowUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<EventMapItem> eventMapItem("EventMapItem");

void OnClickGo()
{
    SoundManager::Instance().PlayBtnClip();
    // The map button has this handler even while the event is locked, so the state is asked afresh
    // here and a locked click gives only the sound.
    if (!GameStateManager::Instance().UnlockEvent() || FeatureUtil::IsMissing(WindowID::EventView))
        return;
    WindowControlUtil::ShowWindow(WindowID::EventView);
    NormalWindowUtil::CloseNormalWindowsOnWindowShow(WindowID::EventView);
}

} // namespace

void EventMapItem::Bind(engine::Fields& fields)
{
    fields("_MapBtn", _MapBtn)("_GoBtn", _GoBtn)("_LockObj", _LockObj)("_UnlockLabel", _UnlockLabel);
}

void EventMapItem::OnItemInit()
{
    const auto& features = GameStateManager::Instance();
    const bool isUnlocked = features.UnlockEvent();
    for (const auto& button : {_MapBtn, _GoBtn})
        engine::Button::Of(*button).SetClick([](auto&) { OnClickGo(); });
    ButtonUtil::SetSpriteState(*_MapBtn, isUnlocked);
    // While the player is already in the event there is nowhere to go, so the button is hidden
    // then too.
    _GoBtn->SetActive(isUnlocked && !SceneLevelManager::Instance().IsEvent());
    _LockObj->SetActive(!isUnlocked);
    ShowOpening();
}

void EventMapItem::ShowOpening() const
{
    const auto& opening = GameStateManager::Instance().UnlockConfig().Event;
    LocalizationUtil::SetLabel(*_UnlockLabel, std::to_string(opening.BiId));
}

} // namespace game
