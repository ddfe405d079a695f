// The boxes of the shop, with cards of directors in them: bought, free after a video, or kept from rewards.
#pragma once

#include "game/boosts/ShopOffer.h"
#include "game/shop/ShopBoxRewardUtil.h"

namespace game::ShopBoxController
{

ShopOffer OfferOf(const ShopBoxConfigModel& box);

// They hold cards of the town in play: somebody there can still take some.
bool AreOfUse();

// The day's free ones are not used up.
bool FreeBoxReady();

// Pays for a box and opens it; false when there are too few diamonds, or nothing in it.
bool GetBoxReward(const ShopBoxConfigModel& box, bool byVideo);

// Says whether there was one to open.
bool UseProp(const ShopBoxConfigModel& box);

} // namespace game::ShopBoxController
