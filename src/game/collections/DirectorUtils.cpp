/*
 * Takes a reward number apart by division and remainder: 2007 gives map 2 and id "7".
 */
#include "game/collections/DirectorUtils.h"

#include "ui/look/ThemeUtil.h"

namespace game::DirectorUtils
{

SceneId GetSceneId(int rewardId)
{
    return rewardId < 1000 ? ThemeUtil::Theme() : static_cast<SceneId>(rewardId / 1000);
}

std::string GetDirectorId(int rewardId)
{
    return std::to_string(rewardId % 1000);
}

} // namespace game::DirectorUtils
