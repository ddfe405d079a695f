/*
 * Sets up one island from the state of its map. OnItemInit reads that state once and takes one of
 * two ways: ShowLocked tells what opens the map, ShowUnlocked shows the rank and what was earned
 * in absence. Afterwards a locked island listens only for a new language and an unlocked one only
 * for new ranks, so a map that opens meanwhile keeps its old look.
 */
#include "views/maps/MapItem.h"

#include "engine/core/Templates.h"
#include "foundation/time/TimeUtil.h"
#include "game/building/GameStateManager.h"
#include "game/leaderboards/LeaderboardManager.h"
#include "game/maps/SceneLevelManager.h"
#include "game/offline/OfflineManager.h"
#include "game/SingletonManager.h"
#include "ui/look/ButtonUtil.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"

namespace game
{

COMPONENT(MapItem)

void MapItem::OnItemInit()
{
    const auto& state = GameStateManager::Instance();
    const bool isCurrent = _SceneId == SceneLevelManager::Instance().CurrentSceneId();
    const bool isUnlocked = state.MapUnlock(_SceneId);
    ThemeUtil::SetCountryIcon(*_CountryIcon, _SceneId);
    _LockObj->SetActive(!isUnlocked);
    _RankObj->SetActive(isUnlocked);
    _UnLockingObj->SetActive(state.MapIsUnlocking(_SceneId));
    _GoBtn->SetActive(isUnlocked && !isCurrent);
    _MarkerObj->SetActive(isCurrent);
    for (const auto& button : {_MapBtn, _GoBtn})
        OnPaidClick(button,
                    [this, isUnlocked]
                    {
                        // The value from setup is captured, so a tap on a locked island does not
                        // switch scenes.
                        if (isUnlocked)
                            SceneLevelManager::Instance().SwitchScenes(_SceneId);
                    });
    if (!isUnlocked)
    {
        ShowLocked();
        return On(MessageName::LanguageChange, [this] { ShowLocked(); });
    }
    ShowUnlocked(isCurrent);
    On(MessageName::LeaderboardRefresh, [this] { UpdateRankLabel(); });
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
    auto& managers = Managers();
    managers.LeaderboardManager(_SceneId).RequestRank();
    // The answer to the request may come later, so the label first shows what the board holds now;
    // LeaderboardRefresh writes it again.
    UpdateRankLabel();

    // Where the player is, nothing counts as earned in absence, and the offline part is hidden as
    // it is for a map without data.
    const auto earned = isCurrent ? std::nullopt : managers.OfflineManager(_SceneId).GetOfflineDataModel();
    _OfflineObj->SetActive(earned.has_value());
    if (!earned)
        return;
    ThemeUtil::SetSpriteFromSceneTheme(*_CashIcon, _SceneId);
    _OfflineTimeLabel->SetText(TimeUtil::GetTimeStrFromSeconds(static_cast<double>(earned->OfflineTime)));
    _OfflineIncomeLabel->SetText(earned->CashNumber.ToString());
}

void MapItem::UpdateRankLabel() const
{
    // Two dashes stand as long as the board has no entry of the player.
    const auto& rank = Managers().LeaderboardManager(_SceneId).Board(CurrencyType::Cash).mine;
    _RankLabel->SetText(rank ? std::to_string(rank->Rank) : "--");
}

} // namespace game
