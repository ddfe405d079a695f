/*
 * Offers the gift while its announced period runs and the save does not yet mark it as taken. A
 * tick each second compares this with the last state and announces a change once, and the passing
 * time only while the gift can be had.
 */
#include "game/events/HolidayGiftManager.h"

#include <utility>

#include "config/CsvConfigManager.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/rewards/RewardViewUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

bool HolidayGiftManager::CanShowHolidayGift() const
{
    return period.IsOn() && !CommonDataHandle::Instance().PurchasedHolidayGift.Get();
}

std::vector<RewardModel> HolidayGiftManager::Contents()
{
    return RewardInfoUtil::GetRewardModelList(CsvConfigManager::Instance().CommonConfig().GiftConfig.Holiday);
}

void HolidayGiftManager::Take()
{
    if (!CanShowHolidayGift())
        return;
    // Marked as taken before the contents are given, so a second call stops at the check above.
    CommonDataHandle::Instance().PurchasedHolidayGift.Set(true);
    RewardViewUtil::ShowRewardView(Contents(), RewardPlace::LimitOffer);
    // The change is announced here, and the next tick must not find it again.
    wasShown = false;
    MessageManager::Instance().SendMessage(MessageName::HolidayGiftStateChange);
}

void HolidayGiftManager::UpdateTime()
{
    const bool isShown = CanShowHolidayGift();
    if (std::exchange(wasShown, isShown) != isShown)
        MessageManager::Instance().SendMessage(MessageName::HolidayGiftStateChange);
    if (isShown)
        MessageManager::Instance().SendMessage(MessageName::HolidayGiftTimeChange);
}

} // namespace game
