// The pictures that players choose for themselves.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game::AvatarUtil
{

// Those that the player may choose from. "FB" is the picture of a social network, for who is logged in there.
std::vector<std::string> GetAvatarList();

// The sprite of an avatar; that of the first one for players without any.
std::string GetAvatarIcon(std::string_view id);

} // namespace game::AvatarUtil
