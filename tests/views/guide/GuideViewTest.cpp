// What a step of a tutorial lets the player touch, and when it lets go.
#include "engine/widgets/Button.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/Dim.h"
#include "engine/widgets/Panel.h"
#include "game/boosts/HeldProps.h"
#include "game/building/CustomerManager.h"
#include "game/guide/Tutorials.h"
#include "game/guide/WeakGuideManager.h"
#include "game/rewards/RewardViewUtil.h"
#include "guide/GuideManager.h"
#include "ui/windows/WindowID.h"
#include "views/guide/Hand.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

// The tests hand their tutorials to the GuideManager, put named nodes under the UI Root for the
// steps to find, and send the triggers that the game would send. Taps are given by position, so a
// test sees whether the guide or the button below gets them.
class GuideViewTest : public ViewTest
{
protected:
    // Counts its taps.
    struct Target
    {
        engine::Ref<engine::Node> node;
        int taps = 0;
    };

    void Add(Target& target, std::string_view name, engine::Vec2 place)
    {
        auto& node = world.Find("UI Root")->AddChild(name);
        node.SetPosition(place.x, place.y);
        node.Add<engine::Panel>();
        node.Add<engine::Widget>().SetSize(200, 90);
        // The target is captured by reference, so it has to outlive the button's last tap; the
        // tests keep it as a local for their whole length.
        engine::Button::Of(node).SetClick([&target](engine::Node&) { ++target.taps; });
        target.node = node;
    }

    // Two steps of the level-ups: a button, and something that is only looked at.
    void Begin(int frames = 20)
    {
        Tutorial tutorial{.Group = GuideGroup::BusinessUpgrade, .Start = GuideTrigger::ToUpgradeBusiness};
        tutorial.OverWindow = true;
        // Each reaction names a trigger, the step it belongs to and the move that follows. A tap
        // on a Target just counts, so a test has to send ClickUpgradeBusiness itself to get past
        // the first step.
        tutorial.Reactions = {{GuideTrigger::ClickUpgradeBusiness, "Click_1", GuideMove::Next},
                              {GuideTrigger::OnClickGuideMeshCollider, "Click_Introduce_1", GuideMove::Next}};
        GuideManager::Instance().Init({tutorial});
        GuideEventListener::Instance().SendTrigger(tutorial.Start);
        // By default a full second passes, enough for the guide to take taps. IsNotTappedAway asks
        // for 4 frames, 0.2 s, to be too early on purpose.
        Frames(frames, 0.05f);
    }
    // There must be a current guide: the pointer is not checked.
    static std::string Step() { return GuideManager::Instance().CurrentGuide()->CurrentDefineStep().StepName; }
};

// However long the player reads, the guests then take their time to board.
TEST_F(GuideViewTest, TheLiftWaitsForTheReader)
{
    const auto& car = MapWork::Instance().Car();
    managers.CustomerManager().AddBiCustomer(BusinessType::Hall, 2, 2);
    // The tutorial has to interrupt a ride that is under way. The loop has no limit, so it relies
    // on the car moving.
    while (car.Progress() < 0.3f)
        Frames(1, 0.05f);
    world.Find("UI Root")->AddChild("Hall").AddChild("Guests");
    GuideManager::Instance().Init({{.Group = GuideGroup::CustomerAction,
                                    .Start = GuideTrigger::CustomerActionStart,
                                    .OverWindow = true,
                                    .Reactions = {{GuideTrigger::OnClickGuideIntroduce, {}, GuideMove::Hide}}}});
    GuideEventListener::Instance().SendTrigger(GuideTrigger::CustomerActionStart);
    // The reader takes 20 s. If that time were made up for when the pause ends, the guests would
    // be in the lift after the one short frame below.
    Frames(100, 0.2f);
    ASSERT_TRUE(GuideManager::Instance().InGuidingPause());
    GuideEventListener::Instance().SendTrigger(GuideTrigger::OnClickGuideIntroduce);
    Frames(1, 0.05f);
    EXPECT_EQ(managers.CustomerManager().CurCustomerNum(BusinessType::Elevator), 0);
}

TEST_F(GuideViewTest, OnlyTheTargetTakesTaps)
{
    Target target, other;
    Add(target, "BiLevelUpBtn1", {200, 100});
    Add(other, "Other", {-200, -300});
    Begin();
    Tap(other.node->WorldPosition());
    EXPECT_EQ(other.taps, 0);
    Tap(target.node->WorldPosition());
    EXPECT_EQ(target.taps, 1);

    // The light is not there to be touched: a tap anywhere goes on.
    auto& hall = world.Find("UI Root")->AddChild("Hall");
    // The node for the second step has to be there before the trigger moves the guide on to it.
    hall.AddChild("Middle");
    GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickUpgradeBusiness);
    EXPECT_EQ(Step(), "Click_Introduce_1");
    // A tap that comes too soon after the change of step would be ignored, as IsNotTappedAway
    // shows.
    Frames(20);
    Tap(other.node->WorldPosition());
    EXPECT_EQ(other.taps, 0);
    EXPECT_EQ(Step(), "Click_2");
}

// What a tap has done is seen in full light, and the next words can be read: however fast somebody taps.
TEST_F(GuideViewTest, IsNotTappedAway)
{
    Target target;
    Add(target, "BiLevelUpBtn1", {200, 100});
    world.Find("UI Root")->AddChild("Hall").AddChild("Middle");
    Begin(4);
    Tap(target.node->WorldPosition());
    GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickUpgradeBusiness);
    // The view stays the same through the steps, so these references hold until the end of the
    // test.
    const auto& dim = *Find(WindowID::GuideView, "Mask").Get<engine::Dim>();
    const auto& words = Find(WindowID::GuideView, "Hint");
    for (int i = 0; i < 2; ++i)
    {
        Tap(target.node->WorldPosition());
        EXPECT_EQ(dim.Alpha(), 0);
    }
    Frames(5);
    EXPECT_TRUE(words.ActiveInHierarchy());
    // The words have only just appeared, so this tap does not go on yet; five frames later the
    // same tap does.
    Tap(target.node->WorldPosition());
    EXPECT_EQ(Step(), "Click_Introduce_1");
    // This covers the first tap as well: 0.2 s after the start even the target does not get it.
    EXPECT_EQ(target.taps, 0);
    Frames(5);
    Tap(target.node->WorldPosition());
    EXPECT_EQ(Step(), "Click_2");
}

// Taps would be lost for good.
TEST_F(GuideViewTest, ClosesWithoutATutorial)
{
    Open(WindowID::GuideView);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(WindowID::GuideView));
    Target target;
    Add(target, "BiLevelUpBtn1", {200, 100});
    Begin();
    // The view has to close by itself after a tutorial that was given up, too, and not just when
    // there has been none. The error from giving up is expected here, so it is cleared.
    GuideManager::Instance().GiveUp();
    errors.clear();
    Open(WindowID::GuideView);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(WindowID::GuideView));
}

// Wherever a button is: the fingertip lies on it, and the words beside it and beside the glove. A window's own words
// stand above its buttons and stay free.
TEST_F(GuideViewTest, HidesNothingThatItTellsOf)
{
    Target target;
    Add(target, "BiLevelUpBtn1", {});
    Begin();
    const auto& hand = Find(WindowID::GuideView, "Hand");
    const auto& words = Find(WindowID::GuideView, "Hint");
    for (const int height : {1920, 2400})
    {
        engine::Screen::Current().height = height;
        for (const float side : {-400, 0, 400})
        {
            // Places are shares of the height, measured from the middle: 0.45 of 1920 is 864,
            // close to the edge at 960.
            for (const float place : {0.45f, 0.3f, 0.0f, -0.3f, -0.45f})
            {
                SCOPED_TRACE(fmt::format("{} {} {}", height, side, place));
                const engine::Vec2 middle{side, place * static_cast<float>(height)};
                target.node->SetPosition(middle.x, middle.y);
                Frames(2);
                // The fingertip lies 50 to the left of the hand's origin and 248 above it, in the
                // hand's own units. Multiplying by the scale keeps this right when the hand is
                // smaller or turned over by a negative scale.
                const auto tip = engine::Vec2{hand.Position()} + engine::Vec2{-50, 248} * engine::Vec2{hand.Scale()};
                EXPECT_NEAR(tip.x, middle.x, 1);
                // Sideways the tip must be exact, but 45 is half the button's height, so up and
                // down it may lie anywhere on the button.
                EXPECT_NEAR(tip.y, middle.y, 45);
                const float glove = tip.y - 190 * hand.Scale().y;
                const float top = words.Position().y + 118, bottom = words.Position().y - 118;
                // The words reach 118 up and down from their middle. With the button and the tip
                // at 0 and a scale of 1, the glove counts down to -190: the words must begin above
                // 45 or end below -190.
                EXPECT_TRUE(bottom > std::max(middle.y + 45, glove) || top < std::min(middle.y - 45, glove));
                // The words stay on the screen as well: at a height of 1920 neither edge may reach
                // 960 from the middle.
                EXPECT_LT(std::max(top, -bottom), static_cast<float>(height) / 2);
            }
        }
    }
}

TEST_F(GuideViewTest, MapleStandsBesideWhatSheSpeaksOf)
{
    const Tutorial tutorial{
        .Group = GuideGroup::LuckySpinOpen, .Start = GuideTrigger::ClickSpinGuideBtn, .OverWindow = true};
    GuideManager::Instance().Init({tutorial});
    auto& lit = world.Find("UI Root")->AddChild("SpinView").AddChild("Free");
    GuideEventListener::Instance().SendTrigger(tutorial.Start);
    Frames(20);
    // In the middle of the screen there is no room for all of it.
    const float radius = GetGuideConfig(tutorial.Group).front().MaskRadius;
    // Each pair is the height of the lit node and how much around it has to stay free. The first
    // two ask for the whole radius, the one near the middle for 200.
    for (const auto& [place, seen] : {std::pair(-700.0f, radius), {600.0f, radius}, {120.0f, 200.0f}})
    {
        lit.SetPosition(0, place);
        Frames(2);
        const float feet = Find(WindowID::GuideView, "Speech").Position().y;
        // She stands 850 high from her feet. For a light at 120 with 200 around it, the feet must
        // be above 320, or below -930 so that her head stays under -80.
        EXPECT_TRUE(feet > place + seen || feet + 850 < place - seen) << feet;
    }
}

// A step may light what lies beside its button, dim all, or dim nothing. Its button alone takes taps in any case.
struct StepLight
{
    float Offset;
    bool IsStatic, NoNeedMask;
    float Alpha;
};
class GuideLightTest : public GuideViewTest, public testing::WithParamInterface<StepLight>
{
protected:
    // The table is shared by the whole program, so the row is put back even when a check has
    // failed; otherwise later tests would run with this one's light.
    ~GuideLightTest() override { step = shipped; }

    // This refers to the row in the table itself, so that the guide reads what the test writes. A
    // copy would change nothing.
    GuideDefine& step = const_cast<GuideDefine&>(GetGuideConfig(GuideGroup::BusinessUpgrade).front());
    // Members are initialised in the order of their declaration, so this copy is taken after step
    // is bound and before a test writes to it.
    const GuideDefine shipped = step;
};

TEST_P(GuideLightTest, IsAsTheTableSays)
{
    // The row is changed before Begin, so the guide meets the new values from its first frame.
    step.MaskOffset = GetParam().Offset;
    step.MaskIsStatic = GetParam().IsStatic;
    step.NoNeedMask = GetParam().NoNeedMask;
    Target target, other;
    Add(target, "BiLevelUpBtn1", {100, 100});
    Add(other, "Other", {-200, -300});
    Begin();
    const auto& hand = Find(WindowID::GuideView, "Hand");
    // The fingertip is 50 to the left of the hand, times the scale. With an offset of 60 it has to
    // be at 160, beside the button at 100, and yet the button is what takes the tap.
    EXPECT_NEAR(hand.Position().x - 50 * hand.Scale().x, 100 + GetParam().Offset, 1);
    EXPECT_NEAR(Find(WindowID::GuideView, "Mask").Get<engine::Dim>()->Alpha(), GetParam().Alpha, 0.01f);
    Tap(other.node->WorldPosition());
    Tap(target.node->WorldPosition());
    EXPECT_EQ(std::pair(target.taps, other.taps), std::pair(1, 0));
}
// The three cases are a light moved aside by 60, a static mask that dims, and a static mask that
// is not needed and leaves the alpha at 0.
INSTANTIATE_TEST_SUITE_P(Steps, GuideLightTest,
                         testing::Values(StepLight{60, false, false, 0.72f}, StepLight{0, true, false, 0.72f},
                                         StepLight{0, true, true, 0}));

// Nobody waits for it.
TEST_F(GuideViewTest, FadesWhenItIsOver)
{
    Target target, other;
    Add(target, "BiLevelUpBtn1", {200, 100});
    Add(other, "Other", {-200, -300});
    Begin();
    // A Ref turns false when its node is gone, which a plain reference could not tell.
    const engine::Ref<engine::Node> view = *WindowControlUtil::GetWindowObject(WindowID::GuideView);
    GuideManager::Instance().GiveUp();
    errors.clear();
    EXPECT_TRUE(view);
    // The view is still there when this tap begins, yet the button below gets it. By the end of
    // the tap the view has gone.
    Tap(other.node->WorldPosition());
    EXPECT_EQ(other.taps, 1);
    EXPECT_FALSE(view);
}

TEST_F(GuideViewTest, LetsGoWithoutATarget)
{
    Target other;
    Add(other, "Other", {-200, -300});
    // The button that the step looks for was not added. Until the guide gives up it still holds
    // back taps, and after that they go through again.
    Begin();
    Tap(other.node->WorldPosition());
    EXPECT_EQ(other.taps, 0);
    Frames(60);
    EXPECT_FALSE(GuideManager::Instance().IsGuiding());
    // Exactly one error is expected. The exchange takes it out and leaves the list empty, so that
    // it is not left over at the end of the test.
    EXPECT_EQ(std::exchange(errors, {}).size(), 1);
    Tap(other.node->WorldPosition());
    EXPECT_EQ(other.taps, 1);
}

// A price that can't be paid, for one.
TEST_F(GuideViewTest, LetsGoOfATargetThatDoesNothing)
{
    Target target;
    Add(target, "BiLevelUpBtn1", {200, 100});
    Begin();
    // The limit of 30 keeps a guide that holds on from looping forever. The target counts its taps
    // but sends no trigger, so the step cannot go on, and the guide lets go after the 21st tap.
    for (int i = 0; i < 30 && GuideManager::Instance().IsGuiding(); ++i)
        Tap(target.node->WorldPosition());
    EXPECT_EQ(target.taps, 21);
    EXPECT_EQ(std::exchange(errors, {}).size(), 1);
}

// Maple asks for a tap on the box, so it waits for one. Her words go with it.
TEST_F(GuideViewTest, TheFirstBoxOpensAtATap)
{
    auto tutorials = AllTutorials();
    std::erase_if(tutorials, [](const auto& tutorial) { return tutorial.Group != GuideGroup::OpenBoxGuide; });
    // The condition for entering is removed, so that the tutorial starts whatever the state of the
    // game is.
    tutorials.front().CanEnter = {};
    tutorials.front().OverWindow = true;
    GuideManager::Instance().Init(std::move(tutorials));
    // These triggers lead through the steps up to the opening of the box, in the order in which a
    // player would cause them.
    for (const auto trigger : {GuideTrigger::OpenBoxBegin, GuideTrigger::OnClickGuideIntroduce,
                               GuideTrigger::ClickShopBtn, GuideTrigger::ClickFreeDirectorBoxBtn})
        GuideEventListener::Instance().SendTrigger(trigger);
    const auto cards = [] { return Find(WindowID::OpenBoxView, "Cards").ChildCount(); };
    const auto& words = Find(WindowID::GuideView, "Hint");
    // Four seconds without a tap must leave the box closed and the words in place.
    Frames(80, 0.05f);
    EXPECT_TRUE(words.ActiveInHierarchy());
    EXPECT_EQ(cards(), 0);
    Tap(WindowID::OpenBoxView, "Place");
    Frames(40, 0.05f);
    EXPECT_FALSE(words.ActiveInHierarchy());
    EXPECT_EQ(cards(), 1);
}

TEST_F(GuideViewTest, AQuietHintGoesWhenAWindowOpens)
{
    Target target;
    Add(target, "BiLevelUpBtn1", {200, 100});
    Open(WindowID::WeakGuideView, WeakGuideData{{{{"BiLevelUpBtn1"}}}});
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(WindowID::WeakGuideView));
    RewardViewUtil::ShowRewardView({.Type = RewardType::Currency, .Id = 1, .Num = 5}, RewardPlace::TaskReward);
    // The reward waits in the queue of windows, so the queue has to be checked before the window
    // can open and send the hint away.
    WindowControlUtil::CheckQueueWindow();
    Frames(2);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(WindowID::WeakGuideView));
}

// Where the glove of a quiet hint points: at a button that a finger would touch there.
bool IsPointedAt(const engine::Node& button)
{
    const auto& hand = Find(WindowID::WeakGuideView, "Hand");
    // The tip is divided by the units per world to get a world position, which ToLocal then turns
    // into the button's own space, where its area is measured. A hidden hand points at nothing.
    const auto tip = hand.Get<Hand>()->Tip() / engine::Screen::unitsPerWorld;
    return hand.ActiveSelf() && engine::AreaOf(button).Contains(engine::Vec2{button.ToLocal({tip, 0})});
}

TEST_F(GuideViewTest, AQuietHintLeadsOnIntoTheWindowThatOpens)
{
    SaveFloors(9);
    Reload();
    Target target;
    Add(target, "Way", {200, 100});
    GuideManager::Instance().Init({{.Group = GuideGroup::IncomePropOpen,
                                    .Start = GuideTrigger::ClickSpinGuideBtn,
                                    .OverWindow = true,
                                    .Reactions = {{GuideTrigger::OnClickGuideIntroduce, {}, GuideMove::Finish}}}});
    // This replaces the click that Add has set, so the target no longer counts. One tap now opens
    // the shop and starts a tutorial over it.
    engine::Button::Of(*target.node)
        .SetClick(
            [](auto&)
            {
                WindowControlUtil::ShowWindow(WindowID::ShopView);
                GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickSpinGuideBtn); // Maple explains it first
            });
    // The way has two stations: the button first, then the free box in the shop that the button
    // opens.
    Open(WindowID::WeakGuideView, WeakGuideData{{{{"Way", "DirectorBox/Free"}}}});
    EXPECT_TRUE(IsPointedAt(*target.node));
    Tap(target.node->WorldPosition());
    Frames(10);
    // While the tutorial speaks, the quiet hint hides its hand but is not over. The tap in the
    // middle finishes the tutorial, and the hint goes on to its second station.
    EXPECT_FALSE(Find(WindowID::WeakGuideView, "Hand").ActiveSelf());
    Tap({0, 0, 0});
    Frames(10);
    EXPECT_TRUE(IsPointedAt(*Find(WindowID::ShopView, "DirectorBox").FindDeep("Free")));
    Tap(WindowID::ShopView, "Wall");
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(WindowID::WeakGuideView));

    // A box that the player holds is opened there instead.
    HeldBoxes::Instance().AddPropNum("20001", 1);
    Open(WindowID::ShopView);
    // The hints are asked for after the box was added, so that the way ends at Open and not at
    // Free. The shop is open already, so just the last station of that way is used.
    const auto hints = Hints::Instance().OnBuilding();
    const auto isAboutShop = [](const Hint& hint) { return hint.Way.front() == "Bottom/Shop"; };
    Open(WindowID::WeakGuideView, WeakGuideData{{{{std::ranges::find_if(hints, isAboutShop)->Way.back()}}}});
    EXPECT_TRUE(IsPointedAt(*Find(WindowID::ShopView, "DirectorBox").FindDeep("Open")));
}

// It never moves the building by itself.
TEST_F(GuideViewTest, AQuietHintPointsAtTheArrowToWhatIsOutOfSight)
{
    SaveFloors(9);
    Reload();
    engine::Templates::Instance().InstantiateScene("Scenes/Main", world.Root());
    auto& building = *world.Root().Find("Building");
    building.SetActive(true);
    Frames(10);
    const auto& view = *building.FindDeep("Scroll");
    Open(WindowID::WeakGuideView, WeakGuideData{{{{"BiLevelUpBtn8"}}}});
    // The position is kept to show that 100 frames of hinting do not scroll the building; it moves
    // when the player taps the arrow.
    const auto before = view.Position();
    Frames(100);
    EXPECT_EQ(view.Position(), before);
    const auto& arrow = *building.FindDeep("Up");
    EXPECT_TRUE(IsPointedAt(arrow));
    Tap(arrow.WorldPosition());
    Frames(30);
    // The hint is still there after the tap on its arrow, and now points at the button itself.
    EXPECT_TRUE(IsPointedAt(*building.FindDeep("BiLevelUpBtn8")));
}

TEST_F(GuideViewTest, AQuietHintGoesAtAnyKey)
{
    Target target;
    Add(target, "BiLevelUpBtn1", {200, 100});
    Open(WindowID::WeakGuideView, WeakGuideData{{{{"BiLevelUpBtn1"}}}});
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(WindowID::WeakGuideView));
    // A key is pressed and nothing is touched, so it is the key alone that sends the hint away.
    engine::InputDriver::Instance().Press(engine::Key::Other);
    Frames(3);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(WindowID::WeakGuideView));
}

} // namespace

} // namespace game
