// The content that the game asks for by name.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/services/Content.h"

namespace game::ResourceUtil
{

// A text file by its path without extension; none when it is missing.
inline std::optional<std::string> GetTextAsset(std::string_view path)
{
    return engine::Content::Instance().Text(path);
}

} // namespace game::ResourceUtil
