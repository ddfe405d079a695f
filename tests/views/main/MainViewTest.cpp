// The main screen as the player uses it: what it shows of the game, and where its buttons lead.
#include "engine/services/Http.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Sprite.h"
#include "foundation/numbers/RandomUtil.h"
#include "game/boosts/FreeTimesManager.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/building/CustomerManager.h"
#include "game/building/CustomerMoveController.h"
#include "game/events/HolidayGiftManager.h"
#include "game/features/Features.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/leaderboards/LeaderboardManager.h"
#include "game/money/CurrencyGrants.h"
#include "game/money/CurrencyManager.h"
#include "game/orders/OrderManager.h"
#include "game/ToldDeeds.h"
#include "net/Client.h"
#include "server/GameServer.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"
#include "views/tasks/TaskWays.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

// Checks the main screen by tapping its nodes and reading their texts, with the game state set up
// through the managers, messages and opened floors. Many tests read the screen straight after a
// change, without a frame in between, so the view has to follow at once. Others run frames first,
// where a window or a shelf needs time to move.
class MainViewTest : public ViewTest
{
protected:
    MainViewTest() { Open(MainView); }
    // Some tests leave the kitchen open and others do not enter it, so it is closed only when
    // shown.
    ~MainViewTest() override
    {
        if (KitchenViewUtil::KitchenShown())
            KitchenViewUtil::CloseKitchen();
    }

    // A node also counts as hidden when one of its parents is switched off.
    static bool IsShown(std::string_view node) { return Find(MainView, node).ActiveInHierarchy(); }
    // Without a toast the text is empty, so a comparison with an expected message fails instead of
    // reading a closed window.
    static std::string Toast() { return WindowControlUtil::HasShowWindow(ToastView) ? Text(ToastView, "Toast") : ""; }
};

TEST_F(MainViewTest, BalancesAreRightAtOnce)
{
    auto& currencies = managers.CurrencyManager();
    currencies.CashChange({7, 9}, true);
    EXPECT_EQ(Text(MainView, "Cash"), currencies.CurrentCash().ToString());
    currencies.CoinsChange({3, 5}, true);
    EXPECT_EQ(Text(MainView, "Coins"), currencies.CurrentCoins().ToString());
    currencies.DiamondChange(1234567, true, DiamondPlace::Reward);
    EXPECT_EQ(Text(MainView, "Diamonds"), "1234567");
}

TEST_F(MainViewTest, TheKitchenHasMoneyOfItsOwn)
{
    EXPECT_TRUE(IsShown("Cash") && IsShown("CashRate"));
    EXPECT_FALSE(IsShown("Coins") || IsShown("CoinRate"));
    KitchenViewUtil::ShowKitchen();
    EXPECT_FALSE(IsShown("Cash") || IsShown("CashRate"));
    EXPECT_TRUE(IsShown("Coins") && IsShown("CoinRate"));

    // What becomes of two foods earns more than they did.
    auto& kitchen = managers.FoodDataManager();
    // The two foods of level 2 become one of level 3, and the food of level 4 stays as it is.
    for (const int level : {4, 2, 2})
        kitchen.AddDebugFood(level);
    std::vector<int> pair;
    for (const auto& food : kitchen.Foods().All())
    {
        if (food.FoodLevel == 2)
            pair.push_back(food.FoodPosition);
    }
    const auto before = Text(MainView, "CoinRate");
    // The checked access with at() stops the test if the pair was not found.
    kitchen.MergeFood(pair.at(0), pair.at(1));
    EXPECT_NE(Text(MainView, "CoinRate"), before);

    Tap(MainView, "Kitchen");
    EXPECT_TRUE(IsShown("Cash"));
}

TEST_F(MainViewTest, TheIncomeStaysBetweenTwoGuests)
{
    auto& customers = managers.CustomerManager();
    const auto nothing = Text(MainView, "CashRate");
    customers.AddBiCustomer(BusinessType::Bi_1, 1, 1);
    const auto income = Text(MainView, "CashRate");
    EXPECT_NE(income, nothing);
    customers.MinusCustomer(BusinessType::Bi_1, 1);
    EXPECT_EQ(Text(MainView, "CashRate"), income);
    // Half a unit without a guest must not show in the income. After the second guest has left,
    // 1.2 units pass and it falls back to what it was before.
    Frames(5, 0.1f);
    customers.AddBiCustomer(BusinessType::Bi_1, 1, 1);
    Frames(12, 0.1f);
    EXPECT_EQ(Text(MainView, "CashRate"), income);
    customers.MinusCustomer(BusinessType::Bi_1, 1);
    Frames(12, 0.1f);
    EXPECT_EQ(Text(MainView, "CashRate"), nothing);
}

TEST_F(MainViewTest, TheScoreGoesOutAndThePlaceComesBack)
{
    SaveFloors(14);
    Reload();
    GameServer::StandIn();
    Client::LoginServer([] {}, [] {});
    engine::Http::Instance().Update();
    managers.CurrencyManager().CashChange({7, 9}, true);
    managers.CurrencyManager().CoinsChange({7, 9}, true);
    Open(MainView);
    // Another update carries the traffic that opening the screen has caused; the player's own
    // entry is there only after that.
    engine::Http::Instance().Update();
    EXPECT_TRUE(managers.LeaderboardManager().Board(CurrencyType::Cash).mine);
}

TEST_F(MainViewTest, AManagersPlaceLeadsToTheStaffOrWithoutHimToTheBoxes)
{
    OpenFloors(6);
    engine::Templates::Instance().InstantiateScene("Scenes/Main", world.Root());
    auto& building = *world.Root().Find("Building");
    building.SetActive(true);
    Frames(1);
    // The hall has a manager and leads to the staff. Child(5), the sixth business counted from
    // zero, has none and leads to the shop.
    for (const auto& [place, page] :
         {std::pair(building.FindDeep("Hall"), CollectionView), {&building.FindDeep("Businesses")->Child(5), ShopView}})
    {
        place->FindDeep("Director")->Find("Button")->Get<engine::Button>()->Click();
        EXPECT_TRUE(WindowControlUtil::HasShowWindow(page)) << engine::NameOf(page);
        WindowControlUtil::CloseWindow(page);
    }
    // The guests are taken back while the building still stands, before it is destroyed.
    CustomerMoveController::Instance().RecycleAllCusItem();
    building.Destroy();
    Frames(1);
}

TEST_F(MainViewTest, ATaskLeadsToWhereItIsDone)
{
    OpenFloors(16);
    for (const auto& [deed, place] : {std::pair(DailyTaskType::SpeedUpTimes, SpeedUpView),
                                      {DailyTaskType::GetIncomeTimes, ShopView},
                                      {DailyTaskType::UpgradeDirectorTimes, CollectionView},
                                      {DailyTaskType::OpenDirectorBoxTimes, ShopView}})
    {
        TaskWays::Go(deed);
        EXPECT_TRUE(WindowControlUtil::HasShowWindow(place)) << engine::NameOf(deed);
        // Closed again each time, because two of the tasks lead to the same page and the second
        // check would otherwise find it open already.
        WindowControlUtil::CloseWindow(place);
    }
    TaskWays::Go(DailyTaskType::MergeFoodTimes);
    EXPECT_TRUE(KitchenViewUtil::KitchenShown());
}

TEST_F(MainViewTest, TheKitchensSignsLieOnTheBuildingAlone)
{
    managers.SpeedUpManager().AddSpeedUpTime(false);
    EXPECT_TRUE(IsShown("Helpers"));
    Open(ShopView);
    EXPECT_FALSE(IsShown("Helpers"));
    WindowControlUtil::CloseWindow(ShopView);
    EXPECT_TRUE(IsShown("Helpers"));
}

TEST_F(MainViewTest, TheShopSaysThatABoxIsFree)
{
    const auto waits = []
    {
        MessageManager::Instance().SendMessage(MessageName::DiamondChange); // looks again
        return Find(MainView, "Shop").Find("RedDot")->ActiveSelf();
    };
    OpenFloors(4);
    EXPECT_TRUE(waits());
    // The loop has no step of its own: using up the free boxes is what ends it.
    for (auto& films = FreeTimesManager::Instance(); films.HasFreeTimes(FreeTimesType::DeBox);)
        films.AddFreeFrequency(FreeTimesType::DeBox);
    EXPECT_FALSE(waits());
}

// Whoever lacks diamonds is led to the shop from any window, perhaps over others.
TEST_F(MainViewTest, APageClosesWhatWouldHideIt)
{
    OpenFloors(16);
    const std::vector main{MainView}, shop{MainView, ShopView};
    // In the second round the shop is still open beneath the two windows. The list has to be the
    // same, with the shop in it once.
    for (const bool wasOpen : {false, true})
    {
        Open(DailyTaskView);
        Open(AutoMergeView);
        Tap(AutoMergeView, "Diamonds");
        EXPECT_EQ(WindowControlUtil::CurrentShownWindowList(), shop) << wasOpen;
    }
    Open(DailyTaskView);
    KitchenViewUtil::ShowKitchen();
    EXPECT_EQ(WindowControlUtil::CurrentShownWindowList(), main);
    EXPECT_TRUE(KitchenViewUtil::KitchenShown());
    Frames(5); // the window is still going
    // The first tap leaves the kitchen for the shop, the second closes the shop and the main
    // screen remains.
    Tap(MainView, "Shop");
    EXPECT_FALSE(KitchenViewUtil::KitchenShown());
    Tap(MainView, "Shop");
    EXPECT_EQ(WindowControlUtil::CurrentShownWindowList(), main);
}

TEST_F(MainViewTest, TheWayHomeFromAnEventIsInSight)
{
    WindowControlUtil::CloseAllWindows(); // as whoever travels
    Enter(SceneId::Event1);
    Open(MapView);
    const auto& home = *Find(MapView, "Main").FindDeep("Go");
    EXPECT_GT(Find(MapView, "Page").ToLocal(home.WorldPosition()).y, -800);
    EXPECT_TRUE(home.ActiveSelf());
    EXPECT_FALSE(Find(MapView, "Scene2").FindDeep("Go")->ActiveSelf()) << "not open yet";
}

TEST_F(MainViewTest, LevelsAtOnceAreKept)
{
    // The label is checked before each tap, and after Max it begins again at +1. The sixth tap
    // therefore moves it from +10 to +50, which is what the reload has to bring back.
    for (const auto* step : {"+1", "+10", "+50", "Max", "+1", "+10"})
    {
        EXPECT_EQ(Text(MainView, "Step"), step);
        Tap(MainView, "PlusState");
    }
    Reload();
    Open(MainView);
    EXPECT_EQ(Text(MainView, "Step"), "+50");
}

// A new player sees a calm screen; each feature brings its button, as soon as there is something behind it.
TEST_F(MainViewTest, ButtonsComeWithTheirFeatures)
{
    const auto offered = [](std::string_view button) { return Find(MainView, button).ActiveInHierarchy(); };
    for (const auto* button : {"SpeedUp", "Daily", "Vip", "Fold"})
        EXPECT_FALSE(offered(button)) << button;
    EXPECT_FALSE(Find(MainView, "Rank").Find("Button")->ActiveInHierarchy());

    OpenFloors(3);
    const auto& features = Features::Instance();
    for (const auto& [button, feature] :
         {std::pair("SpeedUp", Feature::SpeedUp), std::pair("Daily", Feature::DailyBonus)})
    {
        EXPECT_TRUE(features.IsOpen(feature));
        // An open feature may have nothing to offer yet, so the button is compared with IsOffered
        // and not simply expected.
        EXPECT_EQ(offered(button), features.IsOffered(feature)) << button;
    }
    EXPECT_FALSE(offered("Vip"));
}

TEST_F(MainViewTest, ANewButtonHasStarsUntilItIsPressed)
{
    const auto isNew = [] { return Find(MainView, "SpeedUp").FindDeep("New")->ActiveInHierarchy(); };
    OpenFloors(2);
    EXPECT_TRUE(isNew());
    OpenFloors(3);
    EXPECT_TRUE(isNew()) << "nobody has been there yet";
    Tap(MainView, "SpeedUp");
    EXPECT_FALSE(isNew());
}

TEST_F(MainViewTest, BadgesOfMilestonesBringAGift)
{
    const auto state = [] { return Text(MainView, "Num") + (IsShown("Ready") ? " ready" : ""); };
    const auto before = state();
    EXPECT_EQ(before, "0/1");
    Tap(MainView, "TaskClaimBtn");
    EXPECT_EQ(state(), before) << "too early";
    // Two milestones are reported where the task needs one. Claiming uses up one of them, and the
    // other counts towards the next task, hence the 1 before the slash.
    for (int i = 0; i < 2; ++i)
        MessageManager::Instance().SendMessage(MessageName::LevelUpHall, BusinessType::Hall, 10, true);
    EXPECT_EQ(state(), "2/1 ready") << "the other one is for the next task";
    Tap(MainView, "TaskClaimBtn");
    EXPECT_TRUE(state().starts_with("1/"));
    WindowControlUtil::CheckQueueWindow();
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(RewardView));
}

TEST_F(MainViewTest, TheStarsOfAMilestoneFlyToItsBar)
{
    WindowControlUtil::ShowWindow(MilestoneAnimView, std::pair(engine::Vec3{0.2f, -0.3f, 0}, engine::Vec3{}));
    // The flight ends at the badge itself, so the two have to match exactly in world space.
    EXPECT_EQ(Find(MilestoneAnimView, "Target").WorldPosition(), Find(MainView, "Badge").WorldPosition());
}

// The elevator has to be in sight with all features open.
TEST_F(MainViewTest, AShelfHoldsWhatHasNoRoomInTheShaft)
{
    const auto now = TimeManager::CurrentUtcMilliSeconds();
    // The offer runs for an hour, 3600000 milliseconds from now, so its button is there together
    // with the others.
    HolidayGiftManager::Instance().InitHolidayGift({now, now + 3600000});
    OpenFloors(16);
    const auto& shaft = Find(MainView, "Buttons");
    for (const auto* button : {"Gift", "Offer"})
        EXPECT_TRUE(shaft.Find(button)->ActiveInHierarchy()) << button;
    // No more than five buttons may hang in the shaft; others, such as Income, wait behind Fold.
    EXPECT_LE(shaft.AllInChildren<engine::Button>().size(), 5);
    // The frames after the tap give the shelf 0.75 units of time to slide in or out before the
    // next look.
    const auto tap = [this](std::string_view button)
    {
        Tap(MainView, button);
        Frames(15, 0.05f);
    };
    EXPECT_FALSE(IsShown("Income"));
    tap("Fold");
    EXPECT_TRUE(IsShown("Income"));
    tap("Income");
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(ShopView));
    EXPECT_FALSE(IsShown("Income"));
    WindowControlUtil::CloseWindow(ShopView);
    Frames(5);

    // The shelf is opened and the kitchen entered and left again; coming back must not find it
    // open.
    tap("Fold");
    tap("Kitchen");
    tap("Kitchen");
    EXPECT_FALSE(IsShown("Income"));

    tap("Fold");
    EXPECT_TRUE(IsShown("Income"));
    Tap({0.3f, -0.4f, 0}); // the building
    Frames(15, 0.05f);
    EXPECT_FALSE(IsShown("Income"));
}

TEST_F(MainViewTest, OneWindowTellsOfAllGuestsWhoHaveLeft)
{
    const auto& orders = managers.OrderManager();
    OpenFloors(Features::Instance().OpeningBusiness(Feature::Order));
    // Each jump goes to the end of the present countdown. The lower limit of 1 keeps the clock
    // moving when the countdown stands at 0.
    for (int i = 0; i < 12; ++i)
        SetTime(TimeManager::CurrentUtcSeconds() + std::max<std::int64_t>(orders.CountDown(), 1));
    EXPECT_GT(orders.OrderSaveModel().Guest, 3u);
    WindowControlUtil::CheckQueueWindow();
    Frames(11, 0.05f);
    Tap(OrderFailureView, "Ok");
    Frames(11, 0.05f);
    // The queue is checked once more after the window has gone, so a second one waiting for
    // another guest would come up here.
    WindowControlUtil::CheckQueueWindow();
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(OrderFailureView));
}

TEST_F(MainViewTest, AGiftIsCaughtByATap)
{
    OpenFloors(6);
    const auto& gift = *Find(MainView, "RandomBox").Find("Gift");
    const auto comeBy = [this, &gift]
    {
        // The clock moves on a second at a time until the gift shows itself, and the loop gives up
        // after 430 of them.
        for (int i = 0; i < 430 && !gift.ActiveSelf(); ++i)
        {
            SetTime(TimeManager::CurrentUtcSeconds() + 1);
            Frames(1, 0.05f);
        }
        Frames(200, 0.05f); // until it is well in sight
    };
    comeBy();
    // Taps the building, waits, then taps the gift, and tells whether that opened its window. A
    // pause of 0.1 still counts as part of the tapping and 0.5 does not; the refused tap must
    // leave the gift there for the second try.
    const auto tapTwice = [this, &gift](float pause)
    {
        TapAt({0.3f, -0.4f, 0}, [this] { Frames(1, 0.05f); }); // the building
        Frames(1, pause);
        TapAt(gift.WorldPosition(), [this] { Frames(1, 0.05f); });
        return WindowControlUtil::HasShowWindow(RandomBoxView);
    };
    EXPECT_FALSE(tapTwice(0.1f)) << "in the middle of tapping";
    ASSERT_TRUE(tapTwice(0.5f));
    Frames(11, 0.05f);
    EXPECT_EQ(Text(RandomBoxView, "Amount"), "x10"); // a player's first one
    // Set up before the claim, so that it hears of the deed that the claim reports.
    ToldDeeds told;
    Tap(RandomBoxView, "Claim");
    EXPECT_EQ(told.Take(), ToldDeeds::Deeds{DailyTaskType::GetRandomBoxTimes});
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(RandomBoxView));
    CurrencyGrants::Instance().BookAll();
    EXPECT_EQ(managers.CurrencyManager().CurrentDiamondNum(), 10);
    Frames(15, 0.05f);
    EXPECT_FALSE(gift.ActiveSelf());

    // Money pays what it has shown, whatever becomes of the income.
    RandomUtil::Generator().seed(1); // some cash for a video
    comeBy();
    ASSERT_TRUE(tapTwice(0.5f));
    Frames(11, 0.05f);
    // The amount is read before the speed-up changes the income, and the payment has to match this
    // text.
    const auto promised = Text(RandomBoxView, "Amount");
    const auto before = managers.CurrencyManager().CurrentCash();
    managers.SpeedUpManager().AddSpeedUpTime(false);
    Tap(RandomBoxView, "Video");
    engine::Platform::Instance().Update(); // ends it
    CurrencyGrants::Instance().BookAll();
    EXPECT_EQ("+" + (managers.CurrencyManager().CurrentCash() - before).ToString(), promised);
}

TEST_F(MainViewTest, PagesOpenAndClose)
{
    const auto isChosen = [](WindowID screen, std::string_view tab)
    { return Find(screen, tab).Get<engine::Sprite>()->SpriteName().ends_with("_select"); };
    Tap(MainView, "World");
    EXPECT_EQ(Toast(), "Opens together with floor 16.");

    OpenFloors(16);
    // The pages are opened one after the other without closing the last, so each tab has to work
    // from the page before it.
    for (const auto& [tab, page] : // from one to the other
         {std::pair("Event", EventView), {"Shop", ShopView}, {"Staff", CollectionView}, {"World", MapView}})
    {
        Tap(MainView, tab);
        EXPECT_TRUE(WindowControlUtil::HasShowWindow(page)) << tab;
        EXPECT_TRUE(isChosen(MainView, tab)) << tab;
    }
    Tap(MainView, "World");
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(MapView));
    EXPECT_FALSE(isChosen(MainView, "World"));
    // The second tap comes one frame after the first and must not close the map again. After five
    // more frames a tap counts as a new one and does close it.
    for (const bool isSecond : {false, true}) // a double tap
    {
        TapAt(Find(MainView, "World").WorldPosition(), [] {});
        Frames(1);
        EXPECT_TRUE(WindowControlUtil::HasShowWindow(MapView)) << isSecond;
    }
    Frames(5);
    Tap(MainView, "World");

    // From an event the player can always go home.
    Reload();
    WindowControlUtil::CloseAllWindows(); // as whoever travels
    Enter(SceneId::Event1);
    Open(EventMainView);
    Tap(EventMainView, "World");
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(MapView));
}

} // namespace

} // namespace game
