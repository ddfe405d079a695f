#include "game/events/HolidayGiftManager.h"

#include <utility>

#include "foundation/CommonDataHandle.h"
#include "ui/MessageManager.h"

namespace game
{

bool HolidayGiftManager::CanShowHolidayGift() const
{
    return period.IsOn() && !CommonDataHandle::Instance().PurchasedHolidayGift.Get();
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
