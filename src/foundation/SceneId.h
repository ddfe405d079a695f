// The maps: each is a building with an economy, a scene and a folder of tables of its own. The numbers name the
// folders, the names stand in saves.
#pragma once

#include "engine/core/Enum.h"

namespace game
{

NAMED_ENUM(SceneId, Main = 1, Scene2, Scene3, Scene4, Event1 = 101, Event2, Event3)

constexpr bool IsEventSceneId(SceneId map)
{
    return map >= SceneId::Event1 && map <= SceneId::Event3;
}

} // namespace game
