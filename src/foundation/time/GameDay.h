// What day it is: one on at each midnight UTC, never back with the clock. Whatever comes anew each day keeps the number
// of the day for which it counts, and asks here whether that is still today; so does the game server in the program.
//
// Nobody tells whether the clock is right. Days that one ahead has given stay. One that was set back and returns has
// not moved: what lies beyond the furthest day that it had left counts, less what was counted meanwhile. Behind that
// day, a step forward over midnight is one day, however long it is. So whoever comes back to the right time has all
// days that have really passed, and at most one more for each step on the way there.
#pragma once

#include <cstdint>
#include <functional>

#include "foundation/saves/CustomPrefsController.h"
#include "foundation/Singleton.h"
#include "foundation/time/TimeManager.h"

namespace game
{

class GameDay : public Singleton<GameDay>
{
public:
    GameDay();

    int Today();                 // the first day is 1
    double Now();                // days, with the part of this one that is over
    std::int64_t Begin(int day); // by the clock, in milliseconds since 1970
    std::int64_t SecondsLeft();  // of today

    std::function<void()> onNewDay{}; // while the game runs

private:
    static constexpr std::int64_t dayLength = 86'400'000; // milliseconds

    // Days of the clock are those since 1970.
    struct Count
    {
        int today = 1;
        std::int64_t clockDay = TimeManager::CurrentUtcMilliSeconds() / dayLength;
        std::int64_t leftDay = 0;         // the furthest from which the clock was set back
        std::int64_t firstDay = clockDay; // on which day 1 would have been, had the clock always gone on
        JSON_RECORD(Count, today, clockDay, leftDay, firstDay)
    };
    void MoveOn();

    CustomPrefsController store;
    Slot<std::string> saved{store, "GameDay"};
    Count count;
    int announced = 0; // 0: not yet since the start
    EverySecond tick;
};

} // namespace game
