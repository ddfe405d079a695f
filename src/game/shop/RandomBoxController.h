// The gift that flies past now and then. Each map has its own, and its own limit a day. Whoever shows it makes
// one of these, and with it a new wait begins.
#pragma once

#include <cstdint>

#include "config/RewardModel.h"
#include "foundation/CurrencyType.h"
#include "foundation/Json.h"
#include "foundation/time/TimeManager.h"
#include "foundation/towns/SceneId.h"

namespace game
{

struct RandomBoxSaveModel
{
    std::int64_t AppearTime = 0; // of the last one
    int RewardTimes = 0;         // taken today
    bool ShowingBox = false;
    int RewardDiamondTimes = 0; // of them with diamonds
    int Day = 0;                // for which both count
    JSON_RECORD(RandomBoxSaveModel, AppearTime, RewardTimes, ShowingBox, RewardDiamondTimes, Day)
};

struct RandomboxRewardModel : RewardModel
{
    static constexpr int MONEY_TYPE = 1; // for a video or diamonds, not free

    int RandomBoxType = 0;

    bool IsMoneyType() const { return RandomBoxType == MONEY_TYPE; }
    CurrencyType Currency() const { return static_cast<CurrencyType>(Id); }
};

class RandomBoxController
{
public:
    RandomBoxController();

    bool ShowingBox() const;                     // RandomBoxStateChange says when it comes and goes
    RandomboxRewardModel GetRewardModel() const; // draws what is in one
    void GetReward(const RandomboxRewardModel& reward);

private:
    bool ReachMax() const;
    void UpdateTime();
    void CheckDay();
    void Wait(); // for the next one
    void Save() const;

    const SceneId map;
    RandomBoxSaveModel model;
    std::int64_t since = 0; // waits for the next one; UTC seconds
    int interval = 0;
    EverySecond tick{[this] { UpdateTime(); }};
};

} // namespace game
