// Ways for things that float across the screen.
#pragma once

#include <vector>

#include "engine/core/Math.h"

namespace game::PathUtil
{

// So many points from a start to a target, both in the world: first along the height of the start, in waves.
std::vector<engine::Vec3> GetMovePath(const engine::Vec3& start, const engine::Vec3& target, int count);

} // namespace game::PathUtil
