// Opens the game's page in its store and tells the statistics so. Nothing calls it: the window that asks for a rating
// opens the page itself.
#pragma once

namespace game::RateApp
{

void RateUs();

} // namespace game::RateApp
