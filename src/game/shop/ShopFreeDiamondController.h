// The diamonds that the shop gives away.
#pragma once

#include "foundation/Singleton.h"

namespace game
{

// LATER: it gives none yet.
class ShopFreeDiamondController : public Singleton<ShopFreeDiamondController>
{
public:
    bool CanGetReward() const { return false; }
};

} // namespace game
