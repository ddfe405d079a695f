/*
 * Counts game days in a saved record that follows the clock. The public methods reach MoveOn
 * through Today, so the record is up to date before it is used. The tick asks each second and
 * calls onNewDay when the number has changed, except on its first run, which only notes the day.
 */
#include "foundation/time/GameDay.h"

#include <algorithm>

namespace game
{

GameDay::GameDay()
    : count(saved.GetJson<Count>()),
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
    auto day = TimeManager::CurrentUtcMilliSeconds() / dayLength;
    // A clock one day behind counts as unmoved, so small corrections around midnight change
    // nothing.
    if (day == count.clockDay || day == count.clockDay - 1)
        return;
    if (day < count.clockDay)
        count.leftDay = std::max(count.leftDay, count.clockDay);
    else
    {
        // With today 5, clockDay 100 and firstDay 96, a clock set back to 90 leaves leftDay 100. A
        // return to 101 is then recognised and gives max(5, 101 - 96 + 1) = 6, while a step from
        // 90 to 95 adds just one day.
        const bool isBack = count.clockDay < count.leftDay && day > count.clockDay + 1 && day >= count.leftDay - 1;
        count.today = std::max(count.today + (isBack ? 0 : 1), static_cast<int>(day - count.firstDay) + 1);
        if (isBack)
            day = std::max(day, count.leftDay);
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
    // Must come before clockDay is read, since it may move it.
    const int today = Today();
    return (count.clockDay + day - today) * dayLength;
}

std::int64_t GameDay::SecondsLeft()
{
    // Rounds up, so the last millisecond still shows as one second.
    return (Begin(Today() + 1) - TimeManager::CurrentUtcMilliSeconds() + 999) / 1000;
}

} // namespace game
