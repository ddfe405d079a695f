/*
 * Builds a map's handle in place when first asked and never destroys it.
 */
#include "foundation/saves/SceneDataHandle.h"

#include <map>

namespace game
{

SceneDataHandle& SceneDataHandle::Of(SceneId map)
{
    static auto& handles = *new std::map<SceneId, SceneDataHandle>;
    return handles.try_emplace(map, map).first->second;
}

} // namespace game
