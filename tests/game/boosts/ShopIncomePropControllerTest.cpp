// The income boost: how long it lasts, what it costs, and whose it is.
#include "game/boosts/ShopIncomePropController.h"

#include "config/CsvConfigManager.h"
#include "game/Game.h"
#include "game/money/CurrencyManager.h"
#include "game/shop/ShopManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Drives the income boost with a clock set by hand and compares its bonuses, countdown, price and
// announcements with the configured props. Boosts start either through GetReward, which is free or
// paid in diamonds, or through UseProp, which consumes a held prop. Reload and Enter in between
// show what survives in the save and what stays with one map.
class ShopIncomePropControllerTest : public GameTest
{
protected:
    ShopIncomePropController& Boost() { return managers.ShopManager().ShopIncomePropController(); }

    const std::vector<ShopIncomePropConfigModel>& props = CsvConfigManager::Instance().ShopIncomePropConfigList();
    // Take hands over what was announced since the last Take, so each check covers only the steps
    // after the previous one.
    Announcements announced{{MessageName::ShopIncomePropBuffStateChange, MessageName::ShopIncomePropBuffTimeChange}};
};

TEST_F(ShopIncomePropControllerTest, LastsLongerWithEachProp)
{
    constexpr auto state = MessageName::ShopIncomePropBuffStateChange, time = MessageName::ShopIncomePropBuffTimeChange;
    EXPECT_EQ(Boost().CashBonus(), 1);
    const auto& free = props.front();
    Boost().GetReward(free, true);
    EXPECT_EQ(announced.Take(), (std::vector{state, time}));
    EXPECT_EQ(Boost().CashBonus(), free.CashBonus);
    EXPECT_EQ(Boost().KitchenBonus(), free.KitchenBonus);
    // Thirty seconds are left here, so the second prop adds to them and the countdown becomes
    // Duration + 30. Only the time is announced, as the boost was already on.
    SetTime(start + free.Duration - 30);
    EXPECT_EQ(announced.Take(), std::vector{time}); // as each second
    Boost().GetReward(free, true);
    EXPECT_EQ(Boost().BuffCountDown(), free.Duration + 30);
    EXPECT_EQ(announced.Take(), std::vector{time});

    Reload();
    // The second prop came at Duration - 30 with Duration + 30 to run, which ends exactly at twice
    // the duration.
    SetTime(start + 2 * free.Duration); // it ends by itself
    EXPECT_EQ(Boost().KitchenBonus(), 1);
    EXPECT_EQ(announced.Take(), (std::vector{state, time}));
    SetTime(start + 2 * free.Duration + 1);
    EXPECT_TRUE(announced.Take().empty());
}

TEST_F(ShopIncomePropControllerTest, BelongsToItsMap)
{
    Boost().GetReward(props.front(), true);
    Enter(SceneId::Scene2);
    EXPECT_FALSE(Boost().InBuffState());
    Enter(SceneId::Main);
    EXPECT_TRUE(Boost().InBuffState());
}

TEST_F(ShopIncomePropControllerTest, DoesNotRunForYearsAfterTheClockWasWrong)
{
    // The boost begins with the clock 100,000,000 seconds ahead. If its end were kept as that
    // moment, setting the clock back would leave it running for that long; it has to be over after
    // one ordinary duration.
    SetTime(start + 100'000'000);
    Boost().GetReward(props.front(), true);
    SetTime(start); // with the game running
    SetTime(start + props.front().Duration);
    EXPECT_FALSE(Boost().InBuffState());
}

TEST_F(ShopIncomePropControllerTest, CostsDiamondsOrAVideo)
{
    EXPECT_FALSE(Boost().GetReward(props[1], false)); // too few diamonds
    EXPECT_FALSE(Boost().InBuffState());
    auto& accounts = managers.CurrencyManager();
    accounts.DiamondChange(1000, true, DiamondPlace::Debug);
    // A free use leaves the diamonds alone and counts towards the daily limit instead.
    EXPECT_TRUE(Boost().GetReward(props[0], true));
    EXPECT_EQ(accounts.CurrentDiamondNum(), 1000);
    EXPECT_EQ(FreeTimesManager::Instance().TodayUseTimes(FreeTimesType::IncomeUp), 1);
    Boost().GetReward(props[0], false);
    Boost().GetReward(props[1], false);
    // Paid for, the first prop costs FreeIncomePropPrice from the shop configuration, while the
    // second costs its own Price.
    const int price = CsvConfigManager::Instance().CommonConfig().ShopConfig.FreeIncomePropPrice + props[1].Price;
    EXPECT_EQ(accounts.CurrentDiamondNum(), 1000 - price);
    // Both sums are equal because only income props were bought; the purchase refused above adds
    // nothing.
    EXPECT_EQ(saved.CostDiamondSumString.Get(), fmt::format(R"({{"Use_Total":{0},"IncomeProp_Sum":{0}}})", price));
}

TEST_F(ShopIncomePropControllerTest, KeepsPropsForAllMaps)
{
    const auto& prop = props[1];
    EXPECT_FALSE(Boost().UseProp(prop));
    // Two are held and one is used in the other map, so one must be left in the main map after the
    // reload.
    HeldIncomeProps::Instance().AddPropNum(prop.PropId, 2);
    HeldIncomeProps::Instance().AddPropNum("30099", 1); // an unknown one
    Enter(SceneId::Scene2);
    EXPECT_TRUE(Boost().UseProp(prop));
    EXPECT_EQ(Boost().BuffCountDown(), prop.Duration);
    Enter(SceneId::Main);
    Reload();
    EXPECT_EQ(HeldIncomeProps::Instance().PropNum(prop.PropId), 1);
    EXPECT_EQ(HeldIncomeProps::Instance().PropNum("30099"), 0);
    EXPECT_TRUE(HeldIncomeProps::Instance().HasProp());
}

TEST_F(ShopIncomePropControllerTest, PropsOfALaterVersionCanBeHeldInAnOldSave)
{
    // The save knows only 30001, so adding 30003 needs a new entry and must leave the four others
    // as they are.
    saved.IncomePropNumSaveStr.Set(R"({"30001":{"PropId":"30001","Num":4}})");
    Reload();
    HeldIncomeProps::Instance().AddPropNum("30003", 1);
    Reload();
    EXPECT_EQ(HeldIncomeProps::Instance().PropNum("30001"), 4);
    EXPECT_EQ(HeldIncomeProps::Instance().PropNum("30003"), 1);
}

} // namespace

} // namespace game
