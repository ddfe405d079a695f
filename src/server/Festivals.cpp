#include "server/Festivals.h"

#include "foundation/SceneId.h"

namespace game::Festivals
{

namespace
{

constexpr int daysOn = 3;
constexpr int period = daysOn + 1;
constexpr int themes = 3;

int FirstDay(int number)
{
    return (number - 1) * period + 1;
}

} // namespace

int Current(const ServerDays& days)
{
    return days.Today() / period + 1;
}

int LastBegun(const ServerDays& days)
{
    return (days.Today() - 1) / period + 1;
}

int Find(const std::string& id, const ServerDays& days)
{
    int number = Current(days);
    while (number > 0 && Describe(number, days).event_id != id)
        --number;
    return number;
}

EventPojo Describe(int number, const ServerDays& days)
{
    const int begin = FirstDay(number), end = begin + daysOn;
    return {fmt::format("festival-{}", number), static_cast<int>(SceneId::Event1) + (number - 1) % themes,
            days.Begin(begin), days.Begin(end),
            days.Today() < begin ? EventStatus::Waiting
            : days.Today() < end ? EventStatus::OnGoing
                                 : EventStatus::Finished};
}

double DaysPlayed(int number, const ServerDays& days)
{
    return std::min(days.Now() - FirstDay(number), 1.0 * daysOn);
}

} // namespace game::Festivals
