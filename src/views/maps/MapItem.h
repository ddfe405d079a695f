// One map on the world map: what opens it, what has piled up there, the player's rank, and the way there. It shows how
// things stood when the world map was opened.
#pragma once

#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/towns/SceneId.h"
#include "ui/ItemBase.h"

namespace game
{

class MapItem final : public ItemBase
{
public:
    SceneId Map() const { return _SceneId; }

private:
    SceneId _SceneId{};
    engine::Ref<engine::Node> _MapBtn, _GoBtn, _LockObj, _UnLockingObj, _OfflineObj, _RankObj, _MarkerObj;
    engine::Ref<engine::Sprite> _CountryIcon, _UnlockCountryIcon, _CashIcon;
    engine::Ref<engine::Label> _UnlockLabel, _OfflineTimeLabel, _OfflineIncomeLabel, _RankLabel;
    FIELDS(_SceneId, _MapBtn, _GoBtn, _LockObj, _UnLockingObj, _OfflineObj, _RankObj, _MarkerObj, _CountryIcon,
           _UnlockCountryIcon, _CashIcon, _UnlockLabel, _OfflineTimeLabel, _OfflineIncomeLabel, _RankLabel)

    void OnItemInit() override;
    void ShowLocked() const;
    void ShowUnlocked(bool isCurrent) const;
    void UpdateRankLabel() const;
};

} // namespace game
