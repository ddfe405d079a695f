// Something that runs for a while and then ends by itself, also while the player is away, such as a boost. It lives
// in two numbers of its owner's saved record. Each second they say anew what is left, so that a clock that is set back
// makes it a second longer at most.
#pragma once

#include <limits>

#include "foundation/time/TimeManager.h"

namespace game
{

class RunningTime
{
public:
    using OnChange = std::function<void(bool stateChanged)>;

    // Since when it runs, and for how many seconds; 0 when it doesn't. The owner hears when there is more of it, of
    // each second, and whether it has just begun or ended by that, and saves the record.
    RunningTime(std::int64_t& start, int& length, OnChange onChange);

    bool IsRunning() const { return Left() > 0; }
    std::int64_t Left() const; // seconds

    // Begins it, or lets it last longer, as long as the most at the end.
    void Lengthen(int seconds, int most = std::numeric_limits<int>::max());

private:
    void Pass();

    std::int64_t& start;
    int& length;
    OnChange onChange;
    EverySecond tick{[this] { Pass(); }};
};

} // namespace game
