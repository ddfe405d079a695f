/*
 * Each type of free use is one row of a table that ties it to its counter in the save and to its
 * daily limit in the config, so the methods look up a row instead of branching on the type. The
 * counters belong to the day number stored beside them. The constructor and a tick compare that
 * number with today's and clear the counters when it differs.
 */
#include "game/boosts/FreeTimesManager.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/time/GameDay.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

struct Kind
{
    FreeTimesType type;
    int FreeTimesModel::* used;
    int (*mostInADay)(const CommonConfig&);
};

// Each FreeTimesType needs a row here, because Find dereferences its result without looking for
// the end of the array.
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

const Kind& Find(FreeTimesType type)
{
    return *std::ranges::find(kinds, type, &Kind::type);
}

} // namespace

FreeTimesManager::FreeTimesManager()
    : model(CommonDataHandle::Instance().FreeTimesSaveString.GetJson<FreeTimesModel>()),
      tick(
          [this]
          {
              // The counters are cleared before either message goes out, so listeners already see
              // those of the new day.
              if (BeginDay())
                  MessageManager::Instance().SendMessage(MessageName::FreeFrequencyChange);
              MessageManager::Instance().SendMessage(MessageName::FreeFrequencyTimeChange);
          })
{
    for (const auto& kind : kinds)
        model.*kind.used = std::max(model.*kind.used, 0); // a damaged save must not give more than a day's
    BeginDay();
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
    // The limit isn't checked here. With a limit of 3, a fourth use leaves TodayFreeFrequency at
    // -1, which HasFreeTimes still answers with false.
    ++(model.*Find(type).used);
    MessageManager::Instance().SendMessage(MessageName::FreeFrequencyChange);
    SaveModel();
}

std::int64_t FreeTimesManager::FreeCountDown() const
{
    return GameDay::Instance().SecondsLeft();
}

bool FreeTimesManager::BeginDay()
{
    const int today = GameDay::Instance().Today();
    if (model.Day == today)
        return false;
    // Assigning a whole new model puts the counters, which aren't named here, back to their
    // default of 0.
    model = {.LastCheckTime = TimeManager::CurrentUtcSeconds(), .Day = today};
    SaveModel();
    return true;
}

void FreeTimesManager::SaveModel() const
{
    CommonDataHandle::Instance().FreeTimesSaveString.SetJson(model);
}

} // namespace game
