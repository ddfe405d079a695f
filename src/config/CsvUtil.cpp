/*
 * Turns a place into a path below the player's table folder and parses the text found there.
 */
#include "config/CsvUtil.h"

#include <stdexcept>

#include "engine/services/Content.h"
#include "foundation/saves/CommonDataHandle.h"

namespace game::CsvUtil
{

namespace
{

std::string GetCSVRoot()
{
    const auto& saved = CommonDataHandle::Instance();
    if (!saved.IsAbTestUser.Get())
        return "CSV/";
    constexpr int standardGroup = 1; // of players whose group is not settled
    // Raises the saved group to at least 1: 0 gives "CSV/AB/Group1/", 3 gives "CSV/AB/Group3/".
    return fmt::format("CSV/AB/Group{}/", std::max(saved.ABTestGroup.Get(), standardGroup));
}

} // namespace

CSVTable GetCSVTable(std::string_view place)
{
    auto path = GetCSVRoot().append(place);
    auto text = engine::Content::Instance().Text(path);
    if (!text)
        throw std::runtime_error(path + ": there is no such table");
    return {std::move(path), std::move(*text)};
}

} // namespace game::CsvUtil
