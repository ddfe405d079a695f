#include "game/events/HolidayGiftManager.h"

#include <algorithm>
#include <utility>

#include "foundation/CommonDataHandle.h"
#include "ui/MessageManager.h"

namespace game
{

bool HolidayGiftManager::CanShowHolidayGift() const
{
    const auto now = TimeManager::CurrentUtcMilliSeconds();
    return period.start_time <= now && now < period.finish_time &&
           !CommonDataHandle::Instance().PurchasedHolidayGift.Get();
}

std::int64_t HolidayGiftManager::CountDown() const
{
    return std::max<std::int64_t>(period.finish_time - TimeManager::CurrentUtcMilliSeconds(), 0);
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
