/*
 * Pays the player for the time away from a map. On leaving, SaveUserLeaveData stores the time and
 * the income per second; on return, CheckOffline turns the time passed into money. A short absence
 * is booked at once, a longer one is added to an offer that waits in the save until
 * GetOfflineReward sends it on its flight. Record and offer are saved apart, so an offer that was
 * not taken outlives further absences.
 */
#include "game/offline/OfflineManager.h"

#include <algorithm>

#include "config/CsvConfigManager.h"
#include "foundation/saves/SceneDataHandle.h"
#include "game/building/BusinessDataManager.h"
#include "game/events/EventLeaderboardManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/money/CurrencyGrants.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

OfflineManager::OfflineManager(SceneId map) : map(map)
{
    InitOffline();
}

void OfflineManager::InitOffline()
{
    offered = SceneDataHandle::Of(map).OfflineOffer.GetJson<OfflineDataModel>();
    const auto& saved = SceneDataHandle::Of(map).OfflineSaveStr;
    // With nothing saved, record stays empty: the player has not left this map before, and
    // CheckOffline pays nothing.
    if (!saved.Get().empty())
        record = saved.GetJson<OfflineSaveModel>();
}

void OfflineManager::SaveUserLeaveData()
{
    // Currency still in flight has to be on the accounts before the save is forced below.
    CurrencyGrants::Instance().BookAll();
    auto& managers = Managers();
    if (!record)
        record.emplace();
    record->CashPerSeconds = managers.BiDataManager(map).GetTotalProfitPerSec();
    // The kitchen is that of the map in play, so this has to be called while that is the map of
    // this manager. Without a kitchen the coin rate stays as it was.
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
    const auto most = CsvConfigManager::Instance().CommonConfig().OfflineConfig.MaxTime;
    // With now at 1000 and MaxTime 7200, a stored 400 becomes 1000, 1600 stays, and 90000 becomes
    // 8200.
    record->UserLeaveTime = std::clamp(record->UserLeaveTime, now, now + most);
    SceneDataHandle::Of(map).OfflineSaveStr.SetJson(*record);
}

// Needs a record; both ways in test for one first. At 5 cash per second, 60 seconds give 300.
OfflineDataModel OfflineManager::Earned(std::int64_t seconds) const
{
    const auto time = static_cast<double>(seconds);
    return {seconds, record->CashPerSeconds * time, record->CoinsPerSeconds * time};
}

// What was offered and not taken stays, beside what comes now.
OfflineDataModel OfflineManager::OfferAfter(std::int64_t away) const
{
    const auto& config = CsvConfigManager::Instance().CommonConfig().OfflineConfig;
    // The limit holds for one absence, not for the sum: 100 seconds on offer and 50 more make 150.
    // The older part keeps the amounts worked out at its own rates.
    const auto more = Earned(std::clamp<std::int64_t>(away, 0, config.MaxTime));
    return {offered.OfflineTime + more.OfflineTime, offered.CashNumber + more.CashNumber,
            offered.CoinsNumber + more.CoinsNumber};
}

void OfflineManager::SetOffered(const OfflineDataModel& offer)
{
    offered = offer;
    SceneDataHandle::Of(map).OfflineOffer.SetJson(offered);
}

void OfflineManager::CheckOffline()
{
    auto& guides = GuideManager::Instance();
    if (!record || !guides.GuideGroupIsFinished(GuideGroup::KitchenFood))
        return;

    // Has to be taken before SaveRecord below moves the leave time.
    const auto away = TimeManager::CurrentUtcSeconds() - record->UserLeaveTime;
    // During a guide the money goes straight to the accounts, so that no window gets in its way.
    if (away < MinOfflineSeconds || guides.IsGuiding())
    {
        const auto earned = Earned(std::max<std::int64_t>(away, 0)); // below 0 when the clock was set back
        Managers().CurrencyManager().CashChange(earned.CashNumber, true);
        Managers().CurrencyManager().CoinsChange(earned.CoinsNumber, true);
        OfferAgain();
    }
    else
    {
        // Stored before the window is shown, so that the window finds the new amounts.
        SetOffered(OfferAfter(away));
        ShowOffer();
    }
    // Moves the leave time up to now, so that the seconds just paid or offered are not counted
    // again.
    SaveRecord();
}

// The manager is kept between visits to the map, so it first reads again what the save holds now.
void OfflineManager::CheckOfflineWhileAfterScene()
{
    InitOffline();
    CheckOffline();
}

bool OfflineManager::IsOfferOver() const
{
    // In milliseconds: until it is in the purse, and the server knows.
    constexpr int landing = static_cast<int>(CurrencyGrants::flightTime * 1000) + 1200;
    // The flight of 1300 and the 1200 after it make 2500: an event with 2.5 seconds or less to go
    // offers nothing more. Maps that are no events have no such end.
    return IsEventSceneId(map) && EventLeaderboardManager::Instance().CountDown() <= landing;
}

void OfflineManager::ShowOffer() const
{
    if (!IsOfferOver() && !WindowControlUtil::IsWaiting(WindowID::OfflineView)) // it sees by itself that there is more
        WindowControlUtil::ShowWindow(WindowID::OfflineView);
}

// Brings back an offer still waiting from before, unless a guide is running or the shop is open.
void OfflineManager::OfferAgain() const
{
    if (offered.OfflineTime > 0 && !GuideManager::Instance().IsGuiding() &&
        !WindowControlUtil::HasShowWindow(WindowID::ShopView))
        ShowOffer();
}

void OfflineManager::GetOfflineReward(int multiplier)
{
    if (offered.OfflineTime <= 0)
        return; // it was taken before
    // The multiplier applies to the reward alone: 300 cash taken twofold gives 600, while the
    // statistics below get the 300 and the multiplier.
    std::vector<CurrencyRewardModel> rewards{{CurrencyType::Cash, offered.CashNumber * multiplier}};
    if (offered.CoinsNumber > 0) // never on an event map
        rewards.push_back({CurrencyType::Coin, offered.CoinsNumber * multiplier});
    BehaviourEventHelper::GetOfflineReward(multiplier, offered.OfflineTime, offered.CashNumber, offered.CoinsNumber);
    // Cleared after the report, which still needs the amounts, and before the grant, so that a
    // second call stops at the test above.
    SetOffered({});
    CurrencyGrants::Instance().Grant(std::move(rewards));
}

// Works out the offer as it would stand now and changes nothing, so it can be asked repeatedly.
// Right after CheckOffline it is the stored offer and the few seconds since.
std::optional<OfflineDataModel> OfflineManager::GetOfflineDataModel() const
{
    if (!record)
        return std::nullopt;
    return OfferAfter(TimeManager::CurrentUtcSeconds() - record->UserLeaveTime);
}

} // namespace game
