// The figures of the running game that outside programs may ask for: see engine/app/NamedValues.h.
#pragma once

#include <string>

namespace game
{

class BigNumber;

// "cash", "coins", "diamonds", "income" (cash a second), "map"; "level N" and "customers N" of a business, "hall" or
// "elevator".
void AddGameValues();

// All digits, without a unit; what lies below the last one is cut off.
std::string PlainDigits(const BigNumber& amount, std::size_t decimals = 0);

} // namespace game
