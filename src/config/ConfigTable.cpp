/*
 * Looks contents up by map, loads a missing one and keeps it; entries are not removed, so pointers
 * handed out stay valid as maps are added.
 */
#include "config/ConfigTable.h"

#include <fmt/format.h>

#include "config/LiveGame.h"

namespace game
{

const void* KeptContents::OfAllMaps() const
{
    if (const auto found = contents.find({}); found != contents.end())
        return found->second.get();
    return contents.emplace(SceneId{}, load(name)).first->second.get();
}

const void* KeptContents::OfMap(SceneId map) const
{
    const auto folder = map == SceneId{} ? LiveGame::Instance().CurrentSceneId() : map;
    if (const auto found = contents.find(folder); found != contents.end())
        return found->second.get();
    // Loads before anything is stored, so a throw leaves no entry behind. Map 2 and "Food_Data"
    // make "2/Food_Data".
    const auto content = load(fmt::format("{}/{}", static_cast<int>(folder), name));
    return contents.emplace(folder, content).first->second.get();
}

} // namespace game
