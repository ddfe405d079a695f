#include "game/offline/OfflineManager.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "foundation/SceneDataHandle.h"
#include "game/building/BusinessDataManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/money/CurrencyGrants.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "ui/WindowControlUtil.h"
#include "ui/WindowID.h"

namespace game
{

OfflineManager::OfflineManager(SceneId map) : map(map)
{
    InitOffline();
}

void OfflineManager::InitOffline()
{
    const auto& saved = SceneDataHandle::Of(map).OfflineSaveStr;
    if (saved.Get().empty())
        return;
    record = saved.GetJson<OfflineSaveModel>();
    paidUntil = record->UserLeaveTime;
}

void OfflineManager::SaveUserLeaveData()
{
    CurrencyGrants::Instance().BookAll();
    auto& managers = Managers();
    record = {.CashPerSeconds = managers.BiDataManager(map).GetTotalProfitPerSec()};
    if (managers.HasKitchen())
        record->CoinsPerSeconds = managers.FoodDataManager().GetTotalProfitPerSec();
    SaveRecord();
    SceneDataHandle::Of(map).ForceToSave();
}

// A clock that was set back earns nothing twice: the income counts again from where it was paid. Only a clock that was
// far ahead must not stop it for years.
void OfflineManager::SaveRecord()
{
    const auto now = TimeManager::CurrentUtcSeconds();
    paidUntil = std::clamp(paidUntil, now, now + CsvConfigManager::Instance().CommonConfig().OfflineConfig.MaxTime);
    record->UserLeaveTime = paidUntil - offered;
    SceneDataHandle::Of(map).OfflineSaveStr.SetJson(*record);
}

OfflineDataModel OfflineManager::Earned(std::int64_t seconds) const
{
    const auto time = static_cast<double>(seconds);
    return {seconds, record->CashPerSeconds * time, record->CoinsPerSeconds * time};
}

void OfflineManager::CheckOffline()
{
    auto& guides = GuideManager::Instance();
    if (!record || !guides.GuideGroupIsFinished(GuideGroup::KitchenFood))
        return;

    const auto away = TimeManager::CurrentUtcSeconds() - paidUntil;
    if (away < MinOfflineSeconds || guides.IsGuiding())
    {
        const auto earned = Earned(std::max<std::int64_t>(away, 0)); // below 0 when the clock was set back
        auto& accounts = Managers().CurrencyManager();
        for (const auto& [currency, amount] :
             {std::pair(CurrencyType::Cash, earned.CashNumber), std::pair(CurrencyType::Coin, earned.CoinsNumber)})
        {
            if (amount > 0)
                accounts.CurrencyChange(currency, amount, true);
        }
    }
    else
    {
        offered += std::min(away, CsvConfigManager::Instance().CommonConfig().OfflineConfig.MaxTime);
        if (!WindowControlUtil::HasShowWindow(WindowID::OfflineView)) // which sees by itself that there is more
            WindowControlUtil::ShowWindow(WindowID::OfflineView, Offered());
    }
    SaveRecord();
}

void OfflineManager::CheckOfflineWhileAfterScene()
{
    offered = 0; // the window was closed with the former map
    InitOffline();
    CheckOffline();
}

void OfflineManager::GetOfflineReward(const OfflineDataModel& data, int multiplier)
{
    if (data.OfflineTime > offered)
        return; // it was taken before
    offered -= data.OfflineTime;
    std::vector<CurrencyRewardModel> rewards{{CurrencyType::Cash, data.CashNumber * multiplier}};
    if (data.CoinsNumber > 0) // never on an event map
        rewards.push_back({CurrencyType::Coin, data.CoinsNumber * multiplier});
    CurrencyGrants::Instance().Grant(std::move(rewards));
    SaveRecord();
}

std::optional<OfflineDataModel> OfflineManager::GetOfflineDataModel() const
{
    if (!record)
        return std::nullopt;
    const auto away = TimeManager::CurrentUtcSeconds() - record->UserLeaveTime;
    return Earned(std::clamp<std::int64_t>(away, 0, CsvConfigManager::Instance().CommonConfig().OfflineConfig.MaxTime));
}

} // namespace game
