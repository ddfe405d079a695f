// Cash, coins and diamonds: what can be paid, what is left, and what is kept.
#include "game/money/CurrencyManager.h"

#include <cmath>

#include "config/CsvConfigManager.h"
#include "game/Game.h"
#include "game/money/Pay.h"
#include "services/connection/DebugLog.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Checks the accounts of a map by changing them and reading back purse, totals and saved sums,
// often after a Reload so that the values must come from the save. Cash and coins belong to one
// map, while diamonds are shared by the maps. In the change calls the flag after the amount tells
// adding (true) from taking (false). The fixture's errors list shows which calls were refused.
class CurrencyManagerTest : public GameTest
{
protected:
    CurrencyManager& Accounts() { return managers.CurrencyManager(); }
    bool CanPay(const BigNumber& price) { return Accounts().CurrencyEnough(CurrencyType::Cash, price); }
    void HaveCash(const BigNumber& cash)
    {
        // Taking all there is first makes the purse exactly the given sum, whatever start money it
        // held.
        Accounts().CashChange(Accounts().CurrentCash(), false);
        Accounts().CashChange(cash, true);
    }
};

TEST_F(CurrencyManagerTest, GivesStartMoneyOnceOnEachMap)
{
    for (const auto map : {SceneId::Main, SceneId::Scene2})
    {
        Enter(map);
        const auto config = CsvConfigManager::Instance().SceneConfigModel(map);
        // Reload runs after each visit, so start money given a second time would show as a doubled
        // purse. It does not count as earned either: both totals stay 0.
        for (int visit = 0; visit < 2; ++visit, Reload())
        {
            EXPECT_EQ(Accounts().CurrentCash(), config.StartCash);
            EXPECT_EQ(Accounts().CurrentCoins(), config.StartCoin);
            EXPECT_TRUE(Accounts().TotalCash() == 0 && Accounts().TotalCoin() == 0);
        }
    }
}

TEST_F(CurrencyManagerTest, SpendsNoMoreThanThereIs)
{
    // Only the first purse covers its price; 7 and 3 * 1000^9 are both more than 5. CashChange
    // takes them all the same and stops at 0 instead of going into debt.
    for (const auto& [purse, price] : {std::pair<BigNumber, BigNumber>{2.5e6, 2.5e6}, {5, 7}, {5, {3, 9}}})
    {
        HaveCash(purse);
        EXPECT_EQ(CanPay(price), purse == price);
        Accounts().CashChange(price, false);
        EXPECT_EQ(Accounts().CurrentCash().ToString(), "0");
        EXPECT_FALSE(CanPay(1)) << "nothing left must not count as an amount";
    }
    Accounts().CashChange(-5, true);
    EXPECT_EQ(Accounts().CurrentCash(), 0);
    // The list holds this one error, so the overdrawn payments above were not reported.
    EXPECT_EQ(errors, std::vector<std::string>{"the bignumber is < 0"});
}

TEST_F(CurrencyManagerTest, PaysAPriceThatEqualsThePurse)
{
    HaveCash(1'000'000);
    EXPECT_TRUE(CanPay({1000, 1})); // the same amount, written with an exponent
    EXPECT_FALSE(CanPay({1001, 1}));
}

TEST_F(CurrencyManagerTest, CountsWhatWasEarned)
{
    const auto before = Accounts().CurrentCash();
    Announcements announced({MessageName::CashChange, MessageName::CoinsChange});
    Accounts().CashChange(100, true);
    Accounts().CashChange(30, false);
    // The last flag keeps this sum out of the total: the purse gains 100 - 30 + 1000 = 1070, but
    // TotalCash says 100.
    Accounts().CashChange(1000, true, true);
    Accounts().CurrencyChange(CurrencyType::Coin, 7, true);
    Accounts().CurrencyChange(CurrencyType::Diamond, 7, true);
    EXPECT_EQ(errors.size(), 1u) << "diamonds have calls of their own";
    // Three changes of cash and one of coins; the refused diamonds announce nothing.
    EXPECT_EQ(announced.Take().size(), 4u);
    Reload();
    EXPECT_EQ(Accounts().CurrentCash(), before + 1070);
    EXPECT_EQ(Accounts().TotalCash(), 100);
    EXPECT_EQ(Accounts().TotalCoin(), 7);
    EXPECT_EQ(Accounts().CurrentDiamondNum(), 0);
}

TEST_F(CurrencyManagerTest, SharesDiamondsBetweenMaps)
{
    Accounts().DiamondChange(15, true, DiamondPlace::Reward);
    Accounts().DiamondChange(5, true, DiamondPlace::Spin);
    Enter(SceneId::Scene3);
    EXPECT_TRUE(Accounts().DiamondEnough(20));
    Accounts().DiamondChange(12.5, false, DiamondPlace::Spin);
    Accounts().DiamondChange(-1, true, DiamondPlace::Debug);
    Accounts().DiamondChange(std::nan(""), true, DiamondPlace::Debug);
    // The negative amount and the NaN are each refused with an error and change nothing.
    EXPECT_EQ(errors.size(), 2u);
    Reload();
    Accounts().DiamondChange(1, false, DiamondPlace::Spin);
    Enter(SceneId::Main);
    EXPECT_EQ(Accounts().CurrentDiamondNum(), 6.5);
    EXPECT_EQ(saved.TotalDiamondNum.Get(), 20);
    // The purse keeps halves, 20 - 12.5 - 1 = 6.5, but the 13.5 spent are noted as the whole
    // number 13.
    EXPECT_EQ(saved.CostDiamondSumString.Get(), R"({"Use_Total":13})");
}

TEST_F(CurrencyManagerTest, TellsWhatDiamondsWentTo)
{
    Accounts().DiamondChange(90, true, DiamondPlace::Reward);
    DebugLog::Library().IsLog = true;
    for (const auto& [purpose, price] : {std::pair{Purpose::SkipProp, 40}, {Purpose::Offline, 30}, {Purpose::Spin, 20}})
        EXPECT_TRUE(Pay(purpose, price));
    DebugLog::Library().IsLog = false;
    // Other events may be logged during the payments; they are dropped so that the rest can be
    // compared exactly.
    std::erase_if(notes, [](const auto& note) { return note.find("use_diamond_for") == std::string::npos; });
    const auto told = [](std::string_view key, std::string_view value)
    { return fmt::format("services   eventName :use_diamond_for----key : {} -----value : {}", key, value); };
    EXPECT_EQ(notes, (std::vector{told("SkipProp", "40"), told("Main", "SkipProp_40"), told("Offline", "30"),
                                  told("Spin", "20")}));
    // 40 + 30 + 20 = 90. Spin counts in the total but gets no sum of its own.
    EXPECT_EQ(saved.CostDiamondSumString.Get(), R"({"Use_Total":90,"SkipProp_Sum":40,"Offline_Sum":30})");
}

} // namespace

} // namespace game
