// Counts what the player has used for free today. All counters start anew each day.
#pragma once

#include <cstdint>

#include "engine/core/Enum.h"
#include "foundation/Json.h"
#include "foundation/Singleton.h"
#include "foundation/time/TimeManager.h"

namespace game
{

NAMED_ENUM(FreeTimesType, SpeedUp = 1, IncomeUp, AutoMerge, AutoBuy, Skip, DeBox)

struct FreeTimesModel
{
    int FreeSpeedTimes = 0;
    int FreeIncomeTimes = 0;
    int FreeSkipTimes = 0;
    int FreeBoxTimes = 0;
    int FreeAutoBuyTimes = 0;
    int FreeAutoMergeimes = 0;
    std::int64_t LastCheckTime = 0;
    int Day = 0; // for which they count
    JSON_RECORD(FreeTimesModel, FreeSpeedTimes, FreeIncomeTimes, FreeSkipTimes, FreeBoxTimes, FreeAutoBuyTimes,
                FreeAutoMergeimes, LastCheckTime, Day)
};

class FreeTimesManager : public Singleton<FreeTimesManager>
{
public:
    FreeTimesManager();

    int TodayUseTimes(FreeTimesType type) const;
    int FreeMaxNumOneDay(FreeTimesType type) const;
    int TodayFreeFrequency(FreeTimesType type) const { return FreeMaxNumOneDay(type) - TodayUseTimes(type); } // left
    bool HasFreeTimes(FreeTimesType type) const { return TodayFreeFrequency(type) > 0; }
    bool ReachMaxNum(FreeTimesType type) const { return !HasFreeTimes(type); }

    // Counts a use. Whoever grants it has asked before.
    void AddFreeFrequency(FreeTimesType type);

    std::int64_t FreeCountDown() const; // seconds until the counters start anew

private:
    bool BeginDay(); // false: it has begun
    void SaveModel() const;

    FreeTimesModel model;
    EverySecond tick;
};

} // namespace game
