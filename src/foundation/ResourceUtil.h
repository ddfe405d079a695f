// The content that the game asks for by name.
#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/services/Content.h"
#include "foundation/Json.h"

namespace game::ResourceUtil
{

// A text file by its path without extension; none when it is missing.
inline std::optional<std::string> GetTextAsset(std::string_view path)
{
    return engine::Content::Instance().Text(path);
}

// A record or list from a JSON file; none when it is missing. Damaged content throws.
template <class T> std::optional<T> GetConfig(std::string_view path)
{
    const auto text = GetTextAsset(path);
    if (!text)
        return std::nullopt;
    try
    {
        return Json::parse(*text).template get<T>();
    }
    catch (const std::exception& fault)
    {
        throw std::runtime_error(std::string(path) + ": " + fault.what());
    }
}

// For settings without which their owner can do nothing: throws when the file is missing.
template <class T> T NeedConfig(std::string_view path)
{
    if (auto config = GetConfig<T>(path))
        return *std::move(config);
    throw std::runtime_error(std::string(path) + " is missing");
}

} // namespace game::ResourceUtil
