// A player in the kitchen of the map in play, who makes one move a second: packs what a guest has ordered, puts equal
// foods together, buys what there are coins for, and gives up the smallest one when nothing else goes.
#pragma once

namespace game
{

void Cook();

} // namespace game
