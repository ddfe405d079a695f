#include "views/tasks/RewardInfo.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/rewards/RewardInfoUtil.h"
#include "ui/look/ThemeUtil.h"

namespace game
{

COMPONENT(RewardInfo)

void RewardInfo::Toggle(int tier, const engine::Vec3& place, std::string_view rewards)
{
    if (shown == tier)
        return Hide();
    shown = tier;
    Host().SetActive(true);
    _Grid->Host().DestroyChildren();
    for (const auto& reward : RewardInfoUtil::GetRewardModelList(rewards))
    {
        const auto& entry = ResourceUtil::MakeItem(ResourceName::TaskRewardInfoItem, _Grid->Host());
        ThemeUtil::SetRewardIconSprite(*entry.GetInChildren<engine::Sprite>(), reward);
        entry.GetInChildren<engine::Label>()->SetText(fmt::format("x{}", reward.Num));
    }
    _Grid->Reposition();
    Host().SetWorldPosition(place);
    _Unfold->Replay();
}

void RewardInfo::Hide()
{
    shown = -1;
    Host().SetActive(false);
}

} // namespace game
