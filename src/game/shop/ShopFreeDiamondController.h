// The diamonds that the shop gives away, each time for a video, so many times a day.
#pragma once

#include <cstdint>

#include "foundation/Json.h"
#include "foundation/Singleton.h"
#include "foundation/time/TimeManager.h"

namespace game
{

struct FreeDiamondSaveModel
{
    std::int64_t LastRewardTime = 0;
    int RewardNum = 0; // used
    int Day = 0;       // for which they count
    JSON_RECORD(FreeDiamondSaveModel, LastRewardTime, RewardNum, Day)
};

class ShopFreeDiamondController : public Singleton<ShopFreeDiamondController>
{
public:
    ShopFreeDiamondController();

    int FreeMaxNumOneDay() const;
    int FreeDiamondNum() const;                                                         // in a gift
    int TodayFreeFrequency() const { return FreeMaxNumOneDay() - saveModel.RewardNum; } // left
    bool CanGetReward() const { return TodayFreeFrequency() > 0; }
    std::int64_t FreeCountDown() const; // seconds until there are new ones; 0 while some are left

    // Grants a gift. Whoever offers it has asked before.
    void GetFreeReward();

private:
    bool BeginDay(); // false: it has begun
    void SaveModel() const;

    FreeDiamondSaveModel saveModel;
    EverySecond tick;
};

} // namespace game
