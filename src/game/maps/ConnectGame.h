// Tells the lower parts of the game what the upper ones know: the map in play, what helps the places of the building,
// and how each kind of reward comes to the player. Comes before anything else, in the game and in tools and tests.
#pragma once

namespace game
{

void ConnectGame();

} // namespace game
