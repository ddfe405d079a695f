// The time of day of the game: the device's, in UTC, taken once a frame, so that everything that happens in a frame
// happens at one moment. Countdowns and time stamps read it here.
#pragma once

#include <cstdint>

namespace game::TimeManager
{

std::int64_t CurrentUtcMilliSeconds();
std::int64_t CurrentUtcSeconds();

void UpdateTime(); // once a frame, before all else

} // namespace game::TimeManager
