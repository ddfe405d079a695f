/*
 * Parses a path from JSON content, all or nothing: a fault in one point discards the whole list.
 */
#include "engine/motion/PositionDefine.h"

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "engine/services/Content.h"

namespace engine
{

std::optional<PositionDefine> PositionDefine::Load(std::string_view path)
{
    const auto text = Content::Instance().Text(path);
    if (!text)
        return std::nullopt;
    try
    {
        PositionDefine define;
        const auto file = nlohmann::ordered_json::parse(*text);
        // A missing list or a pair that is too short throws here, and the catch below turns that
        // into an empty result.
        for (const auto& point : file.at("PosDefineModelList"))
            define.PosDefineModelList.emplace_back(point.at(0), point.at(1));
        return define;
    }
    catch (const std::exception& fault)
    {
        LogError("{}: {}", path, fault.what());
        return std::nullopt;
    }
}

} // namespace engine
