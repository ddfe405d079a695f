#include "foundation/time/RunningTime.h"

#include <algorithm>

namespace game
{

RunningTime::RunningTime(std::int64_t& start, int& length, std::function<void()> onSecond)
    : start(start),
      length(length),
      onSecond(std::move(onSecond))
{
}

std::int64_t RunningTime::Left() const
{
    const auto left = start + length - TimeManager::CurrentUtcSeconds();
    return std::clamp<std::int64_t>(left, 0, std::max(length, 0));
}

void RunningTime::Lengthen(int seconds, int most)
{
    length = static_cast<int>(std::min<std::int64_t>(seconds + Left(), most));
    start = TimeManager::CurrentUtcSeconds();
}

void RunningTime::Pass()
{
    if (length <= 0)
        return;
    length = static_cast<int>(Left());
    start = length > 0 ? TimeManager::CurrentUtcSeconds() : 0;
    onSecond();
}

} // namespace game
