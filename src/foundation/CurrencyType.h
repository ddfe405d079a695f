// What things cost. Cash is earned by businesses and coins by the kitchen, on each map apart; diamonds are the same
// everywhere.
#pragma once

#include "engine/core/Enum.h"

namespace game
{

NAMED_ENUM(CurrencyType, Cash = 1, Coin, Diamond)

} // namespace game
