// What the social network is told of the game. Nothing is sent or counted while it is not started.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace game::SocialReports
{

void Start(); // again when the game is started already: it tells that the game is in use
void Send(std::string_view event, std::optional<float> value, std::string_view key, std::string_view text);

} // namespace game::SocialReports
