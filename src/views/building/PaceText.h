// How fast a place of the building works, which gets better with its decorations: the seconds that a guest takes to pay
// at a business, those between two groups who enter the hall, and the floors that the elevator passes in a second.
#pragma once

#include <string>

#include "foundation/BusinessType.h"

namespace game
{

std::string PaceText(BusinessType floor, int level);

} // namespace game
