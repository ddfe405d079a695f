// Take-out orders: what they ask for, how they end, and that no food is lost or doubled whatever happens.
#include "game/orders/OrderManager.h"

#include <random>

#include "config/CsvConfigManager.h"
#include "engine/Folder.h"
#include "foundation/time/TimeUtil.h"
#include "game/features/Features.h"
#include "game/kitchen/FoodDataManager.h"
#include "game/kitchen/FoodPositionManager.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/Windows.h"
#include "guide/GuideManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Plays whole orders against the clock and follows each food between the kitchen's board and the
// bag. An order is open for config.Duration. If it is filled, a reward is promised and a pause of
// config.Interval follows; if time runs out with food in the bag, the order stays in the return
// state until the board has taken it back. These steps happen when the time is updated, so Wait
// goes second by second, whereas BeAway jumps and reloads. Many tests compare Weight before and
// after, which moving or merging food must not change.
class OrderManagerTest : public WindowsTest
{
protected:
    OrderManagerTest() { OpenOrders(); }

    void OpenOrders()
    {
        OpenUpTo(Features::Instance().OpeningBusiness(Feature::Order));
        // The first guest comes with the next tick, not with the opening itself.
        Wait(1);
    }

    OrderManager& Orders() { return managers.OrderManager(); }
    FoodDataManager& Kitchen() { return managers.FoodDataManager(); }

    // Second by second, as it passes for a player.
    void Wait(std::int64_t seconds)
    {
        // The end is fixed before the loop starts; zero or a negative number of seconds does
        // nothing.
        for (const auto end = TimeManager::CurrentUtcSeconds() + seconds; TimeManager::CurrentUtcSeconds() < end;)
            SetTime(TimeManager::CurrentUtcSeconds() + 1);
    }
    // The game is closed meanwhile.
    void BeAway(std::int64_t seconds)
    {
        // What is not on disk yet is saved first. The clock then moves without a tick, so the
        // managers load with the gap already behind them and meet it as one step in UpdateTime.
        // The seconds may be negative.
        CustomPrefs::SaveToDisk();
        world.Time().DriveUtc((TimeManager::CurrentUtcSeconds() + seconds) * 1000);
        Reload();
        TimeManager::UpdateTime();
    }

    // Puts what the order asks for on the board, and packs it.
    void Pack(int pieces = 1000)
    {
        for (; pieces > 0 && Orders().InOrdering(); --pieces)
        {
            const auto& foods = Orders().OrderFoods();
            // While an order is open, at least one of its foods is incomplete, so the search finds
            // something.
            const auto open = std::ranges::find_if(foods, [](const auto& food) { return !food.second.IsCompleted(); });
            // Food that the board lacks is made up here, so Pack can raise Weight. Tests that
            // compare weights take them after packing.
            if (!Kitchen().GetOwnFoodModel(open->second.Level))
                Kitchen().AddDebugFood(open->second.Level);
            // A failed ASSERT leaves only this helper; the test that called it goes on.
            ASSERT_TRUE(Orders().TryPackageFood(open->second.Level));
        }
    }

    // One after the other, each as soon as its guest is there.
    void PackOrders(int count)
    {
        for (int i = 0; i < count; ++i)
        {
            Wait(Orders().InCoolingTime() ? Orders().CountDown() : 0);
            Pack();
        }
    }

    // Two foods weigh as much as the one that they make.
    static std::int64_t WeightOf(int level) { return 1LL << level; }
    std::int64_t OnBoard()
    {
        std::int64_t weight = 0;
        for (const auto& food : Kitchen().Foods().All())
            weight += WeightOf(food.FoodLevel);
        return weight;
    }
    std::int64_t InBag()
    {
        std::int64_t weight = 0;
        for (const auto& [key, food] : Orders().OrderFoods())
            weight += food.CurrentNum * WeightOf(food.Level);
        return weight;
    }
    // Two foods of level 8 weigh 256 each, and the one of level 9 that they make weighs 512.
    // Packing only moves weight from the board to the bag.
    std::int64_t Weight() { return OnBoard() + InBag(); }
    int Packed() // pieces
    {
        int pieces = 0;
        for (const auto& [key, food] : Orders().OrderFoods())
            pieces += food.CurrentNum;
        return pieces;
    }

    const OrderConfig& config = CsvConfigManager::Instance().CommonConfig().OrderConfig;
};

TEST_F(OrderManagerTest, PaysForAFullBag)
{
    ASSERT_TRUE(Orders().InOrdering());
    EXPECT_EQ(Orders().CountDown(), config.Duration);
    // A copy, because another order stands in its place by the time the reward is compared.
    const auto order = Orders().OrderSaveModel();
    const auto guest = Orders().Guest();
    EXPECT_FALSE(Orders().CanPackagedFood(Kitchen().LastFoodLevel()));
    Announcements announced{{MessageName::OrderStateChange, MessageName::PlayerDid}};
    Pack();
    EXPECT_EQ(announced.Take(), (std::vector{MessageName::PlayerDid, MessageName::OrderStateChange}));
    EXPECT_TRUE(Orders().InCoolingTime());
    EXPECT_EQ(Orders().CountDown(), config.Interval);
    EXPECT_FALSE(Orders().CanPackagedFood());

    // The reward waits until it is taken, as it was when the guest came.
    Reload();
    WindowControlUtil::CheckQueueWindow();
    PromisedRewards::Instance().OfferAgain();
    WindowControlUtil::CheckQueueWindow();
    const auto cash = managers.CurrencyManager().CurrentCash();
    PromisedRewards::Instance().Take(1);
    // The same promise a second time: it is gone by now, so cash grows by the amount only once.
    PromisedRewards::Instance().Take(1);
    CurrencyGrants::Instance().BookAll();
    EXPECT_EQ(managers.CurrencyManager().CurrentCash(), cash + *order.CashNumber);
    EXPECT_EQ(managers.CurrencyManager().CurrentDiamondNum(), order.Diamonds);

    Wait(config.Interval);
    EXPECT_TRUE(Orders().InOrdering());
    EXPECT_EQ(Orders().OrderSaveModel().RewardTimes, 1);
    // The payer stays the guest of the filled order, even when the next one is already there.
    EXPECT_EQ(Orders().Payer(), guest);
    EXPECT_NE(Orders().Guest(), guest);
}

TEST_F(OrderManagerTest, AGuestStaysTheSameWhenOthersBeginToCome)
{
    for (int i = 0; i < 60; ++i) // more of them than there are looks
        SetTime(TimeManager::CurrentUtcSeconds() + std::max<std::int64_t>(Orders().CountDown(), 1));
    const auto guest = Orders().Guest();
    OpenUpTo(12);
    EXPECT_EQ(Orders().Guest(), guest);
}

TEST_F(OrderManagerTest, GivesBackWhatWasPackedInVain)
{
    Reload(); // writes what has changed
    // Level, number packed, number wanted: one of two at level 9 and both at level 8, so 3 pieces
    // that weigh 512 + 2 * 256 = 1024.
    MapSaves().OrderFoodSaveString.SetJson(Dictionary<std::string, OrderFoodModel>{{"9", {9, 1, 2}}, {"8", {8, 2, 2}}});
    Reload();
    const auto weight = Weight();
    ASSERT_EQ(Packed(), 3);
    Wait(config.Duration);
    EXPECT_TRUE(Orders().InReturnFoodState());
    // The food goes back one tick after the order has run out, and the pause starts then.
    Wait(1);
    EXPECT_TRUE(Orders().InCoolingTime());
    EXPECT_EQ(OnBoard(), weight);
    EXPECT_EQ(Orders().CountDown(), config.Interval);
    EXPECT_EQ(Orders().OrderSaveModel().RewardTimes, 0);
}

TEST_F(OrderManagerTest, WhoHasNeverMetAGuestIsNotToldThatOneLeft)
{
    GuideManager::Instance().Init({{.Group = GuideGroup::OrderGuide, .Start = GuideTrigger::OrderBegin}});
    Wait(config.Duration);
    // With an empty bag there is nothing to return, and the order passes straight to the next. One
    // packed piece, as below, is enough for the usual return.
    EXPECT_TRUE(Orders().InOrdering()); // the next one waits already
    EXPECT_EQ(Orders().CountDown(), config.Duration);

    Pack(1);
    Wait(config.Duration);
    EXPECT_TRUE(Orders().InReturnFoodState());
}

TEST_F(OrderManagerTest, WaitsWithFoodsUntilThereIsRoom)
{
    Pack(1);
    while (managers.FoodPositionManager().HasEmptyPos())
        Kitchen().AddFood(1, false);
    Wait(config.Duration + config.Interval + 100);
    LetMapWork();
    Frames(Kitchen().GetCurrentDropFoodConfig().DurationMax + 1, 1); // free food waits as well by now
    EXPECT_TRUE(Orders().InReturnFoodState());
    EXPECT_GT(InBag(), 0);
    // Hands over a copy, not a reference to the very entry that the call takes away.
    Kitchen().RemoveFood(OwnFoodModel(*Kitchen().GetOwnFoodModel(1)));
    Frames(1);
    Wait(2);
    EXPECT_TRUE(Orders().InOrdering()); // the pause has passed as well
    EXPECT_EQ(InBag(), 0);
    // The food from the bag took the place that had come free, so the board is full again.
    EXPECT_FALSE(managers.FoodPositionManager().HasEmptyPos());
}

TEST_F(OrderManagerTest, GoesOnWhileThePlayerIsAway)
{
    Pack(1);
    BeAway(config.Duration + config.Interval);
    // However long the absence, the return is not skipped: it takes the first tick after it, and
    // only then the next order begins, with its full time.
    EXPECT_TRUE(Orders().InReturnFoodState());
    Wait(1);
    EXPECT_TRUE(Orders().InOrdering());
    EXPECT_EQ(Orders().CountDown(), config.Duration);

    // On another map nothing happens to them.
    for (Pack(1); !Orders().InOrdering(); Pack(1)) // until one wants more than that
        Wait(Orders().CountDown());
    Enter(SceneId::Scene2);
    Wait(7199);
    EXPECT_TRUE(Orders().InCoolingTime()); // there the first guest comes after two hours
    Wait(1);
    EXPECT_TRUE(Orders().InOrdering());
    Enter(SceneId::Main);
    // The order ran out long ago, but its map was not played. The bag is untouched until the first
    // tick back on Main.
    EXPECT_GT(InBag(), 0);
    Wait(1);
    EXPECT_TRUE(Orders().InReturnFoodState());
}

TEST_F(OrderManagerTest, PaysSoManyTimesADay)
{
    Pack();
    SetTime(TimeUtil::GetTomorrowBeginUTCSeconds());
    PackOrders(config.MaxTimes - 1);
    SetTime(TimeUtil::GetTomorrowBeginUTCSeconds() - 600); // less than the usual pause
    Pack();
    // This was reward number MaxTimes of the day, so the countdown runs to midnight instead of the
    // usual Interval. With the new day the count starts at 0.
    EXPECT_EQ(Orders().CountDown(), 600);
    BeAway(600);
    EXPECT_TRUE(Orders().InOrdering());
    EXPECT_EQ(Orders().OrderSaveModel().RewardTimes, 0);
}

TEST_F(OrderManagerTest, AClockThatIsSetBackHoldsUpAGuestOnce)
{
    BeAway(-86400);
    // The order is begun anew at the earlier time; otherwise the guest would stay a day longer.
    // The next line shows that this start was kept, as 600 seconds later 600 are gone.
    EXPECT_EQ(Orders().CountDown(), config.Duration);
    BeAway(600);
    EXPECT_EQ(Orders().CountDown(), config.Duration - 600);

    // What he left behind comes back all the same.
    Pack(1);
    Wait(config.Duration - 600);
    ASSERT_TRUE(Orders().InReturnFoodState());
    // A clock set back during the return must not hold the food up either.
    BeAway(-86400);
    Wait(1);
    EXPECT_TRUE(Orders().InCoolingTime());
}

TEST_F(OrderManagerTest, TheLastOneOfADayCountsForTheNextWhenItIsFilledThen)
{
    Pack();
    SetTime(TimeUtil::GetTomorrowBeginUTCSeconds());
    PackOrders(config.MaxTimes - 1);
    SetTime(TimeUtil::GetTomorrowBeginUTCSeconds() - 600);
    ASSERT_TRUE(Orders().InOrdering());
    // 1200 - 600 puts the clock ten minutes into the new day while the same order is still open.
    Wait(1200);
    Pack();
    // The reward counts on the day the bag is filled: it is the first of the new day and is
    // followed by a normal pause.
    EXPECT_EQ(Orders().OrderSaveModel().RewardTimes, 1);
    EXPECT_EQ(Orders().CountDown(), config.Interval);
}

// The next dish ends the sale of Lv.7.
TEST_F(OrderManagerTest, NobodyWaitsForWhatIsNotSoldAnyMore)
{
    using Foods = Dictionary<std::string, OrderFoodModel>;
    const auto cookWhileTheyWait = [this](const Foods& foods)
    {
        MapSaves().MaxFoodLevel.Set(12);
        Reload();
        // The order goes into the save only after the first Reload, which writes pending changes
        // and could overwrite it.
        MapSaves().OrderSaveString.SetJson(OrderSaveModel{.LastTime = start, .CashNumber = 1, .InOrdering = true});
        MapSaves().OrderFoodSaveString.SetJson(foods);
        Reload();
        Kitchen().AddDebugFood(13);
    };
    SetTime(start + 10);
    // Packed, wanted: food of level 7 that is not packed yet is dropped from the order, and packed
    // food is lifted to level 8. So 7:1/2 becomes 8:1/1, and beside an open 8:0/1 a packed 7:1/1
    // makes 8:1/2. In the last two cases nothing is left to wait for, so the order counts as
    // filled and the bag is empty.
    for (const auto& [foods, left] :
         {std::pair<Foods, std::string_view>{{{"9", {9, 0, 1}}, {"7", {7, 0, 2}}}, "9:0/1 "},
          {{{"9", {9, 0, 1}}, {"7", {7, 1, 2}}}, "9:0/1 8:1/1 "},
          {{{"8", {8, 0, 1}}, {"7", {7, 1, 1}}}, "8:1/2 "},
          {{{"9", {9, 1, 1}}, {"7", {7, 0, 2}}}, ""},
          {{{"7", {7, 1, 2}}}, ""}})
    {
        cookWhileTheyWait(foods);
        std::string present;
        for (const auto& [level, food] : Orders().OrderFoods())
            present += fmt::format("{}:{}/{} ", level, food.CurrentNum, food.TargetNum);
        EXPECT_EQ(present, left);
        // The bool compares as 1 or 0: one reward if the order was filled by the change, none if
        // it goes on.
        EXPECT_EQ(Orders().OrderSaveModel().RewardTimes, left.empty());
    }

    // There is nothing to pay for: the next guest comes.
    cookWhileTheyWait({{"7", {7, 0, 2}}});
    // The full time shows a new order; the old one was 10 seconds old.
    EXPECT_EQ(Orders().CountDown(), config.Duration);
    EXPECT_EQ(Orders().Guest(), managers.BiDataManager().UnlockCustomerIds().at(1));
    EXPECT_EQ(Orders().OrderSaveModel().RewardTimes, 0);
}

TEST_F(OrderManagerTest, ADamagedBagDoesNotFillTheMemory)
{
    Reload(); // writes what has changed
    MapSaves().OrderFoodSaveString.Set(R"({"9":{"Level":9,"CurrentNum":2147483647,"TargetNum":1}})");
    Reload();
    // The number read is held to 100 pieces. Each piece goes back to the board as a food of its
    // own, so the stored number must not be believed.
    EXPECT_EQ(Packed(), 100);
}

// Thousands of moves at random: each food is on the board, in the bag, sold, or gone with an order that pays; a new
// dish only lifts some. Whoever comes back after a crash finds all as it was last saved.
TEST_F(OrderManagerTest, LosesAndDoublesNothing)
{
    const Folder disk;
    // The game starts again from this folder, which is still empty, so the orders have to be
    // opened once more.
    Kill(disk);
    Kitchen().AddDebugFood(9);
    OpenOrders();

    // The fixed seed repeats the same moves in each run. The numbers are taken from the engine
    // directly, as the standard fixes its output but not that of its distributions.
    std::mt19937 chance(1);
    const auto any = [&](int count) { return static_cast<int>(chance() % static_cast<unsigned>(count)); };
    auto weight = Weight();
    int orders = 0;
    // What the game should show after a crash. It has to be renewed with each SaveToDisk.
    auto onDisk = std::pair(weight, orders);
    CustomPrefs::SaveToDisk();
    for (int i = 0; i < 20000; ++i)
    {
        const int best = Kitchen().MaxFoodLevel(), level = best - any(6);
        const auto* food = Kitchen().GetOwnFoodModel(level);
        switch (any(8)) // packs seldom, so that there is often food in the bag
        {
        case 0:
            // Asked before AddFood, which may take the last place. On a full board nothing is
            // added.
            weight += managers.FoodPositionManager().HasEmptyPos() ? WeightOf(level) : 0;
            Kitchen().AddFood(level, false);
            break;
        case 1:
            if (food)
            {
                // A copy, since the sale takes away the entry that food points to. The sold food
                // must not go into the bag afterwards.
                const OwnFoodModel sold = *food;
                Kitchen().SellFood(sold);
                EXPECT_FALSE(Orders().TryPackageFood(sold));
                weight -= WeightOf(level);
            }
            break;
        case 2:
        case 3:
            if (const auto pair = Kitchen().CheckCanMerge())
            {
                // Merging two of the best makes a new dish. That is let through once in 20 times,
                // so that levels rise slowly.
                const bool isNew = Kitchen().Foods().Find(pair->first)->FoodLevel == best;
                if (isNew && any(20) > 0)
                    break;
                const auto onBoard = std::ranges::distance(Kitchen().Foods().All());
                const int packed = Packed();
                Kitchen().MergeFood(pair->first, pair->second);
                ASSERT_EQ(std::ranges::distance(Kitchen().Foods().All()), onBoard - 1) << i;
                if (!isNew)
                    break;
                // A new dish may lift food but keeps the number of pieces. If that number has
                // changed, the lift has filled the order and the bag is gone, which is right only
                // in the pause after a paid order.
                if (Packed() != packed)
                {
                    ASSERT_TRUE(Orders().InCoolingTime()) << i;
                    ++orders;
                }
                // Lifted food weighs more, so the sum is taken afresh. For this move only the
                // number on the board and the state of the order are checked.
                weight = Weight();
            }
            break;
        case 4:
            SetTime(TimeManager::CurrentUtcSeconds() + any(200));
            break;
        case 5:
            // One move in 80 saves and one in 400 kills the game, so a crash usually loses some
            // moves.
            if (any(10) > 0)
                break;
            CustomPrefs::SaveToDisk();
            onDisk = {weight, orders};
            break;
        case 6:
            if (any(50) > 0)
                break;
            Kill(disk);
            // The expected numbers go back to the last save together with the game.
            std::tie(weight, orders) = onDisk;
            break;
        default:
            // Read before packing, as the last piece empties the bag. A filled order takes away
            // the bag and that piece; a piece that fills nothing only changes place, so the sum
            // stays.
            const auto inBag = InBag();
            if (Orders().TryPackageFood(level) && Orders().InCoolingTime())
            {
                weight -= inBag + WeightOf(level);
                ++orders;
            }
        }
        ASSERT_EQ(Weight(), weight) << i;
        // No promise is taken in this test, so their number is the number of filled orders. A
        // reward lost or given twice in a crash would show here.
        ASSERT_EQ(saved.PromisedRewards.GetJson<Json>().size(), orders) << i;
    }
    // Without filled orders and new dishes the checks above would have passed without meeting the
    // hard cases.
    EXPECT_GT(orders, 10);
    EXPECT_GT(Kitchen().MaxFoodLevel(), 15);
}

} // namespace

} // namespace game
