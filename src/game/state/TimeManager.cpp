/*
 * Holds one time stamp that stands still between calls of UpdateTime; seconds are cut off, not
 * rounded, so 1999 milliseconds give 1.
 */
#include "game/state/TimeManager.h"

#include "foundation/TimeUtil.h"

namespace game::TimeManager
{

namespace
{

std::int64_t& Current()
{
    // Filled at the first use, so a reader that comes before the first UpdateTime still gets a
    // real time.
    static std::int64_t milliseconds = TimeUtil::GetCurrentUTCMilliSeconds();
    return milliseconds;
}

} // namespace

std::int64_t CurrentUtcMilliSeconds()
{
    return Current();
}

std::int64_t CurrentUtcSeconds()
{
    return Current() / 1000;
}

void UpdateTime()
{
    Current() = TimeUtil::GetCurrentUTCMilliSeconds();
}

} // namespace game::TimeManager
