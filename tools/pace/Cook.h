// The kitchen of the map in play without its picture, and a player who makes one move a second there: packs what a
// guest has ordered, puts equal foods together, buys what there are coins for, and gives up the smallest one when
// nothing else goes.
#pragma once

#include "game/kitchen/KitchenWork.h"

namespace game
{

class Cook
{
public:
    void PassSecond();

private:
    float now = 0; // since the kitchen was last opened
    KitchenWork work{now};
};

} // namespace game
