// What a place of the building does at a level, as players read it.
#pragma once

#include <string>

#include "foundation/towns/BusinessType.h"

namespace game
{

// How fast it works, which gets better with its decorations: the seconds that a guest takes to pay at a business, those
// between two groups who enter the hall, and the floors that the elevator passes in a second.
std::string PaceText(BusinessType place, int level);

// What each level makes better: the price of a meal, the guests who enter the hall together, and those who board the
// elevator in a second.
std::string WorthText(BusinessType place, int level);

} // namespace game
