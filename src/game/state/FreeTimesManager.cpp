/*
 * Counts how often each kind of free offer was used today and starts afresh on a new day. The
 * table kinds links a type to its counter in the model and to its daily limit in the config, so
 * the methods need no cases of their own. The limit is only reported: AddFreeFrequency counts
 * without comparing, which is left to the caller.
 */
#include "game/state/FreeTimesManager.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "foundation/CommonDataHandle.h"
#include "foundation/TimeUtil.h"
#include "game/state/TimeManager.h"
#include "ui/MessageManager.h"

namespace game
{

namespace
{

// The member pointer reaches the counter in whatever model is at hand, and the function reads the
// limit from the config at each call, so the table itself can be constexpr.
struct Kind
{
    FreeTimesType type;
    int FreeTimesModel::*used;
    int (*mostInADay)(const CommonConfig&);
};

constexpr Kind kinds[] = {
    {FreeTimesType::SpeedUp, &FreeTimesModel::FreeSpeedTimes,
     [](const CommonConfig& config) { return config.SpeedUpConfig.FreeSpeedUpMaxNumOneDay; }},
    {FreeTimesType::IncomeUp, &FreeTimesModel::FreeIncomeTimes,
     [](const CommonConfig& config) { return config.ShopConfig.FreeIncomePropMaxNumOneDay; }},
    {FreeTimesType::AutoMerge, &FreeTimesModel::FreeAutoMergeimes,
     [](const CommonConfig& config) { return config.AutoMergeConfig.MaxFreeNumOneDay; }},
    {FreeTimesType::AutoBuy, &FreeTimesModel::FreeAutoBuyTimes,
     [](const CommonConfig& config) { return config.AutoBuyConfig.MaxFreeNumOneDay; }},
    {FreeTimesType::Skip, &FreeTimesModel::FreeSkipTimes,
     [](const CommonConfig& config) { return config.ShopConfig.FreeSkipPropMaxNumOneDay; }},
    {FreeTimesType::DeBox, &FreeTimesModel::FreeBoxTimes,
     [](const CommonConfig& config) { return config.ShopConfig.FreeDirectorBoxMaxNumOneDay; }},
};

// The type must have a row in kinds, since the result of the search is used as it is.
const Kind& Find(FreeTimesType type)
{
    return *std::ranges::find(kinds, type, &Kind::type);
}

} // namespace

FreeTimesManager::FreeTimesManager() : model(CommonDataHandle::Instance().FreeTimesSaveString.GetJson<FreeTimesModel>())
{
    // Goes first because it sets nextReset, from which UpdateFreeTime counts down.
    CheckFree();
    UpdateFreeTime();
}

int FreeTimesManager::TodayUseTimes(FreeTimesType type) const
{
    return model.*Find(type).used;
}

int FreeTimesManager::FreeMaxNumOneDay(FreeTimesType type) const
{
    return Find(type).mostInADay(CsvConfigManager::Instance().CommonConfig());
}

void FreeTimesManager::AddFreeFrequency(FreeTimesType type)
{
    ++(model.*Find(type).used);
    MessageManager::Instance().SendMessage(MessageName::FreeFrequencyChange);
    SaveModel();
}

void FreeTimesManager::UpdateFreeTime()
{
    freeCountDown = nextReset - TimeManager::CurrentUtcSeconds();
    // With nextReset at 1000, the time 990 leaves 10. At 1000 nothing is left, so CheckFree sets
    // the next reset and 0 is announced; the call after that counts towards the new one.
    if (freeCountDown < 1)
    {
        CheckFree();
        freeCountDown = 0;
    }
    MessageManager::Instance().SendMessage(MessageName::FreeFrequencyTimeChange);
}

void FreeTimesManager::CheckFree()
{
    const auto now = TimeManager::CurrentUtcSeconds();
    // Not part of the saved model, so it has to be set even when the day is still the same.
    nextReset = TimeUtil::GetTomorrowBeginUTCSeconds(now);
    if (TimeUtil::IsSameDay(model.LastCheckTime, now))
        return;
    // A whole new model puts the counters back to their defaults together.
    model = {.LastCheckTime = now};
    MessageManager::Instance().SendMessage(MessageName::FreeFrequencyChange);
    SaveModel();
}

void FreeTimesManager::SaveModel() const
{
    CommonDataHandle::Instance().FreeTimesSaveString.SetJson(model);
}

} // namespace game
