// The kitchen's counter and the windows of its orders, in the hands of a player.
#include "engine/platform/Platform.h"
#include "engine/widgets/Panel.h"
#include "game/features/Features.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/money/CurrencyManager.h"
#include "game/orders/OrderManager.h"
#include "ui/windows/WindowID.h"
#include "views/ViewTest.h"

namespace game
{

namespace
{

using enum WindowID;

// Plays orders on a counter that the constructor puts in a kitchen under the UI root. OpenOrders
// has to come first, as a tap on the counter before it brings just a toast. Then TapCounter shows
// the order, Pack fills its bags, and Wait moves the clock and lets queued windows appear.
class OrdersTest : public ViewTest
{
protected:
    OrdersTest()
    {
        auto& kitchen = world.Root().Find("UI Root")->AddChild("Kitchen");
        kitchen.Add<engine::Panel>();
        counter = &engine::Templates::Instance().Instantiate("Prefabs/Item/OrderContent", kitchen);
        Frames(1);
    }

    void OpenOrders()
    {
        OpenUpTo(Features::Instance().OpeningBusiness(Feature::Order));
        WindowControlUtil::CloseAllWindows();
        Wait(1);
    }
    // Wait(0) leaves the clock where it is and still lets the next queued window open, with 11
    // frames of 0.05 s, 0.55 s in all, to settle.
    void Wait(std::int64_t seconds)
    {
        SetTime(TimeManager::CurrentUtcSeconds() + seconds);
        WindowControlUtil::CheckQueueWindow();
        Frames(11, 0.05f);
    }
    void TapCounter() { Tap(counter->WorldPosition()); }

    // With a tap on a bag for each piece.
    void Pack(int pieces = 100)
    {
        const auto foods = Orders().OrderFoods();
        for (std::size_t row = 0; const auto& [key, food] : foods)
        {
            // Relies on the rows standing in the same sequence in which the foods are iterated.
            const auto& item = *Find(OrderView, "Foods").Children()[row++];
            // The budget is shared by all rows: Pack(1) stops after one piece of the first food,
            // while the default of 100 leaves the limit to each TargetNum.
            for (int piece = 0; piece < food.TargetNum && pieces > 0; ++piece, --pieces)
            {
                // Stocks a piece just before the tap that packs it, so a bag can't stay empty for
                // want of food.
                managers.FoodDataManager().AddFood(food.Level, false);
                Tap(item.Find("Pack")->WorldPosition());
            }
        }
    }

    OrderManager& Orders() { return managers.OrderManager(); }

    engine::Node* counter;
};

TEST_F(OrdersTest, TheCounterOpensTheOrderOrSaysWhyNot)
{
    TapCounter();
    EXPECT_EQ(Text(ToastView, "Toast"), "Opens together with floor 9.");
    OpenOrders();
    TapCounter();
    EXPECT_EQ(Text(OrderView, "Time"), "01:00:00");
    Tap(OrderView, "Close");
    Wait(Orders().CountDown());
    EXPECT_TRUE(WindowControlUtil::IsWaiting(OrderFailureView)); // for the main screen
    Wait(1);
    TapCounter();
    EXPECT_EQ(Text(ToastView, "Toast"), "No new order yet. Come back later!");
}

TEST_F(OrdersTest, AFullBagIsBroughtAndPaidOnce)
{
    auto& accounts = managers.CurrencyManager();
    for (const auto& [button, times] : {std::pair("Collect", 1), std::pair("Video", OrderManager::adRate)})
    {
        OpenOrders();
        // A copy, because the amounts are compared after the order has been paid.
        const auto order = Orders().OrderSaveModel();
        const int diamonds = accounts.CurrentDiamondNum();
        const auto cash = accounts.CurrentCash();
        TapCounter();
        EXPECT_EQ(Text(OrderView, "Diamonds"), fmt::format("+{}", order.Diamonds));
        Pack();
        // The last piece closes the window; nobody taps Close.
        EXPECT_FALSE(WindowControlUtil::HasShowWindow(OrderView));
        Wait(0);
        ASSERT_TRUE(WindowControlUtil::HasShowWindow(DeliverView));
        Tap({0, 0, 0});
        EXPECT_TRUE(WindowControlUtil::HasShowWindow(DeliverView));
        Frames(20);
        Wait(0);
        EXPECT_EQ(Find(OrderRewardView, "Cash").Find("Label")->Get<engine::Label>()->Text(),
                  "+" + order.CashNumber->ToString());

        // Read before the first tap, as the button may be gone by the second, which must not pay
        // again.
        const auto place = Find(OrderRewardView, button).WorldPosition();
        Tap(place);
        Tap(place); // impatient
        engine::Platform::Instance().Update();
        Wait(0);
        // The multiplied reward comes in a window of its own and has to be claimed there.
        if (times > 1)
            Tap(RewardView, "Claim");
        CurrencyGrants::Instance().BookAll();
        EXPECT_EQ(accounts.CurrentDiamondNum(), diamonds + times * order.Diamonds);
        EXPECT_EQ(accounts.CurrentCash(), cash + *order.CashNumber * times);
        // Runs out the countdown, so that the second round begins with another order.
        Wait(Orders().CountDown());
    }
}

TEST_F(OrdersTest, FoodsComeBackInSight)
{
    OpenOrders();
    TapCounter();
    // One piece has to be in a bag, or there would be nothing to give back.
    Pack(1);
    Wait(Orders().CountDown());
    EXPECT_EQ(Text(OrderView, "Title"), "Food comes back");
    Wait(1);
    Wait(1);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(OrderView));
}

} // namespace

} // namespace game
