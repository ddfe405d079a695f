#include "game/shop/ShopDiscountManager.h"

#include <algorithm>
#include <utility>

#include "ui/MessageManager.h"

namespace game
{

bool ShopDiscountManager::InDiscount() const
{
    const auto now = TimeManager::CurrentUtcMilliSeconds();
    return period.start_time <= now && now < period.finish_time;
}

std::int64_t ShopDiscountManager::CountDown() const
{
    return std::max<std::int64_t>(period.finish_time - TimeManager::CurrentUtcMilliSeconds(), 0);
}

void ShopDiscountManager::UpdateTime()
{
    const bool isInDiscount = InDiscount();
    if (std::exchange(wasInDiscount, isInDiscount) != isInDiscount)
        MessageManager::Instance().SendMessage(MessageName::ShopDiscountStateChange);
    if (isInDiscount)
        MessageManager::Instance().SendMessage(MessageName::ShopDiscountTimeChange);
}

} // namespace game
