// The income boost: how long it lasts, what it costs, and whose it is.
#include "game/currency/ShopIncomePropController.h"

#include "config/CsvConfigManager.h"
#include "game/currency/CurrencyManager.h"
#include "game/Game.h"
#include "game/shop/ShopManager.h"

namespace game
{

namespace
{

// Each map has its own boost, and the tests move the clock by hand. GetReward takes a prop free or
// for diamonds and adds its Duration to what is left; UseProp takes one from a stock that the maps
// share. The bonuses follow the clock at once, while UpdateBuffTime announces the end.
class ShopIncomePropControllerTest : public GameTest
{
protected:
    // Asked for anew in each call, because the answer depends on the map in play and Reload renews
    // the managers.
    ShopIncomePropController& Boost() { return managers.ShopManager().ShopIncomePropController(); }

    const std::vector<ShopIncomePropConfigModel>& props = CsvConfigManager::Instance().ShopIncomePropConfigList();
    Announcements announced{{MessageName::ShopIncomePropBuffStateChange, MessageName::ShopIncomePropBuffTimeChange}};
};

TEST_F(ShopIncomePropControllerTest, LastsLongerWithEachProp)
{
    constexpr auto state = MessageName::ShopIncomePropBuffStateChange, time = MessageName::ShopIncomePropBuffTimeChange;
    Boost().UpdateBuffTime();
    EXPECT_TRUE(announced.Take().empty());
    EXPECT_EQ(Boost().CashBonus(), 1);

    const auto& free = props.front();
    Boost().GetReward(free, true);
    EXPECT_EQ(announced.Take(), (std::vector{state, time}));
    EXPECT_EQ(Boost().CashBonus(), free.CashBonus);
    EXPECT_EQ(Boost().KitchenBonus(), free.KitchenBonus);
    SetTime(start + free.Duration - 30);
    Boost().GetReward(free, true);
    // 30 seconds were left, and the new prop adds its full time to them. The boost was running
    // already, so just its time is announced.
    EXPECT_EQ(Boost().BuffCountDown(), free.Duration + 30);
    EXPECT_EQ(announced.Take(), std::vector{time});

    Reload();
    SetTime(start + 2 * free.Duration);
    // The second prop ends at exactly start + 2 * Duration, and in that second the bonus is gone
    // already, before UpdateBuffTime has run.
    EXPECT_EQ(Boost().KitchenBonus(), 1);
    Boost().UpdateBuffTime();
    EXPECT_EQ(announced.Take(), (std::vector{state, time}));
    Boost().UpdateBuffTime();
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
    SetTime(start + 100'000'000);
    Boost().GetReward(props.front(), true);
    SetTime(start);
    Reload();
    SetTime(start + props.front().Duration);
    // The saved end lay more than three years ahead. After the restart with the earlier clock, no
    // more than one Duration may remain.
    EXPECT_FALSE(Boost().InBuffState());
}

TEST_F(ShopIncomePropControllerTest, CostsDiamondsOrAVideo)
{
    auto& accounts = managers.CurrencyManager();
    accounts.DiamondChange(1000, true, DiamondPlace::Debug);
    Boost().GetReward(props[0], true);
    EXPECT_EQ(accounts.CurrentDiamondNum(), 1000);
    EXPECT_EQ(FreeTimesManager::Instance().TodayUseTimes(FreeTimesType::IncomeUp), 1);
    Boost().GetReward(props[0], false);
    Boost().GetReward(props[1], false);
    // When it is not taken free, the first prop costs the price from the common settings, the
    // second the one in its own row.
    const int price = CsvConfigManager::Instance().CommonConfig().ShopConfig.FreeIncomePropPrice + props[1].Price;
    EXPECT_EQ(accounts.CurrentDiamondNum(), 1000 - price);
    EXPECT_EQ(saved.CostDiamondSumString.Get(), fmt::format(R"({{"Use_Total":{0},"IncomeProp_Sum":{0}}})", price));
}

TEST_F(ShopIncomePropControllerTest, KeepsPropsForAllMaps)
{
    const auto& prop = props[1];
    EXPECT_FALSE(Boost().UseProp(prop));
    Boost().AddPropNum(prop.PropId, 2);
    Boost().AddPropNum("30099", 1);
    Enter(SceneId::Scene2);
    // Two of these were added on the main map; one is used here, and one is left there.
    EXPECT_TRUE(Boost().UseProp(prop));
    EXPECT_EQ(Boost().BuffCountDown(), prop.Duration);
    Enter(SceneId::Main);
    Reload();
    EXPECT_EQ(Boost().PropNum(prop.PropId), 1);
    EXPECT_EQ(Boost().PropNum("30099"), 0);
    EXPECT_TRUE(Boost().HasProp());
    EXPECT_FALSE(Boost().ShowRedDot()); // the shop does not sell boosts yet
}

} // namespace

} // namespace game
