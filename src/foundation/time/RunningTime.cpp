/*
 * Works on two numbers that belong to the owner and must outlive this object. Each change moves
 * the start to now and the length to what is left, then tells the owner.
 */
#include "foundation/time/RunningTime.h"

#include <algorithm>

namespace game
{

RunningTime::RunningTime(std::int64_t& start, int& length, OnChange onChange)
    : start(start),
      length(length),
      onChange(std::move(onChange))
{
}

std::int64_t RunningTime::Left() const
{
    const auto left = start + length - TimeManager::CurrentUtcSeconds();
    // The upper bound keeps a clock set back from giving more than the stored length; the inner
    // max keeps the bounds of clamp in order.
    return std::clamp<std::int64_t>(left, 0, std::max(length, 0));
}

void RunningTime::Lengthen(int seconds, int most)
{
    const bool wasRunning = IsRunning();
    // Left is read before the start moves. With 30 seconds left, 60 more and a most of 80, the
    // result is 80.
    length = static_cast<int>(std::min<std::int64_t>(seconds + Left(), most));
    start = TimeManager::CurrentUtcSeconds();
    onChange(!wasRunning);
}

void RunningTime::Pass()
{
    if (length <= 0)
        return;
    length = static_cast<int>(Left());
    start = length > 0 ? TimeManager::CurrentUtcSeconds() : 0;
    onChange(length == 0);
}

} // namespace game
