// The short id under which players know each other: the name of who has not chosen one.
#pragma once

#include <algorithm>
#include <string>
#include <string_view>

namespace game
{

inline std::string ShortId(std::string_view userId)
{
    constexpr std::size_t shown = 8;
    return userId.empty() ? "" : "MOXA_" + std::string(userId.substr(userId.size() - std::min(userId.size(), shown)));
}

} // namespace game
