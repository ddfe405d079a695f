// Messages, stars and money that fly across the screen: they end by themselves and are never in the way of a tap.
#include "engine/Folder.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Sprite.h"
#include "game/boosts/CutSceneViewData.h"
#include "game/money/CurrencyManager.h"
#include "ui/texts/LocalLanguageSelection.h"
#include "ui/windows/ToastUtil.h"
#include "ui/windows/WindowID.h"
#include "views/rewards/PathUtil.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

// Puts a button and two money counters into the world, beneath the windows that celebrate. A tap
// that gets through such a window raises taps, and the counters are the targets for flying money.
// Watch plays a window to its end and lets a test look at each frame on the way.
class CelebrationsTest : public ViewTest
{
protected:
    CelebrationsTest()
    {
        // The scale of 1/960 turns the numbers into world units: y 896 becomes about 0.93, near
        // the top, and x -480 becomes -0.5. There is no counter for coins, which one test needs.
        templates.Write("Counters.xml", R"(
            <node name="Counters" scale="{1/960}">
              <Panel/>
              <node name="Button"><Widget/><Button/></node>
              <node name="Cash" x="-480" y="896"><Widget/><FlightTarget currency="Cash" icon="@Cash"/></node>
              <node name="Diamond" x="172" y="896"><Widget/><FlightTarget currency="Diamond" icon="@Diamond"/></node>
            </node>)");
        counters = engine::Templates::Instance().Instantiate((templates.path / "Counters").string(), world.Root());
        engine::Button::Of(*counters->Find("Button")).SetClick([this](engine::Node&) { ++taps; });
    }

    // Plays until the window is gone.
    float Watch(WindowID window, const std::function<void()>& look = [] {})
    {
        int frames = 0;
        for (; WindowControlUtil::HasShowWindow(window) && frames < 600; ++frames)
        {
            Frames(1, 1 / 60.0f);
            look();
        }
        return static_cast<float>(frames) / 60;
    }

    Folder templates;
    engine::Ref<engine::Node> counters;
    int taps = 0;
};

TEST_F(CelebrationsTest, ANewerToastHasItsFullTime)
{
    ToastUtil::ShowToastView(ToastConst::UNLOCK_FUNC, "5");
    EXPECT_EQ(Text(ToastView, "Toast"), "Opens together with floor 5.");
    // Uses up part of the first toast's time. The second must still last about 2 s from its own
    // start, not just what the first had left.
    Frames(15);
    ToastUtil::ShowToastView(ToastConst::BI_UNLOCK_NO_ENOUGH_CASH);
    EXPECT_EQ(Text(ToastView, "Toast"), "Not enough cash yet.");
    EXPECT_NEAR(Watch(ToastView), 2, 0.1f);
}

// More could not be read before it goes.
TEST_F(CelebrationsTest, AToastHasOneLineInEachLanguage)
{
    using namespace ToastConst;
    for (int language = 7; language >= 0; --language) // the last is English again
    {
        LocalLanguageSelection::ChangeLanguage(static_cast<LocalLanguage>(language));
        for (const auto key :
             {NO_SPACE, NETWORK_ERROR, CHECK_USER_NAME, USER_NAME_SHORT, FUNCTION_UNOPEN, BI_UNLOCK_NO_ENOUGH_FOOD,
              BI_UNLOCK_NO_ENOUGH_CASH, ORDER_COOLING, UNLOCK_FUNC, UNLOCK_KITCHEN, SAVE_DAMAGED, SAVE_FAILED,
              REACH_MAX_FREE_TIMES, ENOUGH_LEFT, COMMON_SOON, COOL_DOWN})
        {
            // Fills the place for a value in the texts that have one, as "5" does in the message
            // about the floor.
            ToastUtil::ShowToastView(key, "25");
            const auto& label = *Find(ToastView, "Toast").Get<engine::Label>();
            EXPECT_EQ(label.Layout().Lines().size(), 1u) << label.Text();
        }
    }
}

TEST_F(CelebrationsTest, MilestoneStarsBurstWhenTheyArrive)
{
    WindowControlUtil::ShowWindow(MilestoneAnimView,
                                  std::pair(engine::Vec3{0.4f, -0.5f, 0}, engine::Vec3{-0.4f, 0.2f, 0}));
    // Held as a Ref and tested before each use, because the window can take the node with it while
    // Watch is still looking.
    const engine::Ref boom = Find(MilestoneAnimView, "Boom");
    Tap({0, 0, 0});
    // The tap went through the flying stars to the button below.
    EXPECT_EQ(taps, 1);
    EXPECT_FALSE(boom->ActiveSelf());
    bool burst = false;
    // The burst is over when Watch returns, so it is remembered from the frame in which it was
    // seen.
    EXPECT_LT(Watch(MilestoneAnimView, [&] { burst = burst || (boom && boom->ActiveSelf()); }), 2.5f);
    EXPECT_TRUE(burst);
}

TEST_F(CelebrationsTest, MoneyBumpsTheCountersThatAreShown)
{
    const auto start = managers.CurrencyManager().CurrentDiamondNum();
    // Two grants of diamonds, 5 and 7, must add up to the 12 booked below, and the coins must not
    // disturb the rest though no counter awaits them.
    CurrencyGrants::Instance().Grant({{CurrencyType::Cash, BigNumber(5)},
                                      {CurrencyType::Coin, BigNumber(5)},
                                      {CurrencyType::Diamond, {}, 5},
                                      {CurrencyType::Diamond, {}, 7}});
    Tap({0, 0, 0});
    EXPECT_EQ(taps, 1);
    bool cash = false, diamonds = false;
    const auto look = [&]
    {
        // A bump lasts a few frames at most, so a scale above the resting 1 is noted once and
        // kept.
        cash = cash || counters->Find("Cash")->Scale().x > 1;
        diamonds = diamonds || counters->Find("Diamond")->Scale().x > 1;
    };
    EXPECT_LT(Watch(CurrencyAnimView, look), 2.5f);
    EXPECT_TRUE(cash && diamonds);
    EXPECT_EQ(managers.CurrencyManager().CurrentDiamondNum(), start); // only CurrencyGrants books
    CurrencyGrants::Instance().BookArrived();
    EXPECT_EQ(managers.CurrencyManager().CurrentDiamondNum(), start + 12);
}

TEST_F(CelebrationsTest, CongratulationsTellWhatAJumpOverTimeHasBrought)
{
    // Asks the queue for its next window and gives it 0.55 s to open.
    const auto show = [this](CutSceneType type)
    {
        WindowControlUtil::ShowWindow(CongratulationView,
                                      CutSceneViewData{type, "Six hours", BigNumber(50), BigNumber(7)});
        WindowControlUtil::CheckQueueWindow();
        Frames(11, 0.05f);
    };
    show(CutSceneType::Skip_2);
    // A skip lists its amounts, while the income type further down shows the text "Six hours"
    // instead.
    EXPECT_EQ(Text(CongratulationView, "Gain"), "[#cash_t_1] +50 [#coin_t_1] +7");
    EXPECT_EQ(Find(CongratulationView, "Icon").Get<engine::Sprite>()->SpriteName(), "clock_2");
    Tap(CongratulationView, "Claim");
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(CongratulationView));
    show(CutSceneType::Income_3);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(CongratulationView)) << "the film pays at its end";
    EXPECT_GT(Watch(CutSceneView), 1);

    // The congratulations have been waiting behind the film and need the queue to be checked
    // again.
    WindowControlUtil::CheckQueueWindow();
    EXPECT_EQ(Text(CongratulationView, "Gain"), "Six hours");
    EXPECT_EQ(Find(CongratulationView, "Icon").Get<engine::Sprite>()->SpriteName(), "income_3");
}

TEST(PathUtil, WavesAlongTheStartAndEndsOnTheTarget)
{
    const auto path = PathUtil::GetMovePath({-0.5f, 0.2f, 0}, {0.6f, 0.4f, 0}, 6);
    ASSERT_EQ(path.size(), 6u);
    for (std::size_t i = 1; i < 5; ++i)
    {
        // Points 0 to 4 are a sixth of the way apart, so the last step covers the remaining two
        // sixths. With ends 1.1 apart, a step is about 0.183.
        EXPECT_NEAR(path[i].x - path[i - 1].x, (path[5].x - path[0].x) / 6, 1e-5f);
        const float wave = path[i].y - path[0].y;
        // Odd points lie above the start and even ones below it, by 0.01 to 0.03; the odd digits
        // leave room for rounding.
        EXPECT_GE(i % 2 == 0 ? -wave : wave, 0.0099f);
        EXPECT_LE(std::abs(wave), 0.0301f);
    }
    EXPECT_GT(path[5].y, 0.4f);
}

} // namespace

} // namespace game
