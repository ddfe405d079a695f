/*
 * Counts the server's days as the clock moves, and turns them back into clock time by the distance
 * between clockDay and today.
 */
#include "server/ServerDays.h"

#include <algorithm>

namespace game
{

namespace
{

constexpr std::int64_t dayLength = 86'400'000; // milliseconds

} // namespace

void ServerDays::MoveOn(std::int64_t milliseconds)
{
    clock = milliseconds;
    const auto day = milliseconds / dayLength;
    if (day == clockDay - 1)
        return;
    if (day < clockDay)
        leftDay = std::max(leftDay, clockDay);
    else if (clockDay != 0 && day > clockDay)
    {
        // Set back from day 100 to 90 and then on to 101, today gains 1, not 11.
        today += static_cast<int>(day - (day >= leftDay ? std::max(clockDay, leftDay) : clockDay));
        leftDay = 0;
    }
    clockDay = day;
}

double ServerDays::Now() const
{
    return today + static_cast<double>(clock % dayLength) / dayLength;
}

std::int64_t ServerDays::Begin(int day) const
{
    return (clockDay + day - today) * dayLength;
}

} // namespace game
