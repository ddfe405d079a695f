/*
 * Calendar sums and texts on plain numbers of seconds. The current time comes from the engine's
 * clock, not from the stamp that TimeManager holds for a frame. Day comparisons rest on DayOf,
 * dates on DateOf, and the countdown texts on Split, so that rounding and limits are the same in
 * all of them.
 */
#include "foundation/time/TimeUtil.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>

#include <fmt/format.h>

#include "engine/core/World.h"

namespace game::TimeUtil
{

namespace
{

constexpr std::int64_t secondsPerDay = 86400;
constexpr double longestSpan = 1e12; // seconds; a division by a speed of 0 must still show a text

std::int64_t DayOf(std::int64_t time)
{
    // Cuts at midnight UTC for times from 0 on: 86399 is day 0 and 86400 is day 1.
    return time / secondsPerDay;
}

// Seconds that the local clock is ahead of UTC at a time.
std::int64_t LocalOffset(std::time_t time)
{
    std::tm local{};
    localtime_r(&time, &local);
    // Includes daylight saving as it applies at that time, so the result depends on the argument.
    return local.tm_gmtoff;
}

std::chrono::year_month_day DateOf(std::int64_t time)
{
    return std::chrono::floor<std::chrono::days>(std::chrono::sys_seconds(std::chrono::seconds(time)));
}

} // namespace

std::int64_t GetCurrentUTCMilliSeconds()
{
    return engine::World::Instance().Time().UtcMilliseconds();
}

std::int64_t GetCurrentUTCSeconds()
{
    return GetCurrentUTCMilliSeconds() / 1000;
}

std::int64_t GetLocalUTCSeconds()
{
    const auto now = GetCurrentUTCSeconds();
    // Taking off the offset of 1970 leaves only what has changed since: a zone 8 hours ahead both
    // then and now gives plain UTC seconds.
    return now + LocalOffset(now) - LocalOffset(0);
}

std::int64_t GetTomorrowBeginUTCSeconds()
{
    return GetTomorrowBeginUTCSeconds(GetCurrentUTCSeconds());
}

std::int64_t GetTomorrowBeginUTCSeconds(std::int64_t time)
{
    return (DayOf(time) + 1) * secondsPerDay;
}

bool IsWithinDay(std::int64_t a, std::int64_t b)
{
    // Measures distance, not dates: 23:00 and 01:00 the next day pass here but fail IsSameDay.
    return std::abs(b - a) < secondsPerDay;
}

bool IsSameDay(std::int64_t a, std::int64_t b)
{
    return DayOf(a) == DayOf(b);
}

bool IsNextDay(std::int64_t a, std::int64_t b)
{
    // Any later day will do, not just the following one.
    return DayOf(a) < DayOf(b);
}

bool DifferFourDays(std::int64_t earlier, std::int64_t later)
{
    // Counts midnights, not hours: from 23:59 on day 1 to 00:00 on day 5 is four, though little
    // more than three days pass.
    return DayOf(later) - DayOf(earlier) == 4;
}

int GetDateNumber(std::int64_t time)
{
    const auto date = DateOf(time);
    // Year, month and day take separate decimal places, so later dates have greater numbers.
    return static_cast<int>(date.year()) * 10000 +
           static_cast<int>(static_cast<unsigned>(date.month()) * 100 + static_cast<unsigned>(date.day()));
}

bool IsSameDate(std::int64_t time, int date)
{
    return GetDateNumber(time) == date;
}

Span Split(double seconds)
{
    // Put this way round so that NaN, which fails every comparison, also gives zeros.
    if (!(seconds > 0))
        return {};
    // The cap comes first, so that even infinity fits the integer. Rounding to milliseconds before
    // cutting hides floating-point error: 1.9999 gives 2, while 1.999 gives 1.
    const std::int64_t whole = std::llround(std::min(seconds, longestSpan) * 1000) / 1000;
    // 93784 seconds become 1 day, 2 hours, 3 minutes and 4 seconds.
    return {whole / secondsPerDay, whole / 3600 % 24, whole / 60 % 60, whole % 60};
}

std::string GetTimeHourString(double milliseconds)
{
    return GetTimeStrFromSeconds(milliseconds / 1000);
}

std::string GetTimeStrFromSeconds(double seconds)
{
    const auto span = Split(seconds);
    // Days are folded back into hours, so 90061 seconds read "25:01:01".
    return fmt::format("{:02}:{:02}:{:02}", span.days * 24 + span.hours, span.minutes, span.seconds);
}

std::string GetTimeHMFromSeconds(double seconds)
{
    const auto span = Split(seconds);
    return fmt::format("{:02}:{:02}", span.days * 24 + span.hours, span.minutes);
}

std::string GetDHMS(std::int64_t seconds)
{
    const auto span = Split(static_cast<double>(seconds));
    return fmt::format("{}d {}h {}m {}s", span.days, span.hours, span.minutes, span.seconds);
}

std::string GetCurrentTimeString()
{
    // Read once, so that the date, the time and the milliseconds belong to the same moment.
    const auto now = GetCurrentUTCMilliSeconds();
    const auto seconds = now / 1000;
    const auto date = DateOf(seconds);
    return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}.{:03}Z", static_cast<int>(date.year()),
                       static_cast<unsigned>(date.month()), static_cast<unsigned>(date.day()), seconds / 3600 % 24,
                       seconds / 60 % 60, seconds % 60, now % 1000);
}

std::int64_t ParseTimeString(const std::string& time)
{
    int year, hour, minute, second, millisecond;
    unsigned month, day;
    // All seven numbers must be found. The last is taken as a count of milliseconds, not as a
    // fraction: "042" is 42, but "5" would be 5 and not 500.
    if (std::sscanf(time.c_str(), "%d-%u-%uT%d:%d:%d.%dZ", &year, &month, &day, &hour, &minute, &second,
                    &millisecond) != 7)
        return 0;
    using namespace std::chrono;
    const sys_days date = std::chrono::year(year) / std::chrono::month(month) / std::chrono::day(day);
    return duration_cast<milliseconds>(date.time_since_epoch() + hours(hour) + minutes(minute) + seconds(second))
               .count() +
           millisecond;
}

} // namespace game::TimeUtil
