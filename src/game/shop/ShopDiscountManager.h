// Sales in the shop.
#pragma once

#include "foundation/Singleton.h"

namespace game
{

// LATER: there are none yet.
class ShopDiscountManager : public Singleton<ShopDiscountManager>
{
public:
    bool InDiscount() const { return false; }
};

} // namespace game
