// What the game gives to somebody who watches all its videos: turbo, boosts and jumps over time, diamonds, boxes of
// staff, and what flies past. The diamonds buy further boxes, and better staff.
#pragma once

#include <optional>

#include "game/shop/RandomBoxController.h"

namespace game
{

class Gifts
{
public:
    void Take();     // what there is now, but for the jumps
    void TakeJump(); // brings most when nothing is left to buy, at the end of a visit

private:
    void TakeDiamonds();
    void CatchBox();

    std::optional<RandomBoxController> boxes;
    int diamondDay = 0; // on which they were last taken
};

} // namespace game
