#include "engine/core/Clock.h"

#include <algorithm>
#include <chrono>
#include <cmath>

namespace engine
{

std::int64_t Clock::UtcMilliseconds() const
{
    if (driven)
        return std::llround((utcOffset + now) * 1000);
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

void Clock::DriveUtc(std::int64_t milliseconds)
{
    driven = true;
    utcOffset = static_cast<double>(milliseconds) / 1000 - now;
}

int Clock::Advance(float seconds)
{
    delta = std::max(seconds, 0.0001f);
    now += delta;
    ++frame;

    // A long stall is not made up for: what is left over after the last step is dropped.
    fixedDue += delta;
    const int steps = static_cast<int>(fixedDue / fixedStep);
    if (steps > mostFixedSteps)
    {
        fixedDue = 0;
        return mostFixedSteps;
    }
    fixedDue -= steps * static_cast<double>(fixedStep);
    return steps;
}

} // namespace engine
