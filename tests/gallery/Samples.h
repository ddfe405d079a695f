// Samples of what no screen of the game shows: texts with links and pictures, typed out and tapped, emoticons, and the
// services around the game.
#pragma once

#include "engine/core/Node.h"

namespace gallery
{

void AddRichTexts(engine::Node& sheet);
void AddServices(engine::Node& sheet);

} // namespace gallery
