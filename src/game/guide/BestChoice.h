// What helps most on the map in play: the hints point at it, and the simulated players of `pace` buy it.
#pragma once

#include <optional>

#include "foundation/towns/BusinessType.h"
#include "game/building/Place.h"

namespace game
{

struct Choice
{
    BusinessType place;
    LevelUpModel step; // of a closed business: its opening
};

// That which has paid for itself soonest; it may cost more than the player has. Saving up for it counts too, and counts
// several times, since nobody likes to wait while something else can be had at once. None when there is nothing to buy.
std::optional<Choice> BestChoice();
std::optional<Choice> BestFloor(); // likewise, but for the hall and the elevator

// None as long as its food is missing, and when all are open.
std::optional<Choice> NextFloor();

// Cash a second of a business with customers.
double IncomeAt(int business, int level);

} // namespace game
