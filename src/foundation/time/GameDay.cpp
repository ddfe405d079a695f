#include "foundation/time/GameDay.h"

#include <algorithm>

namespace game
{

namespace
{

constexpr std::int64_t dayLength = 86'400'000; // milliseconds

} // namespace

GameDay::GameDay()
    : count(saved.GetJson(former.GetJson<Former>().days)),
      tick(
          [this]
          {
              const int former = std::exchange(announced, Today());
              if (former != 0 && former != announced && onNewDay)
                  onNewDay();
          })
{
    saved.SetJson(count);
}

void GameDay::MoveOn()
{
    const auto day = TimeManager::CurrentUtcMilliSeconds() / dayLength;
    if (day == count.clockDay || day == count.clockDay - 1)
        return;
    if (day < count.clockDay)
        count.leftDay = std::max(count.leftDay, count.clockDay);
    else if (count.clockDay != 0)
    {
        const auto from = day >= count.leftDay ? std::max(count.clockDay, count.leftDay) : count.clockDay;
        count.today += static_cast<int>(day - from);
        count.leftDay = 0;
    }
    count.clockDay = day;
    saved.SetJson(count);
}

int GameDay::Today()
{
    MoveOn();
    return count.today;
}

double GameDay::Now()
{
    return Today() + static_cast<double>(TimeManager::CurrentUtcMilliSeconds() % dayLength) / dayLength;
}

std::int64_t GameDay::Begin(int day)
{
    const int today = Today();
    return (count.clockDay + day - today) * dayLength;
}

std::int64_t GameDay::SecondsLeft()
{
    return (Begin(Today() + 1) - TimeManager::CurrentUtcMilliSeconds() + 999) / 1000;
}

} // namespace game
