/*
 * Keeps the speed-up of one map as a start and a length, from which CountDown derives the rest.
 * AddSpeedUpTime joins that rest to a new portion and starts again from now; UpdateSpeedUpTime
 * clears the model when nothing is left.
 */
#include "game/state/SpeedUpManager.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "foundation/SceneDataHandle.h"
#include "game/currency/CurrencyManager.h"
#include "game/state/FreeTimesManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/TimeManager.h"
#include "ui/MessageManager.h"

namespace game
{

SpeedUpManager::SpeedUpManager(SceneId map)
    : map(map),
      model(SingletonManager::Instance().SceneDataHandle(map).SpeedUpSaveStr.GetJson<SpeedUpSaveModel>())
{
    FollowClock();
    // One that ran out before loading is dropped quietly: with a length of 0, UpdateSpeedUpTime
    // returns at once and announces no end.
    if (!InSpeedUp())
        model.SpeedUpTime = 0;
}

void SpeedUpManager::FollowClock()
{
    // A start in the future would hold the countdown at its full length until the clock had caught
    // up with it.
    if (model.StartTime <= TimeManager::CurrentUtcSeconds())
        return;
    model.StartTime = TimeManager::CurrentUtcSeconds();
    SaveModel();
}

const SpeedUpConfig& SpeedUpManager::SpeedUpConfig() const
{
    return CsvConfigManager::Instance().CommonConfig().SpeedUpConfig;
}

std::int64_t SpeedUpManager::CountDown() const
{
    const auto left = model.StartTime + model.SpeedUpTime - TimeManager::CurrentUtcSeconds();
    // std::clamp needs an upper bound that is not below the lower one, hence the max for a
    // negative length.
    return std::clamp<std::int64_t>(left, 0, std::max(model.SpeedUpTime, 0));
}

bool SpeedUpManager::DiamondEnough() const
{
    return SingletonManager::Instance().CurrencyManager().DiamondEnough(SpeedUpConfig().CostNum);
}

void SpeedUpManager::AddSpeedUpTime(bool free)
{
    // Has to be asked before the model changes, as it decides whether a change of state is
    // announced.
    const bool wasRunning = InSpeedUp();
    const auto& config = SpeedUpConfig();
    // With 200 seconds left, a portion of 600 and a MaxTime of 700, the sum of 800 is cut to 700.
    // StartTime must still be the old one here, because CountDown reads it.
    model.SpeedUpTime = static_cast<int>(std::min<std::int64_t>(config.OnceAddTime + CountDown(), config.MaxTime));
    model.StartTime = TimeManager::CurrentUtcSeconds();
    if (free)
        FreeTimesManager::Instance().AddFreeFrequency(FreeTimesType::SpeedUp);
    UpdateSpeedUpTime();
    if (!wasRunning)
        MessageManager::Instance().SendMessage(MessageName::SpeedUpStateChange);
    SaveModel();
}

void SpeedUpManager::UpdateSpeedUpTime()
{
    if (model.SpeedUpTime <= 0)
        return;
    FollowClock();
    if (!InSpeedUp())
    {
        model = {};
        MessageManager::Instance().SendMessage(MessageName::SpeedUpStateChange);
        SaveModel();
    }
    MessageManager::Instance().SendMessage(MessageName::SpeedUpTimeChange);
}

void SpeedUpManager::SaveModel() const
{
    SingletonManager::Instance().SceneDataHandle(map).SpeedUpSaveStr.SetJson(model);
}

} // namespace game
