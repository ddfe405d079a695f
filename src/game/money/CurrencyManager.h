// What the player has: cash and coins of one map, and the diamonds, which all maps share. Every change goes through
// here, so that the counters, the tasks and the statistics hear of it.
#pragma once

#include "foundation/CurrencyType.h"
#include "foundation/numbers/BigNumber.h"
#include "foundation/saves/LateSave.h"
#include "foundation/towns/SceneId.h"

namespace game
{

// Where diamonds come from and what they go to. The names are those of the statistics.
NAMED_ENUM(DiamondPlace, UpgradeCard, UpgradeManager, SpeedUp, IncomeProp, SkipProp, ShopBox, Offline, AutoMerge,
           AutoBuy, Purcahse, Reward, RateUs, Debug, RandomBox, BuyMissingCard, BuyMissingManager, Main, Spin,
           LimitOffer)

class CurrencyManager
{
public:
    explicit CurrencyManager(SceneId map);

    const BigNumber& CurrentCash() const { return cash.current; }
    const BigNumber& TotalCash() const { return cash.total; }
    const BigNumber& CurrentCoins() const { return coins.current; }
    const BigNumber& TotalCoin() const { return coins.total; }
    double CurrentDiamondNum() const;

    // Whoever spends asks first. Diamonds have a question of their own; to this one the answer is no, with an error in
    // the log.
    bool CurrencyEnough(CurrencyType type, const BigNumber& cost) const;
    bool DiamondEnough(int amount) const { return CurrentDiamondNum() >= amount; }

    // Cash and coins never fall below 0. Cash that is given for testing does not count as earned.
    void CashChange(const BigNumber& amount, bool add, bool excludeFromTotal = false);
    void CoinsChange(const BigNumber& amount, bool add);
    // For cash and coins. With diamonds it does nothing, but for an error in the log: see DiamondChange.
    void CurrencyChange(CurrencyType type, const BigNumber& amount, bool add);
    void DiamondChange(double amount, bool add, DiamondPlace place);

private:
    struct Account
    {
        BigNumber current;
        BigNumber total; // all that was ever earned

        void Spend(const BigNumber& amount);
    };

    void GiveStartMoney();
    void SaveCash() const;
    void SaveCoins() const;

    const SceneId map;
    Account cash, coins;
    LateSave lateCash{[this] { SaveCash(); }};
    LateSave lateCoins{[this] { SaveCoins(); }};
};

} // namespace game
