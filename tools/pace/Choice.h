// What a player would buy next on the map in play: that which has paid for itself soonest. Saving up for it counts too,
// and counts threefold, since nobody likes to wait while something else can be had at once.
#pragma once

#include <optional>

#include "foundation/BusinessType.h"
#include "game/building/Place.h"
#include "pace/Building.h"

namespace game
{

struct Choice
{
    BusinessType place;
    LevelUpModel step; // of a closed business: its opening
};

// None when everything is bought. It may cost more than the player has.
std::optional<Choice> BestChoice(const Building& building);

// Cash a second of a business with customers.
double IncomeAt(int business, int level);

} // namespace game
