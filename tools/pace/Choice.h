// What a player would buy next on the map in play, by how well one plays.
#pragma once

#include <optional>

#include "foundation/BusinessType.h"
#include "game/building/Place.h"

namespace game
{

struct Choice
{
    BusinessType place;
    LevelUpModel step; // of a closed business: its opening
};

// None when there is nothing to buy. It may cost more than the player has.

// That which has paid for itself soonest. Saving up for it counts too, and counts threefold, since nobody likes to wait
// while something else can be had at once.
std::optional<Choice> BestChoice();
// Whatever can be paid: the next floor, the newest floor's level, the others', then the elevator and the hall.
std::optional<Choice> LitChoice();
// Floors and never a level.
std::optional<Choice> NextFloor();

// Cash a second of a business with customers.
double IncomeAt(int business, int level);

} // namespace game
