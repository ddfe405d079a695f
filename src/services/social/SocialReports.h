// What the social network is told of the game. Nothing is sent or counted while it is not started.
#pragma once

#include <optional>
#include <string_view>

#include "foundation/Json.h"

namespace game::SocialReports
{

void Start(); // also when it has started: it then tells that the game is in use
void Send(std::string_view event, std::optional<float> value, const Json& parameters);

} // namespace game::SocialReports
