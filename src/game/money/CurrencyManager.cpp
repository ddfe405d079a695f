/*
 * Keeps the cash and coins of one map in memory and works on the shared diamonds directly in the
 * common save. A change of cash or coins first alters the account, then marks it for a late save
 * and sends a message, so that listeners read the new balance. Diamonds take a path of their own,
 * which also feeds the statistics and the sum of all spending.
 */
#include "game/money/CurrencyManager.h"

#include "config/CsvConfigManager.h"
#include "engine/core/Log.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/saves/SceneDataHandle.h"
#include "game/money/DiamondSumManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Their changes are told apart by where they come from and go to.
bool IsOfDiamonds(CurrencyType type)
{
    if (type == CurrencyType::Diamond)
        engine::LogError("diamonds are asked for and changed by calls of their own");
    return type == CurrencyType::Diamond;
}

// Zero passes. A negative amount is logged and the caller drops the whole change, so that adding
// cannot take money away, nor spending give it.
bool IsValidAmount(const BigNumber& amount)
{
    const bool isValid = amount >= 0;
    if (!isValid)
        engine::LogError("the bignumber is < 0");
    return isValid;
}

} // namespace

// Spending 50 of 80 leaves 30; spending 80 or 100 of 80 leaves 0.
void CurrencyManager::Account::Spend(const BigNumber& amount)
{
    // What is left of nothing must be 0 without an exponent, which other comparisons would take for an amount.
    current = amount < current ? current - amount : BigNumber();
}

CurrencyManager::CurrencyManager(SceneId map) : map(map)
{
    const auto& saved = SceneDataHandle::Of(map);
    cash = {saved.CurrentCash.Get(), saved.TotalCash.Get()};
    coins = {saved.CurrentCoins.Get(), saved.TotalCoins.Get()};
    if (saved.IsFirstInit.Get())
        GiveStartMoney();
}

// Start money goes to the current balance and not to the total, so it does not count as earned.
// The flag is cleared so that it is given once, and the new balances are written at once instead
// of through the late saves.
void CurrencyManager::GiveStartMoney()
{
    const auto config = CsvConfigManager::Instance().SceneConfigModel(map);
    cash.current.Add(config.StartCash);
    coins.current.Add(config.StartCoin);
    SceneDataHandle::Of(map).IsFirstInit.Set(false);
    SaveCash();
    SaveCoins();
}

// Read from the save each time: the managers of several maps can exist side by side, and a copy
// kept here would miss what the others change.
double CurrencyManager::CurrentDiamondNum() const
{
    return CommonDataHandle::Instance().CurrentDiamondNum.Get();
}

// Whatever is neither diamonds nor cash is compared with the coins.
bool CurrencyManager::CurrencyEnough(CurrencyType type, const BigNumber& cost) const
{
    return !IsOfDiamonds(type) && (type == CurrencyType::Cash ? cash : coins).current >= cost;
}

// excludeFromTotal has an effect only when adding. Spending leaves the total alone and tells the
// daily tasks the amount asked for.
void CurrencyManager::CashChange(const BigNumber& amount, bool add, bool excludeFromTotal)
{
    if (!IsValidAmount(amount))
        return;
    if (!add)
    {
        cash.Spend(amount);
        MessageManager::Instance().SendMessage(MessageName::PlayerDid, DailyTaskType::CostCash, amount);
    }
    else
    {
        cash.current.Add(amount);
        if (!excludeFromTotal)
            cash.total.Add(amount);
    }
    lateCash.Changed();
    MessageManager::Instance().SendMessage(MessageName::CashChange);
}

// Unlike with cash, spending coins sends no PlayerDid message.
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
    if (IsOfDiamonds(type))
        return;
    if (type == CurrencyType::Cash)
        CashChange(amount, add);
    else
        CoinsChange(amount, add);
}

void CurrencyManager::DiamondChange(double amount, bool add, DiamondPlace place)
{
    // Written as a negation so that NaN is refused too; amount < 0 would let it through.
    if (!(amount >= 0))
    {
        engine::LogError("the diamond num is < 0");
        return;
    }
    auto& saved = CommonDataHandle::Instance();
    // Nothing stops at 0 here as it does in Spend, so the caller must ask DiamondEnough first, as
    // Pay does.
    saved.CurrentDiamondNum.Set(CurrentDiamondNum() + (add ? amount : -amount));
    EventLogger::Instance().LogEventTotal(add ? "add_diamond_from" : "use_diamond_for", engine::NameOf(place),
                                          fmt::format("{}", amount));
    if (add)
        saved.TotalDiamondNum.Set(saved.TotalDiamondNum.Get() + amount);
    else
    {
        // The sum and the daily task count whole diamonds: 12.7 counts as 12. Pay passes whole
        // numbers, so there nothing is cut.
        const int spent = static_cast<int>(amount);
        DiamondSumManager::Instance().AddMinusDiamondNum(UseDiamondSum::Use_Total, spent);
        MessageManager::Instance().SendMessage(MessageName::PlayerDid, DailyTaskType::CostDiamond, BigNumber(spent));
    }
    MessageManager::Instance().SendMessage(MessageName::DiamondChange);
}

// Writes to the map this manager was made for, not the one in play, so a save that comes after a
// map switch still lands in the right place.
void CurrencyManager::SaveCash() const
{
    auto& saved = SceneDataHandle::Of(map);
    saved.CurrentCash.Set(cash.current);
    saved.TotalCash.Set(cash.total);
}

void CurrencyManager::SaveCoins() const
{
    auto& saved = SceneDataHandle::Of(map);
    saved.CurrentCoins.Set(coins.current);
    saved.TotalCoins.Set(coins.total);
}

} // namespace game
