// A player in the kitchen of the map in play, who makes one move a second: puts equal foods together, buys what there
// are coins for, and gives up the smallest one when nothing else goes. What a guest has ordered is packed when the
// kitchen is ahead of the floors, or when orders come first.
#pragma once

namespace game
{

void Cook(bool ordersFirst);

} // namespace game
