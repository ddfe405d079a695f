// What the game gives to somebody who watches all its videos: turbo, boosts and jumps over time, diamonds, and boxes of
// staff. The diamonds buy further boxes, and better staff.
#pragma once

#include <cstdint>

namespace game
{

class Gifts
{
public:
    void Take();     // what there is now, but for the jumps
    void TakeJump(); // brings most when nothing is left to buy, at the end of a visit

private:
    void TakeDiamonds();

    std::int64_t lastDiamonds = 0; // UTC seconds
};

} // namespace game
