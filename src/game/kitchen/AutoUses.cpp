/*
 * Counts the uses that one helper has left on one map, keeps the count in that map's save and
 * tells listeners when it changes. A Helper record binds the shared code to a config, a saved
 * slot, messages and a purpose of payment, so buying and merging run through the same methods.
 * Packs come in through AddTimes and single uses leave through MinusTimes; both end in SetTimes,
 * which writes the member and the save together.
 */
#include "game/kitchen/AutoUses.h"

#include "config/CsvConfigManager.h"
#include "foundation/saves/SceneDataHandle.h"
#include "game/boosts/FreeTimesManager.h"
#include "game/money/Pay.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

struct AutoUses::Helper
{
    AutoUseConfig CommonConfig::* config;
    Slot<int> SceneDataHandle::* saved;
    MessageName timesChange, stateChange;
    Purpose purpose;
    FreeTimesType freeTimes;
};

const AutoUses::Helper AutoUses::buyer{&CommonConfig::AutoBuyConfig,
                                       &SceneDataHandle::AutoBuyFoodResidualTimes,
                                       MessageName::AutoBuyFoodTimesChange,
                                       MessageName::AutoBuyFoodStateChange,
                                       Purpose::AutoBuy,
                                       FreeTimesType::AutoBuy};
const AutoUses::Helper AutoUses::merger{&CommonConfig::AutoMergeConfig,
                                        &SceneDataHandle::AutoMergeResidualTimes,
                                        MessageName::AutoMergeTimesChange,
                                        MessageName::AutoMergeStateChange,
                                        Purpose::AutoMerge,
                                        FreeTimesType::AutoMerge};

AutoUses::AutoUses(SceneId map, const Helper& helper)
    : map(map),
      helper(helper),
      residualTimes((SceneDataHandle::Of(map).*helper.saved).Get())
{
}

const AutoUseConfig& AutoUses::Config() const
{
    return CsvConfigManager::Instance().CommonConfig().*helper.config;
}

// With a maximum of 100 and packs of 40, a player with 75 left gets 25. At 100 or more the lower
// bound makes it 0, not a negative pack.
int AutoUses::PackSize() const
{
    return std::clamp(Config().MaxNum - residualTimes, 0, Config().OnceAddNum);
}

bool AutoUses::HasRoom() const
{
    return PackSize() * 2 >= Config().OnceAddNum;
}

bool AutoUses::BuyTimes()
{
    const bool isPaid = Pay(helper.purpose, Config().CostNum);
    if (isPaid)
        AddTimes();
    return isPaid;
}

void AutoUses::AddFreeTimes()
{
    AddTimes();
    FreeTimesManager::Instance().AddFreeFrequency(helper.freeTimes);
}

void AutoUses::AddTimes()
{
    // Set before SetTimes sends its messages, so that a listener already finds him waiting.
    isWaiting = true;
    SetTimes(residualTimes + PackSize());
}

void AutoUses::MinusTimes()
{
    if (IsRunning())
        SetTimes(residualTimes - 1);
}

void AutoUses::SetTimes(int times)
{
    // Asked before the count changes: going from 1 to 0 or from 0 to 40 sends both messages, from
    // 40 to 39 only the first.
    const bool wasRunning = IsRunning();
    residualTimes = times;
    (SceneDataHandle::Of(map).*helper.saved).Set(times);
    MessageManager::Instance().SendMessage(helper.timesChange);
    if (IsRunning() != wasRunning)
        MessageManager::Instance().SendMessage(helper.stateChange);
}

} // namespace game
