/*
 * Moves the game clock by hand and checks when the shop offer is shown, when it rests and what
 * taking it does. The offer runs in turns of Duration seconds shown and Interval seconds hidden.
 * The tests share one manager with saved state, so each step builds on the time that the steps
 * before it have let pass.
 */
#include "game/shop/LimitOfferManager.h"

#include "config/CsvConfigManager.h"
#include "game/money/CurrencyManager.h"
#include "game/Windows.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

class LimitOfferManagerTest : public WindowsTest
{
protected:
    static LimitOfferManager& Offers() { return LimitOfferManager::Instance(); }
    void Pass(int seconds) { SetTime(TimeManager::CurrentUtcSeconds() + seconds); }

    const LimitOfferConfig& config = CsvConfigManager::Instance().CommonConfig().LimitOfferConfig;
};

TEST_F(LimitOfferManagerTest, IsThereForAWhileAndRests)
{
    EXPECT_FALSE(Offers().ShowLimitOffer());
    OpenUpTo(10);
    EXPECT_TRUE(Offers().ShowLimitOffer());
    EXPECT_EQ(Offers().CountDown(), config.Duration);
    // Each turn passes Duration + Interval seconds, probing one second before and right at both
    // edges, and so ends as the offer comes back.
    for (int turn = 0; turn < 3; ++turn)
    {
        Pass(config.Duration - 1);
        EXPECT_TRUE(Offers().ShowLimitOffer());
        Pass(1);
        EXPECT_FALSE(Offers().ShowLimitOffer());
        Pass(config.Interval - 1);
        EXPECT_FALSE(Offers().ShowLimitOffer());
        Pass(1);
    }
    Pass(-86400); // the clock is set back, which holds it up once
    EXPECT_EQ(Offers().CountDown(), config.Duration);
    // The start is saved: 600 seconds after reloading, the countdown lacks just those 600.
    Reload();
    Pass(600);
    EXPECT_TRUE(Offers().ShowLimitOffer());
    EXPECT_EQ(Offers().CountDown(), config.Duration - 600);
}

TEST_F(LimitOfferManagerTest, WhoeverOpensTheFloorLateWaitsForTheNext)
{
    EXPECT_FALSE(Offers().ShowLimitOffer());
    Pass(config.Duration);
    OpenUpTo(10);
    EXPECT_FALSE(Offers().ShowLimitOffer());
    Pass(1);
    Pass(config.Interval);
    EXPECT_TRUE(Offers().ShowLimitOffer());
}

TEST_F(LimitOfferManagerTest, EachThatIsTakenMakesRoomForTheNext)
{
    OpenUpTo(10);
    EXPECT_EQ(Offers().Look(), "new");
    EXPECT_FALSE(Offers().Take()); // without diamonds
    managers.CurrencyManager().DiamondChange(2000, true, DiamondPlace::Debug);
    for (const auto* next : {"1", "2", "3", "1"})
    {
        // Price and balance are read first, because Take moves on to the next offer.
        const auto price = Offers().Offer().Price;
        EXPECT_GT(Offers().Saving(), 50) << price;
        const auto before = managers.CurrencyManager().CurrentDiamondNum();
        ASSERT_TRUE(Offers().Take()) << next;
        EXPECT_EQ(managers.CurrencyManager().CurrentDiamondNum(), before - price);
        EXPECT_EQ(Offers().Look(), next);
        // Take is reached only if the offer is hidden, and then it must refuse as well.
        EXPECT_FALSE(Offers().ShowLimitOffer() || Offers().Take());
        OpenUpTo(13); // the first one came before the others
        Pass(config.Interval);
        EXPECT_TRUE(Offers().ShowLimitOffer());
    }
    // The reward view waits in the queue until this call.
    WindowControlUtil::CheckQueueWindow();
    EXPECT_TRUE(WasOpened(WindowID::RewardView));
}

} // namespace

} // namespace game
