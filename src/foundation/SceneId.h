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

// The map whose look a map has: events borrow that of the main map and of the countries.
constexpr SceneId ThemeOf(SceneId map)
{
    return IsEventSceneId(map) ? static_cast<SceneId>(static_cast<int>(map) - 100) : map;
}

} // namespace game
