/*
 * Keeps the cash and coins of one map in memory, each as a current amount and a total, while
 * diamonds stay in the common save. The constructor loads both accounts and gives the start money
 * if the map is new. Later changes alter the account, report to lateCash or lateCoins and send a
 * message; SaveCash and SaveCoins write the amounts back. Diamonds have no copy here, so each
 * change goes straight to their save handle.
 */
#include "game/currency/CurrencyManager.h"

#include "config/CsvConfigManager.h"
#include "engine/core/Log.h"
#include "foundation/CommonDataHandle.h"
#include "foundation/SceneDataHandle.h"
#include "game/currency/DiamondSumManager.h"
#include "game/daily/DailyTaskManager.h"
#include "game/events/EventTaskManager.h"
#include "game/state/SingletonManager.h"
#include "services/EventLogger.h"
#include "ui/MessageManager.h"

namespace game
{

namespace
{

bool IsValidAmount(const BigNumber& amount)
{
    const bool isValid = amount >= 0;
    if (!isValid)
        engine::LogError("the bignumber is < 0");
    return isValid;
}

} // namespace

// Spending 5 of 8 leaves 3; spending 8 or more leaves 0, not a negative amount.
void CurrencyManager::Account::Spend(const BigNumber& amount)
{
    // What is left of nothing must be 0 without an exponent, which other comparisons would take for an amount.
    current = amount < current ? current - amount : BigNumber();
}

CurrencyManager::CurrencyManager(SceneId map) : map(map)
{
    const auto& saved = SingletonManager::Instance().SceneDataHandle(map);
    cash = {saved.CurrentCash.Get(), saved.TotalCash.Get()};
    coins = {saved.CurrentCoins.Get(), saved.TotalCoins.Get()};
    if (saved.IsFirstInit.Get())
        GiveStartMoney();
}

// Adds to the current amounts directly, so the start money doesn't count in the totals. Clearing
// IsFirstInit keeps the next construction from giving it again.
void CurrencyManager::GiveStartMoney()
{
    const auto config = CsvConfigManager::Instance().SceneConfigModel(map);
    cash.current.Add(config.StartCash);
    coins.current.Add(config.StartCoin);
    SingletonManager::Instance().SceneDataHandle(map).IsFirstInit.Set(false);
    SaveCash();
    SaveCoins();
}

double CurrencyManager::CurrentDiamondNum() const
{
    return CommonDataHandle::Instance().CurrentDiamondNum.Get();
}

// A type other than cash and coins gets false, whatever the cost.
bool CurrencyManager::CurrencyEnough(CurrencyType type, const BigNumber& cost) const
{
    return (type == CurrencyType::Cash && cash.current >= cost) ||
           (type == CurrencyType::Coin && coins.current >= cost);
}

void CurrencyManager::CashChange(const BigNumber& amount, bool add, bool excludeFromTotal)
{
    if (!IsValidAmount(amount))
        return;
    if (!add)
    {
        cash.Spend(amount);
        // The task gets the full amount, even when less was there to spend.
        DailyTaskManager::Instance().DoDailyCostCashTask(amount);
    }
    else
    {
        cash.current.Add(amount);
        // Totals grow with income and don't shrink with spending. Income that is left out of the
        // total doesn't advance the event task either.
        if (!excludeFromTotal)
        {
            cash.total.Add(amount);
            if (IsEventSceneId(map))
                EventTaskManager::Instance().DoTotalCurrencyTask(cash.total);
        }
    }
    lateCash.Changed();
    MessageManager::Instance().SendMessage(MessageName::CashChange);
}

void CurrencyManager::CoinsChange(const BigNumber& amount, bool add)
{
    if (!IsValidAmount(amount))
        return;
    if (add)
    {
        coins.current.Add(amount);
        coins.total.Add(amount);
    }
    else
        coins.Spend(amount);
    lateCoins.Changed();
    MessageManager::Instance().SendMessage(MessageName::CoinsChange);
}

void CurrencyManager::CurrencyChange(CurrencyType type, const BigNumber& amount, bool add)
{
    if (type == CurrencyType::Cash)
        CashChange(amount, add);
    else if (type == CurrencyType::Coin)
        CoinsChange(amount, add);
}

void CurrencyManager::DiamondChange(double amount, bool add, DiamondPlace place)
{
    // Written this way round, the check also refuses NaN, which a test for amount < 0 would let
    // through.
    if (!(amount >= 0))
    {
        engine::LogError("the diamond num is < 0");
        return;
    }
    auto& saved = CommonDataHandle::Instance();
    // Unlike Spend, this doesn't stop at 0, so whether there are enough must be asked beforehand.
    saved.CurrentDiamondNum.Set(CurrentDiamondNum() + (add ? amount : -amount));
    EventLogger::Instance().LogEventTotal(add ? "add_diamond_from" : "use_diamond_for", engine::NameOf(place),
                                          fmt::format("{}", amount));
    if (add)
        saved.TotalDiamondNum.Set(saved.TotalDiamondNum.Get() + amount);
    else
    {
        // The counters take whole diamonds: spending 2.5 lowers the balance by 2.5 but counts as 2
        // here.
        const int spent = static_cast<int>(amount);
        DiamondSumManager::Instance().AddMinusDiamondNum(UseDiamondSum::Use_Total, spent);
        DailyTaskManager::Instance().DoDailyTask(DailyTaskType::CostDiamond, spent);
    }
    MessageManager::Instance().SendMessage(MessageName::DiamondChange);
}

void CurrencyManager::SaveCash() const
{
    auto& saved = SingletonManager::Instance().SceneDataHandle(map);
    saved.CurrentCash.Set(cash.current);
    saved.TotalCash.Set(cash.total);
}

void CurrencyManager::SaveCoins() const
{
    auto& saved = SingletonManager::Instance().SceneDataHandle(map);
    saved.CurrentCoins.Set(coins.current);
    saved.TotalCoins.Set(coins.total);
}

} // namespace game
