/*
 * Switches a button's icon and label between the free offer and the countdown to new free times.
 */
#include "views/common/FreeTimes.h"

#include "foundation/time/TimeUtil.h"
#include "ui/texts/LocalizationUtil.h"

namespace game
{

void ShowFreeTimes(FreeTimesType type, engine::Sprite& icon, engine::Label& label)
{
    const auto& times = FreeTimesManager::Instance();
    // Whether one is left depends on the type, but the countdown is shared by all types.
    const bool isLeft = times.HasFreeTimes(type);
    icon.SetSprite(isLeft ? "icon/video" : "icon/clock");
    if (isLeft)
        LocalizationUtil::SetLocalize(label, "ShopView/Free");
    else
        LocalizationUtil::SetLabelValue(label,
                                        TimeUtil::GetTimeHMFromSeconds(static_cast<double>(times.FreeCountDown())));
}

} // namespace game
