// The days of the game server: one on at each midnight UTC, never back with the clock. A clock that was more than a day
// ahead is believed again at once, and its days stay counted. One that was set back and returns has not moved.
#pragma once

#include <cstdint>

#include "net/ServerRecords.h"

namespace game
{

class ServerDays
{
public:
    void MoveOn(std::int64_t milliseconds); // to this time of the clock

    int Today() const { return today; } // the first day is 1
    double Now() const;                 // days, with the part of this one that is over
    std::int64_t Begin(int day) const;  // by the clock, in milliseconds since 1970

private:
    int today = 1;
    std::int64_t clockDay = 0; // since 1970
    std::int64_t leftDay = 0;  // from which the clock was set back; 0 once a day has passed since
    std::int64_t clock = 0;    // milliseconds; not saved
    JSON_RECORD(ServerDays, today, clockDay, leftDay)
};

} // namespace game
