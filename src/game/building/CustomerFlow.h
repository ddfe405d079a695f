// How fast people get from the street to the floors of the map in play, and what holds them up on the way.
#pragma once

#include "foundation/towns/BusinessType.h"

namespace game::CustomerFlow
{

// Customers a second whom the hall or the elevator could bring at a level.
double Rate(BusinessType place, int level);

BusinessType Bottleneck(); // the hall or the elevator

// Its cashier has nobody most of the time, since the floors below take them all.
bool NewestFloorIsEmpty();

} // namespace game::CustomerFlow
