/*
 * Keeps the levels of a map's businesses and works out from table rows and current effects what
 * they earn. Each Floor shows one business as a Place, while its level stays in the shared levels,
 * which SaveLevels writes to the map's save. A bought business opens in two steps: PayUnlock takes
 * the cash and saves it as open, then UnlockBi, called directly or through OpenPaidBi, opens it in
 * memory and announces it. In between, paidBiId marks the one business that is open in the save
 * but not in memory.
 */
#include "game/building/BusinessDataManager.h"

#include "config/CsvConfigManager.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/saves/SceneDataHandle.h"
#include "foundation/time/TimeManager.h"
#include "foundation/time/TimeUtil.h"
#include "game/building/CustomerManager.h"
#include "game/building/Effects.h"
#include "game/building/LevelTable.h"
#include "game/money/CurrencyManager.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "services/social/ThirdReporter.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

// One of them, as all places are.
class BusinessDataManager::Floor final : public Place
{
public:
    Floor(BusinessDataManager& businesses, int id)
        : Place(static_cast<BusinessType>(id), MessageName::LevelUpBusiness, GuideTrigger::ClickUpgradeBusiness),
          businesses(businesses),
          table([map = businesses.map, id] { return CsvConfigManager::Instance().BiDataInfoConfigList(map, id); })
    {
    }

    int Level() const override { return businesses.levels[Type()]; }
    // Pace and Worth include the effects that help now; At gives the bare table row.
    double Pace(int level) const override { return DataAt(level).PayTime; }
    BigNumber Worth(int level) const override { return DataAt(level).FoodPrice; }
    int Top() const override { return table.Top(); }
    const BusinessDataModel& At(int level) const override { return table.At(level); }

private:
    BusinessDataModel DataAt(int level) const { return businesses.GetBiDataInfo(static_cast<int>(Type()), level); }
    void SetLevel(int level) override
    {
        businesses.levels.Set(static_cast<int>(Type()), level);
        businesses.SaveLevels();
    }

    BusinessDataManager& businesses;
    const LevelTable<BusinessDataModel> table;
};

BusinessDataManager::BusinessDataManager(SceneId map)
    : map(map),
      unlockCosts(CsvConfigManager::Instance().BiUnlockCostModelDic(map)),
      customerUnlockRows(CsvConfigManager::Instance().CustomerUnlockConfigList(map))
{
    // The ids rise from 1, so business id lies at index id - 1, which Business and RowOf rely on.
    for (const int id : TotalBiIds())
        floors.push_back(std::make_unique<Floor>(*this, id));
    LoadLevels();
    // Needs the loaded levels. The result is dropped, so looks that come with the save open no
    // window.
    RefreshCustomerIds();
}

BusinessDataManager::~BusinessDataManager() = default;

Place& BusinessDataManager::Business(int id) const
{
    // An id of 0 turns into a huge index here, so at throws for it as it does for an id above the
    // top floor.
    return *floors.at(static_cast<std::size_t>(id - 1));
}

void BusinessDataManager::ReadLevels() const
{
    // The number is dropped; asking for it makes the floor's table read its rows.
    for (const auto& floor : floors)
        floor->Top();
}

bool BusinessDataManager::CanRise() const
{
    return std::ranges::any_of(floors,
                               [](const auto& floor) { return floor->IsOpen() && !floor->ReachHighestLevel(); });
}

void BusinessDataManager::LoadLevels()
{
    auto& saved = SceneDataHandle::Of(map);
    levels = saved.UnlockBusinessLevelDic.GetJson<PlaceNumbers>();
    // MaxUnlockBiId answers 1 even when nothing is open, so a closed business there means a new
    // map. This has to be asked before the loop opens business 1.
    const bool isNew = !BiUnlocked(MaxUnlockBiId());
    for (int id = MaxUnlockBiId(); id > 0; --id) // a floor below an open one is open
    {
        // Saved levels of 5, 0 and 2 become 5, 1 and 2.
        if (!BiUnlocked(id))
            levels.Set(id, 1);
    }
    // Gaps filled in an older save needn't be written now, as the next load would fill them in the
    // same way.
    if (!isNew)
        return;
    SaveLevels();
    if (saved.LogFirstBusiness.Get())
        return;
    saved.LogFirstBusiness.Set(true);
    ReportUnlock(1);
}

void BusinessDataManager::SaveLevels() const
{
    // The paid business is marked in a copy only. In levels it must stay at 0, or UnlockBi would
    // take it for open and return without announcing it. It is added at every save, because
    // raising another floor meanwhile would otherwise write it back as closed.
    auto saved = levels;
    if (paidBiId != 0)
        saved.Set(paidBiId, 1);
    SceneDataHandle::Of(map).UnlockBusinessLevelDic.SetJson(saved);
}

int BusinessDataManager::MaxUnlockBiId() const
{
    int id = TownOf(map).Floors;
    while (id > 1 && !BiUnlocked(id))
        --id;
    return id;
}

BusinessDataModel BusinessDataManager::GetBiDataInfo(int id, int level) const
{
    auto data = RowOf(id, level);
    // The row was copied, so the factors change this answer and not the table.
    data.PayTime *= Helped(Effect::PayTime, id);
    data.FoodPrice.Times(Helped(Effect::FoodPrice, id));
    return data;
}

float BusinessDataManager::PayTime(int id) const
{
    return RowOf(id, levels[id]).PayTime * Helped(Effect::PayTime, id);
}

BigNumber BusinessDataManager::FoodPrice(int id) const
{
    return RowOf(id, levels[id]).FoodPrice * Helped(Effect::FoodPrice, id);
}

const BusinessDataModel& BusinessDataManager::RowOf(int id, int level) const
{
    return floors.at(static_cast<std::size_t>(id - 1))->At(level);
}

float BusinessDataManager::Helped(Effect effect, int id) const
{
    return Effects::Instance().Factor(effect, map, static_cast<BusinessType>(id));
}

template <class Filter> BigNumber BusinessDataManager::SumOfProfits(Filter isCounted) const
{
    BigNumber sum;
    for (const int id : TotalBiIds())
    {
        // Closed businesses must be skipped, since they answer with the values of level 1 and
        // would seem to earn.
        if (BiUnlocked(id) && isCounted(static_cast<BusinessType>(id)))
            sum.Add(GetCurBiDataInfo(id).FoodPricePerSeconds());
    }
    return sum;
}

BigNumber BusinessDataManager::GetTotalProfitPerSec() const
{
    return SumOfProfits([](BusinessType) { return true; });
}

BigNumber BusinessDataManager::GetOngoingTotalProfitPerSec(const CustomerManager& customers) const
{
    return SumOfProfits([&](BusinessType business) { return customers.IsNotEmpty(business); });
}

void BusinessDataManager::AddCash(const BigNumber& amount) const
{
    Managers().CurrencyManager().CashChange(amount, true);
}

float BusinessDataManager::TotalProfitRatingScore() const
{
    int reached = 0;
    int all = 0;
    for (const auto& floor : floors)
    {
        reached += floor->MilestonesReached();
        all += floor->MilestoneCount();
    }
    // Businesses with more milestones weigh more: 1 of 2 and 2 of 10 make 3 of 12, which is 25 and
    // not the mean of 50 and 20.
    return all == 0 ? 0 : 100 * static_cast<float>(reached) / static_cast<float>(all);
}

bool BusinessDataManager::CashIsEnough(int id) const
{
    return Managers().CurrencyManager().CurrencyEnough(CurrencyType::Cash, GetBiUnlockNeedCurrency(id));
}

bool BusinessDataManager::PayUnlock(int id)
{
    if (!CashIsEnough(id) || !Managers().FoodIsKnown(id))
        return false;
    // The business is saved as open before the cash goes, so cash is never taken for one that the
    // save still shows as closed.
    paidBiId = id;
    SaveLevels();
    Managers().CurrencyManager().CashChange(GetBiUnlockNeedCurrency(id), false);
    return true;
}

void BusinessDataManager::OpenPaidBi()
{
    if (paidBiId != 0)
        UnlockBi(paidBiId);
}

void BusinessDataManager::UnlockBi(int id)
{
    // A second call does nothing, so an opening is neither announced nor reported twice.
    if (BiUnlocked(id))
        return;
    // From here on levels itself holds the business, and SaveLevels needs no mark for it.
    paidBiId = 0;
    levels.Set(id, 1);
    lastUnlockBiId = id;
    SaveLevels();
    // Comes after the new level is set, because the looks depend on the highest open business.
    if (RefreshCustomerIds())
        WindowControlUtil::ShowWindow(WindowID::CustomerUnlockView);

    GuideEventListener::Instance().SendTrigger(GuideTrigger::UnlockBusiness);
    auto& messages = MessageManager::Instance();
    messages.SendMessage(MessageName::UnlockAction);
    messages.SendMessage(MessageName::UnlockNewBusiness);
    ReportUnlock(id);
}

void BusinessDataManager::ReportUnlock(int id) const
{
    EventLogger::Instance().LogEventTotal("business_unlock", fmt::format("theme_{}", static_cast<int>(map)),
                                          std::to_string(id), false);
    // Business 8 is reported only on the day the player first entered the game, business 6 on any
    // day.
    const auto firstDay = CommonDataHandle::Instance().UserFirstEnterGameTime.Get();
    if (id == 8 && TimeUtil::IsSameDay(firstDay, TimeManager::CurrentUtcSeconds()))
        ThirdReporter::ReportFirstDayLevel();
    if (id == 6)
        ThirdReporter::ReportLevel();
    BehaviourEventHelper::TrackUnlockBusiness(id);
}

// True when there are new looks.
bool BusinessDataManager::RefreshCustomerIds()
{
    const auto rows = std::views::reverse(customerUnlockRows);
    const int highest = MaxUnlockBiId();
    // Searching from the end finds the last row that is reached, provided that the rows rise by
    // BusinessId. With rows for 1, 3 and 6 and business 4 open, it is the row for 3.
    const auto row = std::ranges::find_if(rows, [&](const auto& config) { return config.BusinessId <= highest; });
    if (row == rows.end() || row->UnlockCustomerIds.size() <= unlockCustomerIds.size())
        return false;
    // The row's list replaces the old one, so a row has to repeat the earlier looks if they are to
    // keep coming.
    unlockCustomerIds = row->UnlockCustomerIds;
    return true;
}

} // namespace game
