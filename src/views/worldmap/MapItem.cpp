/*
 * Shows one map's island as locked or unlocked, and switches to that map on a click. OnItemInit
 * takes the unlock state into isUnlocked, and the later clicks, messages and rank updates go by
 * that kept value until the item is initialised again. A locked island shows what opens it; an
 * unlocked one shows its rank and what was earned there while the player was away.
 */
#include "views/worldmap/MapItem.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Button.h"
#include "foundation/TimeUtil.h"
#include "game/leaderboards/LeaderboardManager.h"
#include "game/state/GameStateManager.h"
#include "game/state/OfflineManager.h"
#include "game/state/SceneLevelManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SoundManager.h"
#include "ui/ButtonUtil.h"
#include "ui/LocalizationUtil.h"
#include "ui/ThemeUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<MapItem> mapItem("MapItem");

} // namespace

void MapItem::Bind(engine::Fields& fields)
{
    fields("_SceneId", _SceneId)("_MapBtn", _MapBtn)("_GoBtn", _GoBtn);
    fields("_PositionSpr", _PositionSpr)("_TweenPosition", _TweenPosition)("_CountryIcon", _CountryIcon);
    fields("_LockObj", _LockObj)("_UnlockLabel", _UnlockLabel)("_UnlockCountryIcon", _UnlockCountryIcon);
    fields("_UnLockingObj", _UnLockingObj)("_RankObj", _RankObj)("_RankLabel", _RankLabel)("_CashIcon", _CashIcon);
    fields("_OfflineObj", _OfflineObj)("_OfflineTimeLabel", _OfflineTimeLabel)("_OfflineReveLabel", _OfflineReveLabel);
}

void MapItem::OnItemInit()
{
    for (const auto& button : {_MapBtn, _GoBtn})
        engine::Button::Of(*button).SetClick([this](auto&) { OnClickGo(); });
    ThemeUtil::SetCountryIcon(*_CountryIcon, _SceneId);

    const auto& features = GameStateManager::Instance();
    const bool isCurrent = _SceneId == SceneLevelManager::Instance().CurrentSceneId();
    // Has to be set before ShowUnlocked below, because UpdateRankLabel reads the member and would
    // otherwise write "--".
    isUnlocked = features.MapUnlock(_SceneId);
    _LockObj->SetActive(!isUnlocked);
    _UnLockingObj->SetActive(features.MapIsUnlocking(_SceneId));
    _RankObj->SetActive(isUnlocked);
    _GoBtn->SetActive(isUnlocked && !isCurrent);
    _PositionSpr->SetEnabled(isCurrent);
    if (isCurrent)
        _TweenPosition->PlayForward();
    if (isUnlocked)
        ShowUnlocked(isCurrent);
    else
        ShowLocked();
}

void MapItem::HandleMessage(const MessageBody& message)
{
    // A refreshed leaderboard touches only the rank. Other messages rewrite the locked texts, and
    // an unlocked island ignores them.
    if (message.name == MessageName::LeaderboardRefresh)
        UpdateRankLabel();
    else if (!isUnlocked)
        ShowLocked();
}

void MapItem::ShowLocked() const
{
    const auto opening = GameStateManager::Instance().MapUnlockBi(_SceneId);
    LocalizationUtil::SetLabel(*_UnlockLabel, std::to_string(opening.BiId));
    ThemeUtil::SetCountryIcon(*_UnlockCountryIcon, opening.Scene);
    ButtonUtil::SetSpriteState(*_MapBtn, false);
}

void MapItem::ShowUnlocked(bool isCurrent) const
{
    auto& managers = SingletonManager::Instance();
    // The label is filled at once with what is known so far; a LeaderboardRefresh message writes
    // it again later.
    managers.LeaderboardManager(_SceneId).RequestRank();
    UpdateRankLabel();

    // The map being played has no time away, so its offline manager isn't asked and the offline
    // part stays hidden.
    const auto earned = isCurrent ? std::nullopt : managers.OfflineManager(_SceneId).GetOfflineDataModel();
    _OfflineObj->SetActive(earned.has_value());
    if (!earned)
        return;
    ThemeUtil::SetSpriteFromSceneTheme(*_CashIcon, _SceneId);
    _OfflineTimeLabel->SetText(TimeUtil::GetTimeStrFromSeconds(static_cast<double>(earned->OfflineTime)));
    _OfflineReveLabel->SetText(earned->CashNumber.ToString());
}

void MapItem::UpdateRankLabel() const
{
    // The leaderboard of a locked map is not even looked up. Both a locked map and a missing entry
    // give "--".
    const auto* rank =
        isUnlocked ? SingletonManager::Instance().LeaderboardManager(_SceneId).CashLeaderboardInfo() : nullptr;
    _RankLabel->SetText(rank ? std::to_string(rank->Rank) : "--");
}

void MapItem::OnClickGo() const
{
    SoundManager::Instance().PlayBtnClip();
    // The map button of a locked island also ends here: it makes the sound and goes nowhere.
    if (isUnlocked)
        SceneLevelManager::Instance().SwitchScenes(_SceneId);
}

} // namespace game
