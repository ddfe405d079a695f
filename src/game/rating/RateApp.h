// Opens the game's page in its store and tells the statistics so.
#pragma once

namespace game::RateApp
{

void RateUs();

} // namespace game::RateApp
