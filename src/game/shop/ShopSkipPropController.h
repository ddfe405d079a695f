// Jumps over time: each pays at once what the map in play earns in some hours.
#pragma once

#include "config/ShopRecords.h"
#include "foundation/numbers/BigNumber.h"
#include "game/boosts/ShopOffer.h"

namespace game::ShopSkipPropController
{

ShopOffer OfferOf(const ShopSkipPropConfigModel& prop);

struct Income
{
    BigNumber Cash, Coins;
};

Income IncomeOf(const ShopSkipPropConfigModel& prop); // as the building earns now

// For a jump that is paid: the money is the player's from now on (see PromisedRewards). Whoever celebrates it takes the
// promise.
int Promise(const Income& income);

} // namespace game::ShopSkipPropController
