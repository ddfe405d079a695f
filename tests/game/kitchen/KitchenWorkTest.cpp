// What happens in a kitchen by itself: payouts, helpers and free food.
#include "game/kitchen/KitchenWork.h"

#include "game/boosts/SpeedUpManager.h"
#include "game/kitchen/Kitchen.h"

namespace game
{

namespace
{

// Runs a kitchen on a simulated clock and checks the coins it pays, the food that falls and what
// the helpers use up. Begin lays out a board of place and level pairs and makes a new KitchenWork
// at the present time; Pass then moves the time on in small steps and hands each one to it. Begin
// has to come first, since there is no work to pass time to before it. A second Begin replaces the
// work, but the clock runs on from where it stood.
class KitchenWorkTest : public KitchenTest
{
protected:
    void Begin(std::initializer_list<std::pair<int, int>> foods)
    {
        SetBoard(foods, 5);
        work.emplace(now);
    }
    void Pass(double seconds)
    {
        // The margin of 0.001 absorbs the rounding of repeated additions, which could otherwise
        // add a step. Pass(0.1) makes five steps.
        for (const double end = now + seconds; now < end - 0.001; now += 0.02)
            work->Pass(now);
    }

    double now = 0;
    std::optional<KitchenWork> work;
};

TEST_F(KitchenWorkTest, EachFoodPaysAtItsPace)
{
    Begin({{2, 1}, {4, 3}});
    const auto before = Accounts().CurrentCoins();
    const double time = Kitchen().SecondsBetweenPayouts(1, Kitchen().Pace());
    // Half a payout beyond the tenth, so that the coarse steps can't change the count: each food
    // has paid ten times.
    Pass(time * 10.5);
    const auto earned = Kitchen().ProfitOf(1) + Kitchen().ProfitOf(3);
    EXPECT_EQ(Accounts().CurrentCoins(), before + earned * 10);
    EXPECT_NEAR(Kitchen().GetTotalProfitPerSec() / earned, 1 / time, 1e-6);

    managers.SpeedUpManager().AddSpeedUpTime(false);
    EXPECT_GT(Kitchen().GetTotalProfitPerSec() / earned, 1.5 / time);

    // A stall is no income; that is what the time away is for.
    const auto sped = Accounts().CurrentCoins();
    // One call that jumps 1000 seconds pays each food once, not for all the payouts that would fit
    // in.
    work->Pass(now + 1000);
    EXPECT_EQ(Accounts().CurrentCoins(), sped + earned);
}

TEST_F(KitchenWorkTest, FreeFoodFallsWhenThereIsRoom)
{
    Begin({{1, 1}});
    const auto& drop = Kitchen().GetCurrentDropFoodConfig();
    while (Positions().HasEmptyPos())
        Kitchen().AddFood(1, false);
    // A drop falls due while the board is full and has to wait, so a tenth of a second is enough
    // once place 1 is free.
    Pass(drop.DurationMax + 1);
    Kitchen().RemoveFood({1, 1});
    Pass(0.1);
    EXPECT_FALSE(Positions().IsEmpty(1));
    Kitchen().RemoveFood({1, 1});
    Pass(drop.DurationMin - 1);
    EXPECT_TRUE(Positions().IsEmpty(1));

    Kitchen().AddDebugFood(9);
    Kitchen().RemoveFood({9, 1});
    Pass(drop.DurationMax);
    EXPECT_FALSE(Positions().IsEmpty(1));
    EXPECT_EQ(Kitchen().GetOwnFoodModel(1), nullptr); // its like isn't sold any more
}

TEST_F(KitchenWorkTest, TheBuyerBuysWhileHeHasUses)
{
    Begin({});
    Accounts().CoinsChange(1e9, true);
    const auto uses = [this]() -> AutoUses& { return Kitchen().AutoBuyFoodController; };
    const int pack = uses().Config().OnceAddNum;
    EXPECT_FALSE(uses().BuyTimes());
    Accounts().DiamondChange(uses().Config().CostNum, true, DiamondPlace::Debug);
    EXPECT_TRUE(uses().BuyTimes());
    Pass(0.6 * 3 + 0.1);
    EXPECT_EQ(uses().ResidualTimes(), pack - 3);
    // The board began empty and one use fills one place, so a full board has cost as many uses as
    // it has places.
    Pass(30);
    EXPECT_FALSE(Positions().HasEmptyPos());
    EXPECT_EQ(uses().ResidualTimes(), pack - Positions().TotalUnlockPosNum());
    Reload();
    EXPECT_EQ(uses().ResidualTimes(), pack - Positions().TotalUnlockPosNum());
}

TEST_F(KitchenWorkTest, TheMergerGoesFromLevelToLevel)
{
    Begin({{1, 3}, {2, 2}, {3, 4}});
    auto& uses = Kitchen().AutoMergeController;
    uses.AddFreeTimes();
    const int pack = uses.ResidualTimes();
    Pass(1.1);
    EXPECT_EQ(uses.ResidualTimes(), pack);
    Kitchen().AddFood(2, false);
    // The wait already ran while there was no pair, so the first merge comes soon; the next two
    // take 0.6 seconds each. The levels go 2+2 to 3, 3+3 to 4, 4+4 to 5, which is three uses.
    Pass(0.2);
    EXPECT_EQ(Board(), "1:3 2:3 3:4");
    Pass(0.6);
    EXPECT_EQ(Board(), "1:4 3:4");
    Pass(0.6);
    EXPECT_EQ(Board(), "3:5");
    EXPECT_EQ(uses.ResidualTimes(), pack - 3);

    // The last ones stay as they are.
    Begin({{1, Kitchen().LastFoodLevel()}, {2, Kitchen().LastFoodLevel()}});
    Pass(3);
    EXPECT_EQ(Kitchen().AutoMergeController.ResidualTimes(), pack - 3); // the game has begun anew

    // What was already there is found when the helper begins.
    Begin({{1, 2}, {2, 2}, {3, 2}});
    Pass(3);
    EXPECT_EQ(Board(), "2:3 3:2");
}

} // namespace

} // namespace game
