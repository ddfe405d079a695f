/*
 * Runs the timed income boost of one map from a saved pair: its start and its length in seconds.
 * What is left is computed from the clock on demand, and the bonus factors follow from that.
 * Buying and using a prop both end in AddBuffTime, which restarts the pair with the remaining time
 * added. UpdateBuffTime has to be called repeatedly, as it is what notices the end, clears the
 * pair and announces it.
 */
#include "game/currency/ShopIncomePropController.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "foundation/CommonDataHandle.h"
#include "foundation/SceneDataHandle.h"
#include "game/currency/CurrencyManager.h"
#include "game/currency/DiamondSumManager.h"
#include "game/state/FreeTimesManager.h"
#include "game/state/GameStateManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/TimeManager.h"
#include "services/EventLogger.h"
#include "ui/MessageManager.h"

namespace game
{

namespace
{

const std::vector<ShopIncomePropConfigModel>& Props()
{
    return CsvConfigManager::Instance().ShopIncomePropConfigList();
}

} // namespace

ShopIncomePropController::ShopIncomePropController(SceneId map)
    : map(map),
      model(SingletonManager::Instance().SceneDataHandle(map).ShopIncomePropSaveStr.GetJson<ShopIncomeSaveModel>())
{
    // After the clock was set back, what was left runs from now on.
    model.BuffStartTime = std::min(model.BuffStartTime, TimeManager::CurrentUtcSeconds());
}

std::int64_t ShopIncomePropController::BuffCountDown() const
{
    // Started at 1000 with a length of 600, the boost has 400 seconds left at 1200. The upper
    // limit matters when the clock goes back during play: no more than the full length is ever
    // left.
    if (model.BuffTime < 1)
        return 0;
    const auto left = model.BuffStartTime + model.BuffTime - TimeManager::CurrentUtcSeconds();
    return std::clamp<std::int64_t>(left, 0, model.BuffTime);
}

float ShopIncomePropController::CashBonus() const
{
    // A factor of 1 leaves the income unchanged. While a boost runs, the table must have at least
    // one row.
    return InBuffState() ? Props().front().CashBonus : 1;
}

float ShopIncomePropController::KitchenBonus() const
{
    return InBuffState() ? Props().front().KitchenBonus : 1;
}

void ShopIncomePropController::UpdateBuffTime()
{
    if (model.BuffTime < 1)
        return;
    // Clearing the model makes the next call return at the top, so the end is announced once.
    if (!InBuffState())
    {
        model = {};
        MessageManager::Instance().SendMessage(MessageName::ShopIncomePropBuffStateChange);
        SaveData();
    }
    MessageManager::Instance().SendMessage(MessageName::ShopIncomePropBuffTimeChange);
}

void ShopIncomePropController::GetReward(const ShopIncomePropConfigModel& prop, bool byVideo)
{
    // A prop with a price of its own costs diamonds even when byVideo is set.
    if (prop.Price != 0)
        Pay(prop.Price);
    else if (byVideo)
        FreeTimesManager::Instance().AddFreeFrequency(FreeTimesType::IncomeUp);
    else
        Pay(CsvConfigManager::Instance().CommonConfig().ShopConfig.FreeIncomePropPrice);
    AddBuffTime(prop.Duration);
}

void ShopIncomePropController::Pay(int diamonds) const
{
    SingletonManager::Instance().CurrencyManager().DiamondChange(diamonds, false, DiamondPlace::IncomeProp);
    EventLogger::Instance().LogMainEvent("use_diamond_for", fmt::format("IncomeProp_{}", diamonds));
    DiamondSumManager::Instance().AddMinusDiamondNum(UseDiamondSum::IncomeProp_Sum, diamonds);
}

bool ShopIncomePropController::UseProp(const ShopIncomePropConfigModel& prop)
{
    if (!HasProp(prop.PropId))
        return false;
    AddPropNum(prop.PropId, -1);
    AddBuffTime(prop.Duration);
    return true;
}

void ShopIncomePropController::AddBuffTime(int seconds)
{
    // Must be read before the model is replaced. A boost that has run out but was not yet cleared
    // still counts as running, because its end was never announced.
    const bool isNew = model.BuffTime == 0;
    // The right side is evaluated first, so BuffCountDown still sees the old boost: 400 seconds
    // left and 600 more give 1000 from now.
    model = {static_cast<int>(seconds + BuffCountDown()), TimeManager::CurrentUtcSeconds()};
    if (isNew)
        MessageManager::Instance().SendMessage(MessageName::ShopIncomePropBuffStateChange);
    UpdateBuffTime();
    SaveData();
}

bool ShopIncomePropController::ShowRedDot() const
{
    return HasProp() && GameStateManager::Instance().UnlockIncomeUp();
}

void ShopIncomePropController::SaveData() const
{
    SingletonManager::Instance().SceneDataHandle(map).ShopIncomePropSaveStr.SetJson(model);
}

} // namespace game
