// What makes a player's day beside the shop: turbo and the wheels.
#include "engine/platform/Platform.h"
#include "engine/services/Audio.h"
#include "foundation/time/TimeUtil.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/spin/SpinDataManager.h"
#include "game/ToldDeeds.h"
#include "ui/windows/PageFrom.h"
#include "ui/windows/WindowID.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

// Plays the day's boosts through the windows as a player would, then asks the managers whether the
// same has happened there. A test opens a window, taps its nodes by name and lets frames pass for
// whatever needs time to show. SetTime moves the clock, so a boost can end or the next day begin
// without any waiting.
class BoostsTest : public ViewTest
{
protected:
    void Give(int diamonds) { managers.CurrencyManager().DiamondChange(diamonds, true, DiamondPlace::Debug); }
    double Diamonds() const { return managers.CurrencyManager().CurrentDiamondNum(); }
    // The tap starts the video, Update lets it end, and the frame after that gives the window a
    // chance to show what it has brought.
    void TapForVideo(WindowID window, std::string_view name)
    {
        Tap(window, name);
        engine::Platform::Instance().Update(); // ends it
        Frames(1);
    }
    // Rewards wait in the window queue. The check brings up the next one, and 11 frames of 0.05 s
    // let it come in before a test reads or taps it.
    void ShowRewards()
    {
        WindowControlUtil::CheckQueueWindow();
        Frames(11, 0.05f);
    }
};

TEST_F(BoostsTest, TurboIsFreeSomeTimesADayAndThenCostsDiamonds)
{
    const auto& turbo = managers.SpeedUpManager();
    const auto portion = turbo.SpeedUpConfig().OnceAddTime;
    ToldDeeds told;
    Open(SpeedUpView);
    EXPECT_EQ(Text(SpeedUpView, "Time"), "00:00:00");
    // Five videos are what a day allows. The clock shows 01:40:00 after them, which is 6000 s, so
    // one portion is 1200 s or 20 minutes.
    for (int times = 1; times <= 5; ++times)
    {
        TapForVideo(SpeedUpView, "Video");
        EXPECT_EQ(turbo.CountDown(), times * portion);
        // Take hands over what was told since the last call, so each round finds exactly one deed.
        EXPECT_EQ(told.Take(), ToldDeeds::Deeds{DailyTaskType::SpeedUpTimes});
    }
    EXPECT_EQ(Text(SpeedUpView, "Time"), "01:40:00");
    // The sixth video is refused with a toast and adds no time.
    TapForVideo(SpeedUpView, "Video");
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(ToastView));
    EXPECT_EQ(turbo.CountDown(), 5 * portion);

    Give(turbo.SpeedUpConfig().CostNum);
    Tap(SpeedUpView, "Diamonds");
    EXPECT_EQ(Diamonds(), 0);
    EXPECT_EQ(turbo.CountDown(), turbo.SpeedUpConfig().MaxTime);

    // There is no room for more, and later only for what would be more than half wasted.
    Give(turbo.SpeedUpConfig().CostNum);
    // From a full turbo the clock moves on by 0, by 599 and at last by 1 s. After 599 s a portion
    // of 1200 s would gain 599 s, shown as 9 whole minutes, and is refused with the diamonds kept.
    // After 600 s exactly half of it counts, and the purchase goes through.
    for (const auto& [seconds, gain] : {std::pair(0, "+0 min"), std::pair(portion / 2 - 1, "+9 min")})
    {
        SetTime(TimeManager::CurrentUtcSeconds() + seconds);
        EXPECT_EQ(Text(SpeedUpView, "Gain"), gain);
        Tap(SpeedUpView, "Diamonds");
        EXPECT_EQ(Diamonds(), turbo.SpeedUpConfig().CostNum);
    }
    SetTime(TimeManager::CurrentUtcSeconds() + 1);
    Tap(SpeedUpView, "Diamonds");
    EXPECT_EQ(Diamonds(), 0);
    Tap(SpeedUpView, "Close");
    ASSERT_TRUE(WindowControlUtil::HasShowWindow(CutSceneView));
    // The sum of all that was gained while the window was open: 100 minutes from videos, 20 from
    // the first purchase and 10 from the second.
    EXPECT_EQ(Text(CutSceneView, "Name"), "Turbo +130 min");
}

TEST_F(BoostsTest, ADoubleTapPaysOnce)
{
    const int price = managers.SpeedUpManager().SpeedUpConfig().CostNum;
    Give(2 * price);
    Open(SpeedUpView);
    // The first tap pays one of the two prices, the second comes a frame later and is ignored, and
    // the third pays again.
    for (const int left : {price, price, 0}) // who goes on means it
    {
        TapAt(Find(SpeedUpView, "Diamonds").WorldPosition(), [] {});
        Frames(1);
        EXPECT_EQ(Diamonds(), left);
    }
}

TEST_F(BoostsTest, TooFewDiamondsLeadToTheShop)
{
    const std::pair<const char*, PageFrom> places[] = {{"Frame", PageFrom::speedup}, {"Money", PageFrom::maintop}};
    Open(MainView);
    for (const auto& [place, origin] : places)
    {
        Open(SpeedUpView);
        // Two nodes of this window are called "Diamonds", so each is looked up below its own
        // parent. The shop must remember which of them the player came from.
        Tap(Find(SpeedUpView, place).FindDeep("Diamonds")->WorldPosition());
        EXPECT_FALSE(WindowControlUtil::HasShowWindow(SpeedUpView)) << place;
        EXPECT_TRUE(WindowControlUtil::HasShowWindow(ShopView)) << place;
        EXPECT_EQ(PageFromUtil::Instance().FreeDiamondPageFrom, origin);
        WindowControlUtil::CloseWindow(ShopView);
        Frames(10, 0.05f);
    }
}

TEST_F(BoostsTest, AWheelStopsAtWhatItPays)
{
    Open(SpinView);
    // The disc has six fields of 60 degrees. A rotation of 118 gives 1.97, rounded to 2, so the
    // third item is on top.
    const auto top = [] { return std::lround(Find(SpinView, "Disc").Rotation().z / 60) % 6; };
    for (const auto* button : {"Free", "Turn", "Turn"})
    {
        TapForVideo(SpinView, button);
        ASSERT_TRUE(SpinDataManager::Instance().InSpinAnim()) << button;
        // Empties the list of sounds, so that the next look at it hears the tap on "Close" alone:
        // during a spin that button is dead and silent.
        engine::Audio::Instance().TakePlayed();
        Tap(SpinView, "Close");
        EXPECT_TRUE(engine::Audio::Instance().TakePlayed().empty());
        Frames(95, 0.05f); // it stands, and is about to pay
        const auto shown =
            Find(SpinView, "Items").Child(static_cast<int>(top())).GetInChildren<engine::Label>()->Text();
        Frames(10, 0.05f);
        EXPECT_FALSE(SpinDataManager::Instance().InSpinAnim());
        ShowRewards();
        const auto& number = Text(RewardView, "Num");
        // The end of the text is compared, as something may stand before the amount.
        EXPECT_TRUE(number.ends_with(shown)) << number << " for " << shown;
        Tap(RewardView, "Claim");
        Frames(10, 0.05f);
    }
    SetTime(TimeUtil::GetTomorrowBeginUTCSeconds());
    Tap(SpinView, "Turn"); // the lucky wheel is coming back, and has its price
    EXPECT_FALSE(SpinDataManager::Instance().InSpinAnim());
    Tap(SpinView, "Close");
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(SpinView));
}

TEST_F(BoostsTest, TheGoldenWheelSaysWhatItPaysWhenABoostHasEnded)
{
    // Spun through the manager before the window opens, so that the golden wheel is there from the
    // start.
    SpinDataManager::Instance().StartSpin(); // today's lucky one
    SpinDataManager::Instance().EndSpin();
    Open(SpinView);
    const auto usual = Text(SpinView, "Items");
    for (const bool isTurning : {false, true})
    {
        managers.SpeedUpManager().AddSpeedUpTime(true);
        const auto more = Text(SpinView, "Items");
        EXPECT_NE(more, usual);
        if (isTurning)
            Tap(SpinView, "Turn");
        SetTime(TimeManager::CurrentUtcSeconds() + managers.SpeedUpManager().CountDown());
        // The boost has just run out. A standing wheel goes back to its usual amounts at once,
        // while a turning one keeps those it started with until it has stopped and paid.
        EXPECT_EQ(Text(SpinView, "Items"), isTurning ? more : usual);
        Frames(110, 0.05f);
        EXPECT_EQ(Text(SpinView, "Items"), usual);
    }
}

TEST_F(BoostsTest, AWheelThatIsLeftPaysAtOnce)
{
    Give(SpinDataManager::SpinCost());
    Open(SpinView);
    Tap(SpinView, "Diamonds");
    EXPECT_EQ(Diamonds(), 0);
    // Half a second is well within the spin, so the window closes while the wheel still turns.
    Frames(10, 0.05f);
    WindowControlUtil::CloseWindow(SpinView);
    Frames(2);
    EXPECT_FALSE(SpinDataManager::Instance().InSpinAnim());
    ShowRewards();
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(RewardView));
    // Claimed here so that it is no longer promised when the promises are counted below.
    Tap(RewardView, "Claim");

    // When the map goes, the next one offers it.
    Open(SpinView);
    Tap(SpinView, "Turn");
    EXPECT_TRUE(SpinDataManager::Instance().InSpinAnim());
    WindowControlUtil::CloseAllWindows();
    Frames(2);
    EXPECT_FALSE(SpinDataManager::Instance().InSpinAnim());
    EXPECT_FALSE(WindowControlUtil::IsWaiting(RewardView));
    // With all windows gone the reward isn't queued, but it is kept as a promise. The earlier one
    // was claimed, so this is the single one left.
    EXPECT_EQ(PromisedRewards::Instance().All().size(), 1u);
}

} // namespace

} // namespace game
