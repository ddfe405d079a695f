// The echo of a small, soft room.
#pragma once

#include <vector>

namespace sounds
{

// Adds the echo to both sides; it takes so many seconds to fade.
void AddRoom(std::vector<double>& left, std::vector<double>& right, double strength, double seconds);

} // namespace sounds
