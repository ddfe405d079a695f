// Clock, calendar and countdown texts. Times are seconds since 1970 unless the name says otherwise; the game's day
// changes at 00:00 UTC for every player, and GameDay counts it.
#pragma once

#include <cstdint>
#include <string>

namespace game::TimeUtil
{

std::int64_t GetCurrentUTCMilliSeconds();
std::int64_t GetCurrentUTCSeconds();
std::int64_t GetLocalUTCSeconds(); // local time, less that of 1970-01-01 00:00 UTC

// The next 00:00 after a time; at midnight itself, that of the day after.
std::int64_t GetTomorrowBeginUTCSeconds();
std::int64_t GetTomorrowBeginUTCSeconds(std::int64_t time);

bool IsSameDay(std::int64_t a, std::int64_t b);
bool IsWithinDay(std::int64_t a, std::int64_t b); // less than 24 hours lie between them
bool IsNextDay(std::int64_t a, std::int64_t b);   // b lies on a later day
bool DifferFourDays(std::int64_t earlier, std::int64_t later);

// The day as a number: 20240131.
int GetDateNumber(std::int64_t time);
bool IsSameDate(std::int64_t time, int date);

// Lengths of time; what is below 0 counts as 0, and started seconds are not shown.
std::string GetTimeHourString(double milliseconds); // "01:02:05"; hours go on beyond 24
std::string GetTimeStrFromSeconds(double seconds);  // "01:02:05"
std::string GetTimeHMFromSeconds(double seconds);   // "01:02"
std::string GetDHMS(std::int64_t seconds);          // "1d 2h 3m 4s"

std::string GetCurrentTimeString();                    // "2024-01-31T07:05:09.042Z"
std::int64_t ParseTimeString(const std::string& time); // back to milliseconds; 0 when it is no such text

// A length of time in parts, for texts that name them one by one.
struct Span
{
    std::int64_t days, hours, minutes, seconds;
};
Span Split(double seconds);

} // namespace game::TimeUtil
