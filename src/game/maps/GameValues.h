// The figures of the running game that outside programs may ask for: see engine/app/NamedValues.h.
#pragma once

#include <string>

namespace game
{

class BigNumber;

// Amounts, and what stands on the signs of the building: "cash", "opening 2", "level hall". The driver's help lists
// them.
void AddGameValues();

// All digits, without a unit; what lies below the last one is cut off.
std::string PlainDigits(const BigNumber& amount, std::size_t decimals = 0);

} // namespace game
