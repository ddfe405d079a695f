// What day it is: one on at each midnight UTC, never back with the clock. Whatever comes anew each day keeps the number
// of the day for which it counts, and asks here whether that is still today; so does the game server in the program.
//
// A clock that was more than a day ahead is believed again at once, and its days stay counted. One that was set back
// and returns has not moved.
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
    struct Count
    {
        int today = 1;
        std::int64_t clockDay = 0; // since 1970
        std::int64_t leftDay = 0;  // from which the clock was set back; 0 once a day has passed since
        JSON_RECORD(Count, today, clockDay, leftDay)
    };
    // Only the game server counted days before there was one count for all.
    struct Former
    {
        Count days;
        JSON_RECORD(Former, days)
    };
    void MoveOn();

    CustomPrefsController store;
    Slot<std::string> saved{store, "GameDay"};
    Slot<std::string> former{store, "GameServer"};
    Count count;
    int announced = 0; // 0: not yet since the start
    EverySecond tick;
};

} // namespace game
