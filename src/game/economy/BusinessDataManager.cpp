/*
 * Answers from the levels held in memory, together with level tables that are read on first use.
 * Income goes through GetBiDataInfo, which multiplies the table's values by the boosts of
 * directors, shop and mascots. Opening a business has two stages: PayUnlock takes the cash and
 * marks it open in the save alone, and UnlockBi later opens it in memory and announces it. Where a
 * change costs cash it is saved first and paid afterwards, so that whatever the payment sets off
 * finds the new state stored.
 */
#include "game/economy/BusinessDataManager.h"

#include "config/CsvConfigManager.h"
#include "foundation/CommonDataHandle.h"
#include "foundation/SceneDataHandle.h"
#include "foundation/TimeUtil.h"
#include "game/currency/CurrencyManager.h"
#include "game/directors/CardManager.h"
#include "game/directors/DirectorController.h"
#include "game/directors/MascotManager.h"
#include "game/economy/CustomerManger.h"
#include "game/events/EventDataManager.h"
#include "game/shop/ShopManager.h"
#include "game/state/GameStateManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SpeedUpManager.h"
#include "game/state/TimeManager.h"
#include "guide/GuideEventListener.h"
#include "services/EventLogger.h"
#include "services/ThirdReporter.h"
#include "ui/MessageManager.h"
#include "ui/WindowControlUtil.h"

namespace game
{

BusinessDataManager::BusinessDataManager(SceneId map)
    : map(map),
      unlockCosts(CsvConfigManager::Instance().BiUnlockCostModelDic(map)),
      customerUnlockRows(CsvConfigManager::Instance().CustomerUnlockConfigList(map))
{
    LoadLevels();
    RefreshCustomerIds();
}

void BusinessDataManager::ReadLevels() const
{
    if (!tables.empty())
        return;
    // Tables are appended in the order of the config, and Table finds them by position. The ids
    // there must therefore run 1, 2, 3 without a gap.
    for (auto& [id, rows] : CsvConfigManager::Instance().BiDataInfoConfigDic(map))
        tables.emplace_back(std::move(rows));
}

const LevelTable<BusinessDataModel>& BusinessDataManager::Table(int id) const
{
    ReadLevels();
    // An id that is 0 or too high makes at() throw.
    return tables.at(static_cast<std::size_t>(id - 1));
}

void BusinessDataManager::LoadLevels()
{
    auto& saved = SingletonManager::Instance().SceneDataHandle(map);
    levels = saved.UnlockBusinessLevelDic.GetJson<PlaceNumbers>();
    if (levels.Count() > 0)
        return;
    // Without saved levels the map starts with business 1 open at level 1.
    levels.Set(1, 1);
    SaveLevels();
    // The flag has its own place in the save, so this first opening is reported once even if the
    // levels are found empty again.
    if (saved.LogFirstBusiness.Get())
        return;
    saved.LogFirstBusiness.Set(true);
    ReportUnlock(1);
}

void BusinessDataManager::SaveLevels() const
{
    // Works on a copy: with business 4 paid for, the save has it at level 1 while levels still has
    // it closed, and the game shows it closed until UnlockBi.
    auto saved = levels;
    if (paidBiId != 0)
        saved.Set(paidBiId, 1);
    SingletonManager::Instance().SceneDataHandle(map).UnlockBusinessLevelDic.SetJson(saved);
}

int BusinessDataManager::MaxUnlockBiId() const
{
    // Walks down from the top floor. With 8 businesses and 6 to 8 closed the answer is 5; the walk
    // stops at 1 without checking it.
    int id = MaxBiId(map);
    while (id > 1 && !BiUnlocked(id))
        --id;
    return id;
}

BusinessDataModel BusinessDataManager::GetBiDataInfo(int id, int level) const
{
    auto& managers = SingletonManager::Instance();
    const auto& events = EventDataManager::Instance();
    const auto business = static_cast<BusinessType>(id);
    // On an event map each floor has the director of the business that it stands for.
    const auto& directors = managers.CardManager().DirectorController(events.GetThemeId(business));

    // This is a copy, so the boosts below never pile up in the table.
    auto data = Table(id).At(level);
    data.PayTime *= managers.SpeedUpManager().CustomerPayTimeBuff();
    // Level -1 asks for the director's present level.
    data.FoodPrice.Times(directors.GetEffectValue(events.GetBusinessType(business), -1));
    data.FoodPrice.Times(managers.ShopManager().ShopIncomePropController().CashBonus());
    data.FoodPrice.Times(MascotManager::Instance().GetEffectValue(map, business));
    return data;
}

int BusinessDataManager::GetMaxlib(int id) const
{
    return BiUnlocked(id) ? Table(id).At(levels[id]).MaxLib : 0;
}

int BusinessDataManager::GetDecorationLevel(int id, int level) const
{
    return BiUnlocked(id) ? Table(id).At(level == -1 ? levels[id] : level).DecorationLevel : 1;
}

template <class Filter> BigNumber BusinessDataManager::SumOfProfits(Filter isCounted) const
{
    BigNumber sum;
    for (const int id : TotalBiIds())
    {
        // Closed businesses must be skipped here, since they would answer with the profit of level
        // 1.
        if (BiUnlocked(id) && isCounted(static_cast<BusinessType>(id)))
            sum.Add(GetCurBiDataInfo(id).FoodPricePerSeconds());
    }
    return sum;
}

BigNumber BusinessDataManager::GetTotalProfitPerSec() const
{
    return SumOfProfits([](BusinessType) { return true; });
}

BigNumber BusinessDataManager::GetOngoingTotalProfitPerSec() const
{
    const auto& customers = SingletonManager::Instance().CustomerManger();
    return SumOfProfits([&](BusinessType business) { return customers.IsNotEmpty(business); });
}

void BusinessDataManager::AddCash(const BigNumber& amount) const
{
    SingletonManager::Instance().CurrencyManager().CashChange(amount, true, false);
}

std::optional<MilestoneModel> BusinessDataManager::GetMilestoneModel(int id) const
{
    return BiUnlocked(id) ? Table(id).Span(levels[id]) : std::nullopt;
}

float BusinessDataManager::TotalProfitRatingScore() const
{
    int reached = 0;
    int all = 0;
    for (const int id : TotalBiIds())
    {
        reached += Table(id).MilestonesUpTo(levels[id]);
        // The total includes the milestones of closed businesses, so opening one does not lower
        // the score. 3 reached out of 12 give 25.
        all += Table(id).MilestoneCount();
    }
    return all == 0 ? 0 : 100 * static_cast<float>(reached) / static_cast<float>(all);
}

std::optional<LevelUpModel> BusinessDataManager::GetBiLevelUpModel(int id, PlusLevelState size) const
{
    return BiUnlocked(id) ? Table(id).Step(levels[id], size) : std::nullopt;
}

std::optional<LevelUpModel> BusinessDataManager::GetBiLevelUpModel(int id) const
{
    return GetBiLevelUpModel(id, SingletonManager::Instance().PlusLevelManager().MainPlusLevelState());
}

void BusinessDataManager::LevelUpBi(int id, LevelUpModel step)
{
    // A step that no longer fits, because the cash is gone or the top is reached, is dropped
    // silently.
    if (!BiUnlocked(id) || BiReachMaxLevel(id) || !step.CurrencyEnough())
        return;
    // The step may span several levels: 15 with a step of 10 becomes 25.
    levels.Set(id, levels[id] + step.PlusLevel);
    SaveLevels();
    SingletonManager::Instance().CurrencyManager().CurrencyChange(CurrencyType::Cash, step.CostNumber, false);
    Table(id).Celebrate(static_cast<BusinessType>(id), levels[id], step.PlusLevel);
    MessageManager::Instance().SendMessage(MessageName::LevelUpBusiness, id);
    GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickUpgradeBusiness);
}

void BusinessDataManager::PayUnlock(int id)
{
    const auto& price = GetBiUnlockNeedCurrency(id); // throws when there is no such business
    // Must be set before SaveLevels, which adds the paid business to what it writes.
    paidBiId = id;
    SaveLevels();
    SingletonManager::Instance().CurrencyManager().CashChange(price, false);
}

void BusinessDataManager::OpenPaidBi()
{
    if (paidBiId != 0)
        UnlockBi(paidBiId);
}

void BusinessDataManager::UnlockBi(int id)
{
    // Makes a second call for the same business harmless, so it is not announced or reported
    // again.
    if (BiUnlocked(id))
        return;
    // From here the level in memory takes over from the paid mark, and the save keeps showing the
    // business as open throughout.
    paidBiId = 0;
    levels.Set(id, 1);
    lastUnlockBiId = id;
    SaveLevels();
    // Has to follow the new level, because the looks depend on the highest open business.
    if (RefreshCustomerIds())
        WindowControlUtil::ShowWindow(WindowID::CustomerUnlockView);

    const auto& messages = MessageManager::Instance();
    messages.SendMessage(MessageName::UnlockAction);
    messages.SendMessage(MessageName::UnlockNewBusiness);
    auto& guides = GuideEventListener::Instance();
    guides.SendTrigger(GuideTrigger::UnlockBusiness);
    if (GameStateManager::Instance().UnlockingCardSystem())
        guides.SendTrigger(GuideTrigger::OpenBoxBegin);
    ReportUnlock(id);
}

void BusinessDataManager::ReportUnlock(int id) const
{
    EventLogger::Instance().LogEventTotal("business_unlock", fmt::format("theme_{}", static_cast<int>(map)),
                                          std::to_string(id), false);
    const auto firstDay = CommonDataHandle::Instance().UserFirstEnterGameTime.Get();
    // Business 8 is reported only if it opens on the day the player first entered the game;
    // business 6 is reported on any day.
    if (id == 8 && TimeUtil::IsSameDay(firstDay, TimeManager::CurrentUtcSeconds()))
        ThirdReporter::ReportFirstDayLevel();
    if (id == 6)
        ThirdReporter::ReportLevel();
}

// True when there are new looks.
bool BusinessDataManager::RefreshCustomerIds()
{
    // Searching from the end finds the last row that is reached, which relies on rows sorted by
    // business. With rows for 1, 4 and 7 and business 5 open, row 4 is taken.
    const auto rows = std::views::reverse(customerUnlockRows);
    const int highest = MaxUnlockBiId();
    const auto row = std::ranges::find_if(rows, [&](const auto& config) { return config.BusinessId <= highest; });
    // Only a longer list counts as new. The list starts with one look, so a first row with a
    // single look changes nothing.
    if (row == rows.end() || row->UnlockCustomerIds.size() <= unlockCustomerIds.size())
        return false;
    unlockCustomerIds = row->UnlockCustomerIds;
    return true;
}

std::vector<SceneBusinessModel> BusinessDataManager::GetDirectorCanExchangeSceneBiModels() const
{
    const auto& directors = SingletonManager::Instance().CardManager().DirectorController(map);
    std::vector<SceneBusinessModel> found;
    const auto add = [&](BusinessType type)
    {
        if (!directors.LevelReachMax(type))
            found.push_back({type, map, directors.GetCollectionSaveModel(type).Level});
    };
    // Hall and elevator need no check for being unlocked, as DirectorController unlocks their
    // directors when it is built.
    add(BusinessType::Hall);
    add(BusinessType::Elevator);
    for (const int id : TotalBiIds())
    {
        const auto type = static_cast<BusinessType>(id);
        if (BiUnlocked(id) && directors.IsUnlock(type))
            add(type);
    }
    return found;
}

} // namespace game
