#include "foundation/saves/CustomPrefsController.h"

#include "foundation/saves/CommonDataHandle.h"

namespace game
{

namespace
{

// Each event starts its maps afresh; what earlier events saved stays under their ids.
std::string FolderOf(SceneId map)
{
    const auto event = IsEventSceneId(map) ? CommonDataHandle::Instance().EventId.Get() : std::string();
    if (event.empty())
        return engine::NameOf(map);
    const bool isTown = std::ranges::count(NamesOf(map).Members(), event, &engine::EnumNames::Member::name) > 0;
    return isTown ? "Event/" + event : event;
}

} // namespace

std::string CustomPrefsController::KeyOf(std::string_view name) const
{
    return map ? fmt::format("new_{}/{}", FolderOf(*map), name) : fmt::format("new_{}", name);
}

} // namespace game
