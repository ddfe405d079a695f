// What people buy who don't reckon.
#pragma once

#include "game/guide/BestChoice.h"

namespace game
{

// Whatever can be paid: the next floor, the newest floor's level, the others', then the elevator and the hall.
std::optional<Choice> LitChoice();

// What the glove of the hints shows.
std::optional<Choice> LedChoice();

} // namespace game
