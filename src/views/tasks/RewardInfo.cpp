/*
 * Serves every tier with a single bubble and remembers in shown which one it stands at, so that
 * Toggle() can tell a second tap from a move.
 */
#include "views/tasks/RewardInfo.h"

#include "engine/core/Templates.h"
#include "views/common/OfferTiles.h"

namespace game
{

COMPONENT(RewardInfo)

void RewardInfo::Toggle(int tier, const engine::Vec3& place, std::string_view rewards)
{
    if (shown == tier)
        return Hide();
    shown = tier;
    Host().SetActive(true);
    ShowOfferTiles(*_Grid, RewardInfoUtil::GetRewardModelList(rewards), ResourceName::TaskRewardInfoItem);
    Host().SetWorldPosition(place);
    _Unfold->Replay();
}

void RewardInfo::Hide()
{
    // Forgets the tier too, or the next tap on it would hide the bubble again instead of unfolding
    // it.
    shown = -1;
    Host().SetActive(false);
}

} // namespace game
