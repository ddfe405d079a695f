// The short id under which players know each other: the name of who has not chosen one.
#pragma once

#include <algorithm>
#include <string>
#include <string_view>

#include "engine/draw/Utf8.h"

namespace game
{

inline std::string GetUserDisId(std::string_view userId)
{
    constexpr std::size_t shown = 8;
    const auto letters = engine::CharacterCount(userId);
    userId.remove_prefix(engine::FirstCharacters(userId, letters - std::min(letters, shown)).size());
    return userId.empty() ? "" : "MOXA_" + std::string(userId);
}

} // namespace game
