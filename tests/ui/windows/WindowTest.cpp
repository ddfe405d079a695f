/*
 * Opens, closes and stacks windows and compares what happens with a written record. The fixture
 * writes small XML templates to a folder and builds the UI root from one of them. Windows made
 * from the others append to a global string in their callbacks, and the messages about opening and
 * closing add + or - with the window's name. Reading the record empties it, so a comparison covers
 * the steps since the last one, in their order. Windows that have to wait open in
 * CheckQueueWindow, and animations move on with Frames.
 */
#include <map>

#include "engine/app/NamedValues.h"
#include "engine/core/Templates.h"
#include "engine/motion/Particles.h"
#include "engine/Scene.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Panel.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/TestContent.h"
#include "ui/texts/SpriteProvider.h"
#include "ui/windows/GameUtility.h"
#include "ui/windows/UICenterMasterManager.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

std::string events; // of all windows, since the last look
// Kept apart from events, so that resets don't show up in the records of the other tests. The one
// test that reads it empties it first.
std::string resets;

// Open passes this along inside a std::any, and the window takes it out again by the same type.
struct Order
{
    std::string text;
};

// Writes down what happens to it. It fails when it is told "fail", and leaves again when it is told "leave".
class TestWindow final : public WindowBase
{
    void OnCreateWindow() override { events += "create "; }
    void OnShowWindow() override
    {
        events += "show ";
        // Comes before the order is read, so a window that is told to fail or to leave has already
        // subscribed.
        On(MessageName::CashChange, [] { events += "message "; });
        if (!HasData())
            return;
        const auto& text = DataAs<Order>().text;
        if (text == "fail")
            throw std::runtime_error("told to");
        events += text + ' ';
        // Comes last, as closing may destroy the window together with its order.
        if (text == "leave")
            Close();
    }
    void OnResetWindow() override { resets += 'r'; }
    void OnWindowHideShow() override { events += "again "; }
    void OnDestroyWindow() override { events += "end "; }
};
// Makes the class known by name to the templates, where Write puts it as an element.
COMPONENT(TestWindow)

class WindowTest : public Scene, public MessageListener
{
protected:
    WindowTest()
    {
        engine::Screen::Current() = {};
        // The folder must be known before the root is built from it, and the root must stand
        // before a test opens a window.
        engine::Templates::Instance().SetRoot(folder.path);
        folder.Write("Prefabs/UIRoot.xml", R"(<node name="UI Root" scale="{2/1920}"><UICenterMasterManager/></node>)");
        // The sorting orders decide how windows lie over each other: MainView with 10 is listed
        // below ShopView with 12, whichever opens first.
        Write("MainView", "Normal", R"(<Panel sorting-order="10"/><node><Panel sorting-order="13"/></node>)");
        Write("ShopView", "Normal", R"(<Panel sorting-order="12" depth="100"/>)");
        Write("SettingView", "PopUp", R"(<Panel/><node><Panel/><node><Panel sorting-order="2"/></node></node>)");
        Write("RewardView", "PopUp", "<Panel/>");
        Write("OfflineView", "PopUp", "<Panel/>");
        engine::Templates::Instance().Instantiate("Prefabs/UIRoot", world.Root());
        On(MessageName::OnWindowShow, [](WindowID window) { Note(window, true); });
        On(MessageName::OnWindowClose, [](WindowID window) { Note(window, false); });
        // The string is global and may still hold what the windows of the previous test wrote when
        // they were ended.
        events.clear();
    }
    ~WindowTest() override
    {
        // Ends the windows while the world and their root still stand. checkGuide is shared too
        // and would still be called in the next test.
        WindowControlUtil::CloseAllWindows();
        WindowControlUtil::checkGuide = {};
    }

    static void Note(WindowID window, bool opened)
    {
        // The state must already have changed when either message is sent: a listener that asks
        // gets the new answer.
        EXPECT_EQ(WindowControlUtil::HasShowWindow(window), opened);
        events += (opened ? '+' : '-') + engine::NameOf(window) + ' ';
    }

    // The fields land inside the TestWindow tag and the content after it, in the same node. A test
    // may replace a template of the constructor, which it must do before it opens that window.
    void Write(std::string_view id, std::string_view type, std::string_view content, std::string_view fields = {})
    {
        folder.Write(fmt::format("Prefabs/View/{}.xml", id),
                     fmt::format(R"(<node name="{0}"><TestWindow _WindowType="{1}" {3}/>{2}</node>)", id, type, content,
                                 fields));
    }

    static void Open(WindowID id, const char* order = nullptr)
    {
        // Without an order the any is empty, which the window notices by HasData.
        WindowControlUtil::ShowWindow(id, order ? std::any(Order{order}) : std::any());
    }
    static std::string Events() { return std::exchange(events, {}); }
    static std::string Value(std::string_view name) { return engine::NamedValues::Read(name).value(); }

    Folder folder;
};

TEST_F(WindowTest, OpensAndCloses)
{
    WindowControlUtil::checkGuide = [] { events += "guide "; };
    Open(WindowID::ShopView, "one");
    EXPECT_EQ(Events(), "create show one +ShopView ");
    MessageManager::Instance().SendMessage(MessageName::CashChange);
    EXPECT_EQ(Events(), "message ");
    const engine::Ref<engine::Node> first = WindowControlUtil::GetWindowObject(WindowID::ShopView);

    Open(WindowID::ShopView);
    // Opening it again first ends the old one completely, with its message and the guide check,
    // and only then creates the new one.
    EXPECT_EQ(Events(), "end -ShopView guide create show +ShopView ");
    EXPECT_NE(WindowControlUtil::GetWindowObject(WindowID::ShopView), first.Get());

    Open(WindowID::MainView);
    // This list goes by the time of opening, the named value below by how the windows lie:
    // MainView came later but has the lower order.
    EXPECT_EQ(WindowControlUtil::CurrentShownWindowList(), (std::vector{WindowID::ShopView, WindowID::MainView}));
    EXPECT_EQ(Value("windows"), "MainView ShopView");
    EXPECT_EQ(Value("window"), "ShopView");

    // Ends both windows without a closing message for either and without the guide check. The
    // CashChange after it finds no window left to write it down.
    WindowControlUtil::CloseAllWindows();
    MessageManager::Instance().SendMessage(MessageName::CashChange);
    EXPECT_EQ(Events(), "create show +MainView end end ");
    EXPECT_EQ(Value("window"), "None");
    EXPECT_EQ(WindowControlUtil::GetWindowObject(WindowID::ShopView), nullptr);
}

TEST_F(WindowTest, IsOutOfReachOnceItCloses)
{
    // Closing takes as long as the longest animation that runs: 0.1 + 0.15 = 0.25 s for the scale,
    // against 0.1 s for the alpha. The 5 s belong to a node that is switched off, so they don't
    // count.
    Write("ShopView", "Normal", R"(<Panel sorting-order="12"/>
        <node name="Frame"><Widget/><Button/></node><node name="Hidden" active="false"/>
        <WindowAnimation>
          <_OpenWindowModels tweenObj="@Frame" animType="Scale" scaleFrom="0.8 0.8"/>
          <_CloseWindowModels tweenObj="@Frame" animType="Scale" startDelay="0.1" duration="0.15"
                              scaleFrom="1 1" scaleTo="0.8 0.8"/>
          <_CloseWindowModels tweenObj="@Frame" animType="Alpha" duration="0.1"/>
          <_CloseWindowModels tweenObj="@Hidden" animType="Alpha" duration="5"/>
        </WindowAnimation>)");
    auto& below = world.Root().AddChild("Below");
    below.Add<engine::Widget>();
    engine::Button::Of(below);
    auto& finger = engine::InputDriver::Instance();

    Open(WindowID::ShopView);
    // A Ref rather than a pointer, because the last check asks it whether the window is gone.
    const engine::Ref<engine::Node> window = WindowControlUtil::GetWindowObject(WindowID::ShopView);
    const auto* frame = window->Find("Frame");
    // No frame has passed yet: the start of the animation is already set by the call that opens.
    EXPECT_FLOAT_EQ(frame->Scale().x, 0.8f);
    EXPECT_EQ(finger.Touched({540, 960}), frame); // at once
    Frames(4);
    EXPECT_FLOAT_EQ(frame->Scale().x, 1);

    WindowControlUtil::CloseWindow(WindowID::ShopView);
    // This call meets a window that is already closing, and the record below still has a single
    // end.
    WindowControlUtil::CloseWindow(WindowID::ShopView);
    Events();
    // After two frames the window still hears messages, yet a finger finds neither it nor the
    // button beneath it. The third frame passes the 0.25 s and ends it. Its closing message was
    // sent when the closing began, and so went with the Events above.
    Frames(2);
    MessageManager::Instance().SendMessage(MessageName::CashChange);
    EXPECT_EQ(Events(), "message ");
    EXPECT_EQ(finger.Touched({540, 960}), nullptr);
    Frames(1);
    EXPECT_EQ(Events(), "end ");
    EXPECT_FALSE(window);
}

TEST_F(WindowTest, NeedsNoAnimationToClose)
{
    Write("ShopView", "Normal", "<WindowAnimation/>");
    Open(WindowID::ShopView);
    Events();
    WindowControlUtil::CloseWindow(WindowID::ShopView);
    // With nothing to wait for, it is over within the call. Here the end comes before the closing
    // message; with an animation it comes after it.
    EXPECT_EQ(Events(), "end -ShopView ");
}

TEST_F(WindowTest, RewardsComeOneByOne)
{
    // Windows of this kind are only put in a queue by Open; CheckQueueWindow shows them.
    Open(WindowID::RewardView, "one");
    Open(WindowID::CongratulationView); // has no template
    Open(WindowID::RewardView, "two");
    EXPECT_EQ(Events(), "");
    const auto next = []
    {
        WindowControlUtil::CheckQueueWindow();
        // The second check must not open another window while the one from the first is still up.
        WindowControlUtil::CheckQueueWindow();
        return Events();
    };
    EXPECT_EQ(next(), "create show one +RewardView ");
    WindowControlUtil::CloseWindow(WindowID::RewardView);
    EXPECT_EQ(Events(), "end -RewardView ");
    // The window without a template stood between these two. It leaves an error, and the queue
    // moves on to the next.
    EXPECT_EQ(next(), "create show two +RewardView ");
    EXPECT_FALSE(errors.empty());

    // Who comes back is welcomed before they are told anything else.
    Open(WindowID::RewardView, "three");
    // Queued after "three", it still opens before it.
    Open(WindowID::OfflineView, "welcome");
    WindowControlUtil::CloseWindow(WindowID::RewardView);
    Events();
    EXPECT_EQ(next(), "create show welcome +OfflineView ");

    // Now "three" and this one are both waiting when all windows are closed.
    Open(WindowID::OfflineView);
    WindowControlUtil::CloseAllWindows();
    Events();
    EXPECT_EQ(next(), "");
}

// Nobody waits for them, so they hold up neither rewards nor tutorials.
TEST_F(WindowTest, NewsWaitForTheMainScreen)
{
    Write("OrderFailureView", "PopUp", "<Panel/>");
    Write("GuideView", "Fixed", R"(<Panel sorting-order="1000"/>)");
    const auto next = []
    {
        WindowControlUtil::CheckQueueWindow();
        return Value("windows");
    };
    Open(WindowID::MainView);
    Open(WindowID::ShopView);
    // Queued ahead of the reward, but it waits until MainView stands alone: it opens neither
    // beside ShopView nor beside GuideView.
    Open(WindowID::OrderFailureView);
    Open(WindowID::RewardView);
    EXPECT_EQ(next(), "MainView ShopView RewardView");
    WindowControlUtil::CloseWindow(WindowID::RewardView);
    EXPECT_EQ(next(), "MainView ShopView");
    WindowControlUtil::CloseWindow(WindowID::ShopView);
    // True although the news still wait: what is in the queue doesn't count as open.
    EXPECT_TRUE(WindowControlUtil::OnlyMainIsOpen());
    Open(WindowID::GuideView);
    EXPECT_EQ(next(), "MainView GuideView");
    WindowControlUtil::CloseWindow(WindowID::GuideView);
    EXPECT_EQ(next(), "MainView OrderFailureView");
    // Once the news are on the screen, the reward has to wait until they are closed.
    Open(WindowID::RewardView);
    EXPECT_EQ(next(), "MainView OrderFailureView");
    WindowControlUtil::CloseWindow(WindowID::OrderFailureView);
    EXPECT_EQ(next(), "MainView RewardView");
}

TEST_F(WindowTest, PopUpsLieAboveTheOthers)
{
    const auto orders = [](WindowID id)
    {
        std::vector<std::pair<int, int>> found;
        for (const auto* panel : WindowControlUtil::GetWindowObject(id)->AllInChildren<engine::Panel>(true))
            found.emplace_back(panel->SortingOrder(), panel->Depth());
        return found;
    };
    using Orders = decltype(orders(WindowID::MainView));

    Open(WindowID::MainView);
    EXPECT_FALSE(WindowControlUtil::HasPopUpWindow());
    // MainView is no pop-up, but the answer is also true for it while no pop-up is open.
    EXPECT_TRUE(WindowControlUtil::OnlyPopUpWindowID(WindowID::MainView));
    Open(WindowID::SettingView);
    EXPECT_TRUE(WindowControlUtil::OnlyPopUpWindowID(WindowID::SettingView));
    // Two panels have no order in the template and one has 2; they come out as 21, 21 and 23. The
    // depth is that order plus the panel's place among the three: 21 + 0, 21 + 1 and 23 + 2.
    EXPECT_EQ(orders(WindowID::SettingView), (Orders{{21, 21}, {21, 22}, {23, 25}}));

    auto& glow = WindowControlUtil::GetWindowObject(WindowID::SettingView)->AddChild("Item").Add<engine::Particles>();
    GameUtility::SetItemRenderSortOrder(glow.Host(), 23);
    Open(WindowID::RewardView);
    WindowControlUtil::CheckQueueWindow();
    // The next pop-up starts above 23, the highest order in SettingView.
    EXPECT_EQ(orders(WindowID::RewardView), (Orders{{25, 25}}));
    EXPECT_FALSE(WindowControlUtil::OnlyPopUpWindowID(WindowID::SettingView));
    EXPECT_EQ(Value("windows"), "MainView SettingView RewardView");

    // Gives all three panels the same order and depth, so the differences between them are lost.
    GameUtility::SetItemPanelSortOrder(*WindowControlUtil::GetWindowObject(WindowID::SettingView), 30);
    EXPECT_EQ(orders(WindowID::SettingView), (Orders{{31, 32}, {31, 32}, {31, 32}}));
}

TEST_F(WindowTest, LaterWindowsOfABandLieAbove)
{
    // MapView and ShopView share the order 12, and MapView has the greater depth in its template,
    // 101 against 100. ShopView opens later and must lie above it all the same.
    Write("MapView", "Normal",
          R"(<Panel sorting-order="12" depth="100"/><node name="List"><Panel sorting-order="12" depth="101"/></node>)");
    Open(WindowID::MapView);
    Open(WindowID::MainView);
    Open(WindowID::ShopView);
    EXPECT_EQ(Value("windows"), "MainView MapView ShopView");
}

TEST_F(WindowTest, FaultsLeaveNothingBehind)
{
    const auto* layer = world.Find("UI Root/UINormalWindowRoot");
    Open(WindowID::MapView);
    Open(WindowID::ContactUsView);
    folder.Write("Prefabs/View/KitchenView.xml", "<node/>"); // without a window
    Open(WindowID::KitchenView);
    EXPECT_EQ(Events(), "");
    // Three windows are refused but leave four errors, so the count is not one for each window.
    EXPECT_EQ(errors.size(), 4u);

    Open(WindowID::ShopView, "fail"); // counts as refused
    // It was created and shown, so it is ended as well. The record has neither + nor -, since for
    // the listeners it was never open.
    EXPECT_EQ(Events(), "create show end ");
    Frames(1);
    // Adds the windows in this layer to the children of the root around it, so that a node left
    // over in either place would raise the sum.
    EXPECT_EQ(layer->ChildCount() + layer->Parent()->ChildCount(), 3);

    // One of those that wait for each other doesn't hold up the next.
    Open(WindowID::RewardView, "fail");
    Open(WindowID::RewardView, "one");
    WindowControlUtil::CheckQueueWindow();
    WindowControlUtil::CheckQueueWindow();
    EXPECT_EQ(Events(), "create show end create show one +RewardView ");

    // It closes inside its own OnShowWindow, before its opening is announced, so the record has a
    // - without a +.
    Open(WindowID::ShopView, "leave"); // at once
    EXPECT_EQ(Events(), "create show leave end -ShopView ");
}

// A player who taps away at something else must not pay for what opens under the finger.
TEST_F(WindowTest, TakesNoTapsAtFirstWhenItOpensByItself)
{
    Write("SettingView", "PopUp", R"(<Panel/><node name="Frame"><Widget/><Button/></node>)");
    auto& below = world.Root().AddChild("Below");
    below.Add<engine::Widget>();
    engine::Button::Of(below);
    auto& finger = engine::InputDriver::Instance();
    constexpr engine::Vec2 middle(540, 960), corner(100, 100), another(800, 100);
    const auto tap = [&](engine::Vec2 pixel)
    {
        finger.Down(pixel);
        finger.Up(pixel);
    };
    struct Player
    {
        const char* who;
        std::vector<engine::Vec2> before;
        std::map<int, engine::Vec2> after; // each touch by its frame, of 0.2 seconds
        int heard;
    };
    // heard is the number of frames in which the window takes no touch: three, or 0.6 s, in the
    // plain case. A tap that counts puts this off to four frames after it, so one in frame 2 gives
    // 6 and one in frame 3 gives 7, but eight is the limit even with a tap in frame 7. The order
    // of the rows matters: the fourth player does nothing before and is judged by where the third
    // last tapped.
    for (const auto& [who, before, after, heard] : std::vector<Player>{
             {"rests", {}, {}, 3},
             {"taps elsewhere than before", {corner}, {{2, middle}}, 3},
             {"taps once more, and rests", {middle}, {{2, middle}}, 6},
             {"rests, and goes on where he was", {}, {{2, middle}}, 6}, // as the one above
             {"works at two places in turn", {middle, corner}, {{2, middle}, {3, another}}, 7},
             {"never rests",
              {middle},
              {{1, middle}, {2, middle}, {3, middle}, {4, middle}, {5, middle}, {6, middle}, {7, middle}},
              8},
         })
    {
        Frames(20, 0.2f);
        for (const auto place : before)
            tap(place);
        // These 0.4 s set the opening apart from the taps before it, so that the window counts as
        // opening by itself.
        Frames(2, 0.2f);
        Open(WindowID::SettingView);
        for (int frame = 0; frame < heard; ++frame)
        {
            // Null also says that the button below is not reached: a window that takes no taps yet
            // still covers it.
            EXPECT_EQ(finger.Touched(middle), nullptr) << "who " << who << " in frame " << frame;
            if (const auto place = after.find(frame); place != after.end())
                tap(place->second);
            Frames(1, 0.2f);
        }
        EXPECT_NE(finger.Touched(middle), nullptr) << "who " << who;
        WindowControlUtil::CloseWindow(WindowID::SettingView);
    }

    // Here the window opens from within a click, so it has to take touches without any wait.
    OnClick(below, [] { Open(WindowID::SettingView); }, {});
    Frames(10);
    tap(middle);
    const auto* window = WindowControlUtil::GetWindowObject(WindowID::SettingView);
    ASSERT_NE(window, nullptr);
    EXPECT_EQ(finger.Touched(middle), window->Find("Frame")); // the player has asked for it
    WindowControlUtil::CloseWindow(WindowID::SettingView);

    // Who puts away one of several asks for the next.
    Write("RewardView", "PopUp", R"(<Panel/><node name="Frame"><Widget/><CloseWindow/></node>)");
    Open(WindowID::RewardView);
    Frames(1);
    Open(WindowID::RewardView);
    WindowControlUtil::CheckQueueWindow();
    // 0.8 s are more than the 0.6 s in which it takes no taps; any earlier the tap would not close
    // it.
    Frames(4, 0.2f);
    tap(middle);
    // The tap has just closed the first reward, so the second takes touches at once.
    WindowControlUtil::CheckQueueWindow();
    window = WindowControlUtil::GetWindowObject(WindowID::RewardView);
    ASSERT_NE(window, nullptr);
    EXPECT_EQ(finger.Touched(middle), window->Find("Frame"));
    Frames(4, 0.2f);
    tap(middle);
    // Nothing waits at this check, and that uses up the tap. The reward queued after it counts as
    // coming by itself, although no frame has passed since.
    WindowControlUtil::CheckQueueWindow();
    Open(WindowID::RewardView);
    WindowControlUtil::CheckQueueWindow();
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(WindowID::RewardView));
    EXPECT_EQ(finger.Touched(middle), nullptr) << "it comes by itself";
}

TEST_F(WindowTest, ClosingWindowsEndWithTheMap)
{
    Write("ShopView", "Normal", R"(<node name="Frame"/><WindowAnimation>
        <_CloseWindowModels tweenObj="@Frame" animType="Alpha" duration="5"/></WindowAnimation>)");
    Open(WindowID::ShopView);
    WindowControlUtil::CloseWindow(WindowID::ShopView);
    Events();
    // Cuts the five seconds of the animation short. The closing message was sent when the closing
    // began, so only the end is left to record.
    WindowControlUtil::CloseAllWindows();
    EXPECT_EQ(Events(), "end ");
}

TEST_F(WindowTest, WhatAWindowHidesComesBack)
{
    Write("ShopView", "Normal", "", R"(_ShowMode="HideOtherWindow" _NavigationMode="NormalNavigation")");
    Open(WindowID::MainView);
    Events();
    Open(WindowID::ShopView);
    // Hidden means switched off, not ended: the node still exists but is no longer listed among
    // the windows.
    EXPECT_FALSE(WindowControlUtil::GetWindowObject(WindowID::MainView)->ActiveSelf());
    EXPECT_EQ(Value("windows"), "ShopView");
    WindowControlUtil::CloseWindow(WindowID::ShopView);
    // MainView returns with "again" rather than with create and show, and it is back before the
    // message says that ShopView has closed.
    EXPECT_EQ(Events(), "create show +ShopView end again -ShopView ");
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(WindowID::MainView));
}

TEST_F(WindowTest, OneGoesBackInItToWhatItHidOrByItsCross)
{
    constexpr auto cross =
        R"(<Panel sorting-order="12"/><node name="Close"><Widget width="50" height="50"/><CloseWindow/></node>)";
    Write("ShopView", "Normal", cross);
    Write("MapView", "Normal", cross, R"(_ShowMode="HideOtherWindow" _NavigationMode="NormalNavigation")");
    Write("SpinView", "Normal", R"(<Panel sorting-order="12"/>)", R"(_PreWindowID="ShopView")");
    const auto goBack = []
    {
        WindowControlUtil::GoBack();
        return Value("windows");
    };
    Open(WindowID::MainView);
    // A window without a CloseWindow in its template can't be left this way, so MainView stays.
    EXPECT_EQ(goBack(), "MainView") << "it has no cross";
    Open(WindowID::ShopView);
    int steps = 2;
    // This is asked before the cross: true means that the window has used the step itself and
    // stays open. steps goes from 2 to 1 to 0, so two calls answer true, and the third lets the
    // cross close it.
    WindowControlUtil::GetWindowObject(WindowID::ShopView)
        ->Get<WindowBase>()
        ->RegisterReturnLogic([&steps] { return steps-- > 0; });
    Open(WindowID::MapView);
    EXPECT_EQ(Value("windows"), "MapView");
    // MapView goes and brings back what it hid. ShopView is not asked here, so both of its steps
    // are still left.
    EXPECT_EQ(goBack(), "MainView ShopView");
    EXPECT_EQ(goBack(), "MainView ShopView") << "a step of its own";
    EXPECT_EQ(goBack(), "MainView ShopView");
    Write("SplashView", "Fixed", R"(<Panel sorting-order="2000"/>)");
    Open(WindowID::SplashView);
    // ShopView has no steps left by now, so what keeps it open is the cover alone; the same holds
    // for OfflineView below.
    EXPECT_EQ(goBack(), "MainView ShopView SplashView") << "nobody sees what would close";
    WindowControlUtil::CloseWindow(WindowID::SplashView);
    Open(WindowID::OfflineView);
    WindowControlUtil::CheckQueueWindow();
    EXPECT_EQ(goBack(), "MainView ShopView OfflineView") << "it covers the cross";
    WindowControlUtil::CloseWindow(WindowID::OfflineView);
    EXPECT_EQ(goBack(), "MainView");
    Open(WindowID::SpinView);
    // ShopView was not hidden for SpinView but closed before it. _PreWindowID names it as the way
    // back, so it is opened anew.
    EXPECT_EQ(goBack(), "MainView ShopView");

    auto& manager = *UICenterMasterManager::Instance();
    manager.ShowWindowDelay(0.5f, WindowID::SpinView);
    manager.ShowWindowDelay(0.5f, WindowID::MapView); // in its place
    Frames(6);
    EXPECT_EQ(Value("windows"), "MapView");
    manager.HideAllShownWindow(false);
    EXPECT_EQ(Value("windows"), "");
}

TEST_F(WindowTest, AHiddenWindowComesBackAsItWasOrAnew)
{
    Write("ShopView", "Normal", "", R"(_ShowMode="HideOtherWindow" _NavigationMode="NormalNavigation")");
    auto& manager = *UICenterMasterManager::Instance();
    resets.clear();
    Open(WindowID::MainView);
    manager.HideWindow(WindowID::MainView);
    manager.ShowWindow(WindowID::MainView, {});
    // Of the first opening and the plain return just one resets. The forced return below adds one
    // more.
    EXPECT_EQ(resets, "r");
    manager.HideWindow(WindowID::MainView);
    manager.ShowWindow(WindowID::MainView, {}, {.forceResetWindow = true});
    EXPECT_EQ(resets, "rr");

    Open(WindowID::ShopView);
    manager.ShowWindowForOtherWindowManager(WindowID::MainView);
    manager.ShowWindowForOtherWindowManager(WindowID::SettingView); // was never opened
    EXPECT_EQ(Value("windows"), "ShopView MainView");
    EXPECT_EQ(resets, "rrr");

    // Nothing was hidden for it, and yet one can go back from it, unless it is locked.
    WindowControlUtil::CloseAllWindows();
    Open(WindowID::ShopView);
    auto& shop = *manager.GetShownWindow(WindowID::ShopView);
    shop.IsLocked = true;
    manager.DealWithNavigationWhenPopWindow();
    EXPECT_FALSE(manager.HidesOthers(shop));
    manager.HideWindow(WindowID::ShopView);
    // The lock is off again after hiding and showing, though nothing here clears it. The window
    // itself is kept while hidden, so the reference to it stays valid.
    manager.ShowWindow(WindowID::ShopView, {});
    manager.DealWithNavigationWhenPopWindow();
    EXPECT_TRUE(manager.HidesOthers(shop));
    WindowControlUtil::GoBack();
    EXPECT_EQ(Value("windows"), "");
}

TEST_F(WindowTest, StaysWhenTheSceneChanges)
{
    Open(WindowID::MainView);
    world.SetSceneLoader(
        [](engine::Node& parent, std::string_view, bool checkOnly)
        {
            // In a mere check nothing may be built, or there would be one more root.
            if (!checkOnly)
                engine::Templates::Instance().Instantiate("Prefabs/UIRoot", parent); // one too many
            return true;
        });
    world.LoadScene("Next");
    Frames(2);
    // Of the two roots one is left, and the next check shows that it is the one that still holds
    // MainView.
    EXPECT_EQ(world.Root().ChildCount(), 1);
    EXPECT_TRUE(WindowControlUtil::GetWindowObject(WindowID::MainView)->ActiveInHierarchy());
}

TEST_F(WindowTest, TextsShowSmallPictures)
{
    // Set before the labels are built, as their templates name no provider of their own.
    engine::LabelDefaults::Instance().symbols = DefaultSpriteProvider();
    folder.Write("Text.xml", R"(<node><Label text="[#coin][#doge]"/><SwitchUseSprite label="@."/></node>)");
    folder.Write("Filtered.xml", R"(<node><Label text="[#coin][#doge]"/><AddFilter/></node>)");
    const auto show = [this](std::string_view path) -> engine::Node&
    { return engine::Templates::Instance().Instantiate(path, world.Root()); };
    const auto pictures = [](const engine::Node& node)
    {
        const auto& label = *node.Get<engine::Label>();
        std::string found;
        // Tries each position of the text and notes the picture whose mark starts there. The text
        // reads the same whether its marks show as pictures or not, so it can't tell by itself. A
        // label without symbols gives an empty result.
        for (std::size_t at = 0; label.Symbols() && at < label.Text().size(); ++at)
        {
            if (const auto symbol = label.Symbols()->Match(label.Text(), at))
                found += symbol->image->name + ' ';
        }
        return found;
    };

    auto& text = show("Text");
    EXPECT_EQ(pictures(text), "coin doge ");
    const auto tap = [&text]
    {
        // Calls the listeners directly, so neither a place on the screen nor the input driver is
        // needed.
        for (const auto& component : text.Components())
        {
            if (auto* listener = dynamic_cast<engine::TouchListener*>(component.get()))
                listener->OnTap();
        }
    };
    tap();
    EXPECT_EQ(pictures(text), "");
    tap();
    EXPECT_EQ(pictures(text), "coin doge ");

    auto& filtered = show("Filtered");
    // After one frame the filter is at work: it lets coin through and drops doge.
    Frames(1);
    EXPECT_EQ(pictures(filtered), "coin ");
}

} // namespace

} // namespace game
