// The kitchen under the player's finger.
#include <random>

#include "engine/platform/Platform.h"
#include "game/boosts/FreeTimesManager.h"
#include "game/features/Features.h"
#include "game/guide/WeakGuideManager.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/money/CurrencyGrants.h"
#include "game/money/CurrencyManager.h"
#include "game/orders/OrderManager.h"
#include "ui/windows/WindowID.h"
#include "views/guide/DragHint.h"
#include "views/kitchen/FoodContainer.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

// Plays the kitchen with simulated taps, drags and frames, and compares what the places draw with
// what the food manager holds. The constructor and SetBoard both go through Enter, so a test
// starts with the main view open and the kitchen shown. Places are numbered from 1, and a shown
// level of 0 stands for an empty place. ExpectRest ties the two sides together once a test has let
// its animations run out.
class KitchenViewTest : public ViewTest
{
protected:
    KitchenViewTest() { Enter(); }
    ~KitchenViewTest() override { KitchenViewUtil::CloseKitchen(); }

    void Enter()
    {
        Open(MainView);
        KitchenViewUtil::ShowKitchen();
        Frames(10, 0.05f);
    }
    // Another game, with foods of these levels at these places.
    void SetBoard(std::initializer_list<std::pair<int, int>> foods, int best)
    {
        CustomPrefs::SaveToDisk(); // the present board, so that it is not saved over this one
        OwnFood board;
        // The callers' pairs give the place first and the level second, while Put takes them the
        // other way round: {1, 2} is a food of level 2 at place 1.
        for (const auto& [position, level] : foods)
            board.Put({level, position});
        MapSaves().OwnedFoodDataDic.SetJson(board);
        // The best level is not derived from the foods here. A test that wants level 2 to be news
        // passes 1, others pass a higher one to keep the unlock window out.
        MapSaves().MaxFoodLevel.Set(best);
        // Reload has to follow both writes, because it is what makes the game take up the saved
        // board.
        Reload();
        Enter();
    }

    void OpenOrders() { OpenUpTo(Features::Instance().OpeningBusiness(Feature::Order)); }

    FoodDataManager& Kitchen() { return managers.FoodDataManager(); }
    CurrencyManager& Accounts() { return managers.CurrencyManager(); }

    static FoodContainer& Place(int position)
    {
        return *Find(MainView, "Foods").Find(std::to_string(position))->Get<FoodContainer>();
    }
    // Reads the level from the view and not from the manager, so a picture that lags behind the
    // data is noticed.
    static int Shown(int position)
    {
        const auto& food = Place(position).Food();
        return food.Host().ActiveSelf() ? food.Food().FoodLevel : 0;
    }
    // Leaves the finger down, so the test has to finish with an Up or a Cancel of the input
    // driver.
    void Lift(int position, const engine::Node& over) { Carry(Place(position).Host(), over); }
    // The base class has to be named, since the Drag overloads here hide its own.
    void Drag(int position, const engine::Node& to) { ViewTest::Drag(Place(position).Host(), to); }
    void Drag(int position, int to) { Drag(position, Place(to).Host()); }

    // The tray shows what there is, and nothing hangs in the air. A free food may be falling just now.
    void ExpectRest()
    {
        // Closed places are visited as well; they hold no food and so have to show 0.
        for (int position = 1; position <= managers.FoodPositionManager().PositionCount(); ++position)
        {
            const auto* food = Kitchen().Foods().Find(position);
            EXPECT_EQ(Shown(position), food ? food->FoodLevel : 0) << "place " << position;
            const auto isHome = [&] { return Place(position).Food().Host().Position() == engine::Vec3(0, 0, 0); };
            // Frames run just for a food that is not home yet. Afterwards the pointer is merely
            // tested for null, so it does not matter if the food has changed meanwhile.
            if (food && !isHome())
                Frames(4);
            EXPECT_TRUE(!food || isHome()) << "place " << position;
        }
    }
};

TEST_F(KitchenViewTest, TwoFoodsMakeTheNextOne)
{
    Tap(MainView, "Buy");
    Frames(10, 0.05f);
    std::vector<int> filled;
    // The places come from the manager, because the test does not choose where a bought food
    // lands.
    for (const auto& food : Kitchen().Foods().All())
        filled.push_back(food.FoodPosition);
    ASSERT_EQ(filled.size(), 2u);
    // Asked before the merge, so that the same question afterwards shows that the merge made the
    // difference.
    EXPECT_FALSE(Kitchen().BiFoodUnlock("2"));

    Drag(filled[0], filled[1]);
    EXPECT_EQ(Shown(filled[1]), 2);
    EXPECT_EQ(Shown(filled[0]), 0);
    EXPECT_TRUE(Kitchen().BiFoodUnlock("2"));
    // The unlock window waits in a queue and appears when the queue is checked.
    WindowControlUtil::CheckQueueWindow();
    ASSERT_TRUE(WindowControlUtil::HasShowWindow(FoodUnlockView));
    EXPECT_EQ(Text(FoodUnlockView, "Level"), "Lv.2");

    // The place that it opens has lost its lid before the screen is dark.
    const int opened = managers.FoodPositionManager().TotalUnlockPosNum();
    EXPECT_FALSE(Place(opened).Host().FindDeep("Lid")->ActiveInHierarchy());
    Frames(10, 0.1f);
    Tap(FoodUnlockView, "Close");
    Frames(10, 0.1f);
    ExpectRest();
}

TEST_F(KitchenViewTest, WhereAFoodIsDroppedDecides)
{
    const int closed = managers.FoodPositionManager().TotalUnlockPosNum() + 4;
    // The digits are the levels at places 1 to 5, starting from 23240. Dropping the 2 from place 1
    // onto 5 gives 03242, onto its like at 3 gives 03340, and onto the 3 at place 2 swaps them to
    // 32240. Its own place and a closed one leave 23240.
    for (const auto& [to, expected] : {
             std::pair(5, "03242"), // free
             {3, "03340"},          // its like
             {2, "32240"},          // another food
             {1, "23240"},
             {closed, "23240"},
         })
    {
        SetBoard({{1, 2}, {2, 3}, {3, 2}, {4, 4}}, 4);
        Drag(1, to);
        std::string levels;
        for (const int place : {1, 2, 3, 4, 5})
            levels += std::to_string(Shown(place));
        EXPECT_EQ(levels, expected) << "onto place " << to;
        ExpectRest();
    }
    // The board is still that of the last case, 23240, because the drop onto a closed place
    // changed nothing.
    Drag(1, Find(MainView, "Close")); // nothing takes foods there
    EXPECT_EQ(Shown(1), 2);
    ExpectRest();
}

// The player looks at the picture, which hangs above the finger.
TEST_F(KitchenViewTest, AFoodLandsWhereItsPictureHangs)
{
    // Drops the food so that its picture, not the finger, ends at the given height over the node.
    // The frames come first, since the gap is measured from where the picture hangs by then; the
    // finger over the node is then shifted by just that gap.
    const auto dropPicture = [this](const engine::Node& onto, float above)
    {
        Carry(Place(1).Host(), onto);
        Frames(5, 0.05f);
        const auto missing = onto.ToWorld({0, above, 0}) - Place(1).Food().PicturePlace();
        const auto pixel =
            engine::Screen::Current().WorldToPixels().Point(engine::Vec2{onto.WorldPosition() + missing});
        engine::InputDriver::Instance().Up(pixel);
        Frames(10, 0.05f);
    };
    for (const float above : {-40.0f, 0.0f, 80.0f})
    {
        SetBoard({{1, 2}, {2, 3}}, 4);
        dropPicture(Place(3).Host(), above);
        EXPECT_EQ(Shown(3), 2) << above;
    }
    SetBoard({{1, 2}, {2, 3}}, 4);
    dropPicture(Find(MainView, "Trash"), -40);
    EXPECT_EQ(Shown(1) + Shown(5), 0) << "the finger is still on the tray's rim";

    // Who aims with the finger means the place below it, where the picture hangs over nothing that takes it.
    // Back over its own place, the food is home.
    for (const auto& [place, above] : {std::pair(3, 50.0f), {5, 50.0f}, {1, -110.0f}})
    {
        SetBoard({{1, 2}, {2, 3}, {6, 3}}, 8);
        // For place 1 the food is first carried over place 2, so that it has really left before
        // the finger brings it back.
        Carry(Place(1).Host(), Place(place == 1 ? 2 : place).Host());
        Frames(5, 0.05f);
        const engine::Vec2 finger{Place(place).Host().ToWorld({0, above, 0})};
        engine::InputDriver::Instance().Up(engine::Screen::Current().WorldToPixels().Point(finger));
        EXPECT_EQ(Shown(place), 2) << place;
    }

    // A finger that slides while it taps moves nothing, be it fast or slow.
    SetBoard({{1, 3}, {6, 2}}, 8);
    auto& finger = engine::InputDriver::Instance();
    const auto pixel = [](float above)
    { return engine::Screen::Current().WorldToPixels().Point(engine::Vec2{Place(6).Host().ToWorld({0, above, 0})}); };
    // Place 1 holds another level, so a slide mistaken for a drag would swap the two and place 6
    // would show 3. The fast slide covers 35 units without a frame, the slow one 25 units over ten
    // frames.
    finger.Down(pixel(50));
    finger.Up(pixel(85));
    EXPECT_EQ(Shown(6), 2);
    finger.Down(pixel(50));
    finger.Move(pixel(75));
    Frames(10, 0.05f);
    finger.Up(pixel(75));
    EXPECT_EQ(Shown(6), 2);

    // But a flick that ends on the rim of the place below means that one.
    SetBoard({{1, 2}, {6, 2}}, 8);
    // The height of 170 over place 6 lies on place 1, whose food is picked up there. Released at
    // 60 it merges, 2 and 2 making 3; had the flick counted as a tap, place 6 would still show 2.
    finger.Down(pixel(170));
    finger.Move(pixel(100));
    Frames(3, 0.02f);
    finger.Up(pixel(60));
    EXPECT_EQ(Shown(6), 3);
}

// Also when its picture has come near while the finger rests.
TEST_F(KitchenViewTest, TheLikeThatWouldTakeAFoodStandsOut)
{
    // The finger goes to place 8, but the picture above it comes near the like at place 3. That
    // place is marked, and it takes the food although the finger is released over 8.
    SetBoard({{1, 2}, {3, 2}}, 8);
    const auto& below = Place(8).Host();
    Carry(Place(1).Host(), below);
    Frames(10, 0.05f);
    EXPECT_GT(Place(3).Host().Find("Fit")->Scale().x, 1.1f);
    engine::InputDriver::Instance().Up(Pixel(below));
    EXPECT_EQ(Shown(3), 3);
}

TEST_F(KitchenViewTest, ALidWobblesWhereverItIsTapped)
{
    const auto& place = Place(managers.FoodPositionManager().PositionCount()).Host();
    const auto pixel = Pixel(place) + engine::Vec2{20, 20};
    engine::InputDriver::Instance().Down(pixel);
    engine::InputDriver::Instance().Up(pixel);
    // The check comes after two short frames, while the plate is still turned; at rest its angle
    // would be 0 again.
    Frames(2, 0.02f);
    EXPECT_NE(place.FindDeep("Plate")->Rotation().z, 0);
}

TEST_F(KitchenViewTest, WhatMergesLiesAboveTheLids)
{
    SetBoard({{1, 1}, {2, 1}}, 2);
    Kitchen().MergeFood(1, 2);
    Kitchen().AddFood(1, false); // where one is just leaving
    // The food's own panel lifts it over the lids. It is enabled while the merge plays and has to
    // be off again afterwards.
    const auto isAbove = [] { return Place(2).Food().Host().Get<engine::Panel>()->Enabled(); };
    Frames(5, 0.02f);
    EXPECT_TRUE(isAbove());
    Frames(20, 0.1f);
    EXPECT_FALSE(isAbove());
    ExpectRest();
}

// A helper merges at any time.
TEST_F(KitchenViewTest, WhatMergesUnderTheFingerIsWholeAfterwards)
{
    for (const float slide : {0.0f, 60.0f}) // a tap, and a food taken up
    {
        SetBoard({{1, 1}, {2, 1}}, 3);
        auto& finger = engine::InputDriver::Instance();
        const auto pixel = Pixel(Place(2).Host());
        // The merge starts before the finger goes down, so that the touch meets a food in the
        // middle of its animation.
        Kitchen().MergeFood(1, 2);
        finger.Down(pixel);
        finger.Move(pixel + engine::Vec2{0, slide});
        Frames(2, 0.02f);
        finger.Up(pixel);
        Frames(20, 0.1f);
        const auto& food = Place(2).Food().Host();
        EXPECT_TRUE(food.FindDeep("Picture")->ActiveInHierarchy()) << slide;
        EXPECT_TRUE(food.FindDeep("Level")->ActiveInHierarchy()) << slide;
        EXPECT_FALSE(food.Get<engine::Panel>()->Enabled()) << slide;
    }
}

TEST_F(KitchenViewTest, TheBinPaysAndAsksForTheBestFood)
{
    // Level 3 is the best so far, so the level 2 at place 1 is sold without a question and the
    // food at place 2 brings up the window.
    SetBoard({{1, 2}, {2, 3}}, 3);
    auto& trash = Find(MainView, "Trash");
    const auto before = Accounts().CurrentCoins();
    Drag(1, trash);
    EXPECT_EQ(Shown(1), 0);
    // The payment is granted first and booked later, so it has to be booked before the balance is
    // compared. The check is a lower bound, which other coins coming in do not upset.
    CurrencyGrants::Instance().BookAll();
    EXPECT_GE(Accounts().CurrentCoins(), before + Kitchen().GetFoodConfig(2).SellPrice);

    // Keep has to come before Sell, because the second round needs the food still there.
    for (const auto& [answer, left] : {std::pair("Keep", 3), {"Sell", 0}})
    {
        Drag(2, trash);
        ASSERT_TRUE(WindowControlUtil::HasShowWindow(RmFoodToastView));
        Frames(10, 0.1f);
        EXPECT_EQ(Text(RmFoodToastView, "Price"), "+" + Kitchen().GetFoodConfig(3).SellPrice.ToString());
        Tap(RmFoodToastView, answer);
        Frames(10, 0.1f);
        EXPECT_EQ(Shown(2), left);
        ExpectRest();
    }
}

// By a call, a helper, or a page that opens.
TEST_F(KitchenViewTest, AnInterruptedDragEndsAtHome)
{
    SetBoard({{1, 1}, {2, 1}}, 3);
    Lift(1, Place(4).Host());
    EXPECT_TRUE(Place(2).Host().Find("Fit")->ActiveInHierarchy());
    engine::InputDriver::Instance().Cancel();
    Frames(10, 0.05f);
    EXPECT_FALSE(Place(2).Host().Find("Fit")->ActiveInHierarchy());
    ExpectRest();

    // The finger rests on a like, where a release would merge. The page opens first, so the late
    // Up has to leave both foods as they are.
    Lift(1, Place(2).Host());
    Open(SettingView);
    engine::InputDriver::Instance().Up(Pixel(Place(2).Host()));
    WindowControlUtil::CloseWindow(SettingView);
    Frames(10, 0.05f);
    EXPECT_EQ(Shown(1), 1);
    ExpectRest();

    // The merge takes the food out of the player's hand, and the release over place 4 must not put
    // a second one there.
    Lift(1, Place(4).Host());
    Kitchen().MergeFood(1, 2);
    engine::InputDriver::Instance().Up(Pixel(Place(4).Host()));
    Frames(10, 0.05f);
    EXPECT_EQ(Shown(2), 2);
    EXPECT_EQ(Shown(4), 0);
    ExpectRest();
}

// Somebody plays at random for a long time, guests come and go, and whatever happens, food is neither lost nor doubled.
TEST_F(KitchenViewTest, FoodAddsUpWhateverThePlayerDoes)
{
    // A fixed seed yields the same numbers in each run, so a failure can be followed up.
    std::mt19937 chance(7);
    const auto draw = [&](int count) { return static_cast<int>(chance() % static_cast<unsigned>(count)); };
    SetBoard({{1, 1}, {2, 1}, {3, 2}}, 3);
    Accounts().CoinsChange({1, 6}, true);
    OpenOrders();
    int ordersPaid = 0;
    for (int step = 0; step < 1000 && !HasFailure(); ++step)
    {
        std::vector<int> filled;
        for (const auto& food : Kitchen().Foods().All())
            filled.push_back(food.FoodPosition);
        const auto any = [&] { return filled[static_cast<std::size_t>(draw(static_cast<int>(filled.size())))]; };
        // With two foods or more, a third of the steps buy, 1 in 18 goes to the bin and 11 in 72
        // to the order; the remaining 33 in 72 move a food. Below two foods the step buys, which
        // also keeps any() from drawing out of an empty list.
        if (filled.size() < 2 || draw(3) == 0)
            Tap(MainView, "Buy");
        else if (draw(12) == 0)
            Drag(any(), Find(MainView, "Trash"));
        else if (draw(4) == 0)
            Drag(any(), Find(MainView, "Order"));
        else
            Drag(any(), draw(3) ? any() : 1 + draw(managers.FoodPositionManager().PositionCount()));
        WindowControlUtil::CheckQueueWindow();
        // Counted before the windows are closed below; a shown window adds 1.
        ordersPaid += WindowControlUtil::HasShowWindow(DeliverView);
        SetTime(TimeManager::CurrentUtcSeconds() + draw(100));
        Frames(6, 0.1f);
        // Whatever the step has brought up is closed, so that the next tap or drag reaches the
        // main view.
        for (const auto window : {FoodUnlockView, RmFoodToastView, ToastView, CustomerUnlockView, DeliverView,
                                  OrderRewardView, OrderFailureView})
            WindowControlUtil::CloseWindow(window);
        Frames(6, 0.1f);
        ExpectRest();
        // The position manager and the food manager keep their own account of the open places, and
        // the two have to agree after each step.
        for (int position = 1; position <= managers.FoodPositionManager().TotalUnlockPosNum(); ++position)
            EXPECT_NE(managers.FoodPositionManager().IsEmpty(position), Kitchen().Foods().Find(position) != nullptr)
                << "place " << position << " in step " << step;
    }
    // The game began with a best level of 3, so these two checks make sure that the random play
    // has really merged and delivered something.
    EXPECT_GT(Kitchen().MaxFoodLevel(), 4);
    EXPECT_GT(ordersPaid, 0);
}

TEST_F(KitchenViewTest, AQuietHintMergesNothingThatTheGuestWants)
{
    SetBoard({{1, 2}, {2, 2}}, 3);
    const auto end = [] { return Find(WeakGuideView, "Drag").Get<DragHint>()->To().Get(); };
    Open(WeakGuideView, WeakGuideData{{{{std::string(Hint::food)}}}});
    EXPECT_EQ(end(), &Place(2).Host());

    OpenOrders();
    SetTime(TimeManager::CurrentUtcSeconds() + 1);
    const int wanted = managers.OrderManager().OrderFoods().begin()->second.Level;
    // The even places hold what the guest wants and the odd ones level 3, so the checks below rely
    // on the order being for another level than 3.
    SetBoard({{1, 3}, {2, wanted}, {3, 3}, {4, wanted}}, 3);
    WindowControlUtil::CloseWindow(CustomerUnlockView);
    Open(WeakGuideView, WeakGuideData{{{{std::string(Hint::food)}}}});
    EXPECT_EQ(end(), &Find(MainView, "Bag"));

    // The lesson about orders lets the player take any of those, and the whole counter takes them.
    const auto open = Find(WeakGuideView, "Drag").Get<DragHint>()->Touchable();
    EXPECT_NE(std::ranges::find(open, &Find(MainView, "Order")), open.end());
    for (int place = 1; place <= 4; ++place)
    {
        EXPECT_EQ(std::ranges::find(open, &Place(place).Host()) != open.end(), place % 2 == 0) << place;
        EXPECT_EQ(Place(place).Host().FindDeep("Order")->ActiveSelf(), place % 2 == 0) << place;
    }
}

TEST_F(KitchenViewTest, AHelperWorksWhenTheWindowIsLeft)
{
    SetBoard({{1, 1}, {2, 1}}, 1);
    Accounts().DiamondChange(1000, true, DiamondPlace::Reward);
    Open(AutoMergeView);
    Frames(10, 0.1f);
    const auto& uses = Kitchen().AutoMergeController;
    const auto isSeenAt = [](int position) { return Place(position).Host().Find("Merging")->ActiveSelf(); };
    EXPECT_FALSE(isSeenAt(1));
    Tap(AutoMergeView, "Diamonds");
    EXPECT_TRUE(isSeenAt(1));
    // The first place that is still closed carries no sign of the helper.
    EXPECT_FALSE(isSeenAt(managers.FoodPositionManager().TotalUnlockPosNum() + 1));
    EXPECT_EQ(uses.ResidualTimes(), uses.Config().OnceAddNum);
    EXPECT_EQ(Text(AutoMergeView, "Times"), fmt::format("{}/{}", uses.Config().OnceAddNum, uses.Config().MaxNum));

    const int freeToday = FreeTimesManager::Instance().TodayFreeFrequency(FreeTimesType::AutoMerge);
    Tap(AutoMergeView, "Free");
    engine::Platform::Instance().Update();
    // The total is capped: with a pack of 15 and a maximum of 20, the second pack would bring it
    // to 20 and not to 30.
    EXPECT_EQ(uses.ResidualTimes(), std::min(2 * uses.Config().OnceAddNum, uses.Config().MaxNum));
    EXPECT_EQ(FreeTimesManager::Instance().TodayFreeFrequency(FreeTimesType::AutoMerge), freeToday - 1);

    // Three units of time pass with the window open and nothing merges, as the helper starts when
    // it is closed.
    Frames(30, 0.1f);
    EXPECT_EQ(Shown(2), 1);
    Tap(AutoMergeView, "Close");
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(CutSceneView));

    // What he makes is presented when the player looks.
    Open(SettingView);
    Frames(50, 0.1f);
    EXPECT_EQ(Shown(2), 2);
    WindowControlUtil::CheckQueueWindow();
    // The new level waits as long as the settings are open, even though the queue has been
    // checked.
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(FoodUnlockView));
    Kitchen().AddDebugFood(3);
    Frames(2, 0.1f);
    WindowControlUtil::CloseWindow(SettingView);
    WindowControlUtil::CheckQueueWindow();
    EXPECT_TRUE(WindowControlUtil::HasShowWindow(FoodUnlockView));

    // However many there are, one window presents the newest.
    Kitchen().AddDebugFood(4);
    Frames(20, 0.1f);
    EXPECT_EQ(Text(FoodUnlockView, "Level"), "Lv.4");
    Tap(FoodUnlockView, "Close");
    EXPECT_FALSE(WindowControlUtil::IsWaiting(FoodUnlockView));

    // Who only looks into the window doesn't hold him up.
    auto& buyer = Kitchen().AutoBuyFoodController;
    buyer.AddFreeTimes();
    Accounts().CoinsChange(1e9, true);
    Frames(2, 0.1f);
    Open(AutoBuyFoodView);
    const int left = buyer.ResidualTimes();
    // Thirteen frames of 0.1 make 1.3, time enough for two purchases while his window is open.
    Frames(13, 0.1f);
    EXPECT_EQ(buyer.ResidualTimes(), left - 2);
}

TEST_F(KitchenViewTest, AHelperTakesNothingForWhatHasNoRoom)
{
    auto& uses = Kitchen().AutoMergeController;
    const int pack = uses.Config().OnceAddNum, price = uses.Config().CostNum;
    const auto& free = FreeTimesManager::Instance();
    const int freeToday = free.TodayFreeFrequency(FreeTimesType::AutoMerge);
    // Each round pays in exactly the price of one pack, so nothing is left over at the end. The
    // assertion also ends the loop if a purchase is refused.
    while (uses.ResidualTimes() < uses.Config().MaxNum)
    {
        Accounts().DiamondChange(price, true, DiamondPlace::Reward);
        ASSERT_TRUE(uses.BuyTimes());
    }
    Accounts().DiamondChange(price, true, DiamondPlace::Reward);
    Open(AutoMergeView);
    Frames(10, 0.1f);
    // Both buttons stay without effect until half a pack has room. With a pack of 10, the rounds
    // with 0 to 4 uses missing leave the diamonds alone. With 5 missing the label says +5, the
    // free pack fills the gap, and the diamonds button then finds the count full again.
    for (int used = 0; used <= pack / 2; ++used)
    {
        EXPECT_EQ(Accounts().CurrentDiamondNum(), price) << used;
        if (used == pack / 2)
            EXPECT_EQ(Find(AutoMergeView, "Diamonds").Find("Label")->Get<engine::Label>()->Text(),
                      fmt::format("+{}", used));
        Tap(AutoMergeView, "Free");
        engine::Platform::Instance().Update();
        Tap(AutoMergeView, "Diamonds");
        if (used < pack / 2)
            uses.MinusTimes();
    }
    EXPECT_EQ(free.TodayFreeFrequency(FreeTimesType::AutoMerge), freeToday - 1);
    EXPECT_EQ(uses.ResidualTimes(), uses.Config().MaxNum);

    // Nor is it free for ever.
    while (free.HasFreeTimes(FreeTimesType::AutoMerge))
        FreeTimesManager::Instance().AddFreeFrequency(FreeTimesType::AutoMerge);
    // A whole pack is used up, so that the missing free turn is what stops the button and not a
    // lack of room.
    for (int i = 0; i < pack; ++i)
        uses.MinusTimes();
    Tap(AutoMergeView, "Free");
    engine::Platform::Instance().Update();
    EXPECT_EQ(uses.ResidualTimes(), uses.Config().MaxNum - pack);
}

} // namespace

} // namespace game
