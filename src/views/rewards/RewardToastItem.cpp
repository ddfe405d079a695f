#include "views/rewards/RewardToastItem.h"

#include "engine/core/Templates.h"
#include "ui/OnClick.h"
#include "ui/texts/LocalizationUtil.h"
#include "views/rewards/RewardTexts.h"

namespace game
{

COMPONENT(RewardToastItem)

void RewardToastItem::OnCreate()
{
    OnClick(_IconBtn, [this] { Host().SetActive(false); });
}

void RewardToastItem::Show(const engine::Vec3& place, RewardType type, int id) const
{
    const auto texts = RewardTexts::Of(type, id);
    LocalizationUtil::SetLocalize(*_TypeLabel, texts.name);
    LocalizationUtil::SetLocalize(*_ToastLabel, texts.info);
    Host().SetWorldPosition(place);
    // The bubble reaches towards the middle of the screen; its texts are not mirrored with it.
    const engine::Vec3 side{place.x > 0 ? -1 : 1, 1, 1};
    Host().SetScale(side);
    _Texts->SetScale(side);
    Host().SetActive(true);
}

} // namespace game
