// Directors in rewards. One number names them: 1000 * map + id; without a map, those of the map in play are meant.
#pragma once

#include <string>

#include "foundation/towns/SceneId.h"

namespace game::DirectorUtils
{

SceneId GetSceneId(int rewardId);
std::string GetDirectorId(int rewardId);

} // namespace game::DirectorUtils
