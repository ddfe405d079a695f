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
    static const std::vector<Town> maps(TownsOf(TownKind::Festival).begin(), TownsOf(TownKind::Festival).end());
    const auto& map = maps[static_cast<std::size_t>(std::max(number - 1, 0)) % maps.size()];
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
