/*
 * Works out everything about festivals from today's number and keeps no state of its own: a
 * festival's number alone gives its days, its status and its map.
 */
#include "server/Festivals.h"

#include "foundation/time/GameDay.h"
#include "foundation/towns/SceneId.h"

namespace game::Festivals
{

namespace
{

constexpr int daysOn = 3;
constexpr int period = daysOn + 1;

int FirstDay(int number)
{
    return (number - 1) * period + 1;
}

} // namespace

int Current()
{
    // The rest day already belongs to the next festival: day 3 gives 1, day 4 gives 2.
    return GameDay::Instance().Today() / period + 1;
}

int LastBegun()
{
    return (GameDay::Instance().Today() - 1) / period + 1;
}

int Find(const std::string& id)
{
    int number = Current();
    while (number > 0 && Describe(number).event_id != id)
        --number;
    return number;
}

EventPojo Describe(int number)
{
    auto& days = GameDay::Instance();
    const int begin = FirstDay(number), end = begin + daysOn;
    auto maps = TownsOf(TownKind::Festival);
    // Number 0, which Find returns for an unknown id, gets the first map instead of a negative
    // index.
    const auto& map = *std::ranges::next(maps.begin(), std::max(number - 1, 0) % std::ranges::distance(maps));
    return {fmt::format("festival-{}", number), map.Number(), days.Begin(begin), days.Begin(end),
            days.Today() < begin ? EventStatus::Waiting
            : days.Today() < end ? EventStatus::OnGoing
                                 : EventStatus::Finished};
}

double DaysPlayed(int number)
{
    return std::min(GameDay::Instance().Now() - FirstDay(number), 1.0 * daysOn);
}

} // namespace game::Festivals
