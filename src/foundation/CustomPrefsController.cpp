#include "foundation/CustomPrefsController.h"

#include "foundation/CommonDataHandle.h"

namespace game
{

std::string CustomPrefsController::KeyOf(std::string_view name) const
{
    if (!map)
        return fmt::format("new_{}", name);
    // Each event starts its maps afresh; what earlier events saved stays under their ids.
    auto prefix = IsEventSceneId(*map) ? CommonDataHandle::Instance().EventId.Get() : std::string();
    if (prefix.empty())
        prefix = engine::NameOf(*map);
    return fmt::format("new_{}/{}", prefix, name);
}

} // namespace game
