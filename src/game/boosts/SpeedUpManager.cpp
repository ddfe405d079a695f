/*
 * Lengthens the speed-up of a map by portions, up to a longest time, and saves and announces it
 * from the callback of its RunningTime.
 */
#include "game/boosts/SpeedUpManager.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "foundation/saves/SceneDataHandle.h"
#include "game/boosts/FreeTimesManager.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

SpeedUpManager::SpeedUpManager(SceneId map)
    : map(map),
      model(SceneDataHandle::Of(map).SpeedUpSaveStr.GetJson<SpeedUpSaveModel>())
{
}

const SpeedUpConfig& SpeedUpManager::SpeedUpConfig() const
{
    return CsvConfigManager::Instance().CommonConfig().SpeedUpConfig;
}

int SpeedUpManager::PortionSize() const
{
    // With MaxTime 3600, OnceAddTime 600 and 3300 seconds left, 300 still fit, just enough for
    // HasRoom; with 3301 left it is 299, and too little.
    return std::clamp(SpeedUpConfig().MaxTime - static_cast<int>(CountDown()), 0, SpeedUpConfig().OnceAddTime);
}

bool SpeedUpManager::HasRoom() const
{
    // Doubling the portion avoids halving an odd OnceAddTime, which integer division would round
    // down.
    return PortionSize() * 2 >= SpeedUpConfig().OnceAddTime;
}

void SpeedUpManager::AddSpeedUpTime(bool free)
{
    time.Lengthen(SpeedUpConfig().OnceAddTime, SpeedUpConfig().MaxTime);
    if (free)
        FreeTimesManager::Instance().AddFreeFrequency(FreeTimesType::SpeedUp);
}

void SpeedUpManager::OnTimeChange(bool stateChanged) const
{
    SceneDataHandle::Of(map).SpeedUpSaveStr.SetJson(model);
    if (stateChanged)
        MessageManager::Instance().SendMessage(MessageName::SpeedUpStateChange);
    MessageManager::Instance().SendMessage(MessageName::SpeedUpTimeChange);
}

} // namespace game
