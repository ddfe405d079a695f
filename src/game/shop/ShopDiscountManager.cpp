/*
 * Tells the rest of the game about the sale on each tick: once when it begins or ends, by
 * comparison with the tick before, and repeatedly while it lasts.
 */
#include "game/shop/ShopDiscountManager.h"

#include <utility>

#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

void ShopDiscountManager::UpdateTime()
{
    const bool isInDiscount = InDiscount();
    if (std::exchange(wasInDiscount, isInDiscount) != isInDiscount)
        MessageManager::Instance().SendMessage(MessageName::ShopDiscountStateChange);
    if (isInDiscount)
        MessageManager::Instance().SendMessage(MessageName::ShopDiscountTimeChange);
}

} // namespace game
