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
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

class OrderManagerTest : public WindowsTest
{
protected:
    OrderManagerTest() { OpenOrders(); }

    void OpenOrders()
    {
        OpenUpTo(Features::Instance().OpeningBusiness(Feature::Order));
        Wait(1);
    }

    OrderManager& Orders() { return managers.OrderManager(); }
    FoodDataManager& Kitchen() { return managers.FoodDataManager(); }

    // Second by second, as it passes for a player.
    void Wait(std::int64_t seconds)
    {
        for (const auto end = TimeManager::CurrentUtcSeconds() + seconds; TimeManager::CurrentUtcSeconds() < end;)
            SetTime(TimeManager::CurrentUtcSeconds() + 1);
    }
    // The game is closed meanwhile.
    void BeAway(std::int64_t seconds)
    {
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
            const auto open = std::ranges::find_if(foods, [](const auto& food) { return !food.second.IsCompleted(); });
            if (!Kitchen().GetOwnFoodModel(open->second.Level))
                Kitchen().AddDebugFood(open->second.Level);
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
    static int WeightOf(int level) { return 1 << level; }
    int OnBoard()
    {
        int weight = 0;
        for (const auto& food : Kitchen().Foods().All())
            weight += WeightOf(food.FoodLevel);
        return weight;
    }
    int InBag()
    {
        int weight = 0;
        for (const auto& [key, food] : Orders().OrderFoods())
            weight += food.CurrentNum * WeightOf(food.Level);
        return weight;
    }
    int Weight() { return OnBoard() + InBag(); }

    const OrderConfig& config = CsvConfigManager::Instance().CommonConfig().OrderConfig;
};

TEST_F(OrderManagerTest, PaysForAFullBag)
{
    ASSERT_TRUE(Orders().InOrdering());
    EXPECT_EQ(Orders().CountDown(), config.Duration);
    const auto order = Orders().OrderSaveModel();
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
    PromisedRewards::Instance().Take(1);
    CurrencyGrants::Instance().BookAll();
    EXPECT_EQ(managers.CurrencyManager().CurrentCash(), cash + *order.CashNumber);
    EXPECT_EQ(managers.CurrencyManager().CurrentDiamondNum(), order.Diamonds);

    Wait(config.Interval);
    EXPECT_TRUE(Orders().InOrdering());
    EXPECT_EQ(Orders().OrderSaveModel().RewardTimes, 1);
}

TEST_F(OrderManagerTest, GivesBackWhatWasPackedInVain)
{
    Pack(1);
    const int weight = Weight();
    ASSERT_GT(InBag(), 0);
    Wait(config.Duration);
    EXPECT_TRUE(Orders().InReturnFoodState());
    Wait(2);
    EXPECT_TRUE(Orders().InCoolingTime());
    EXPECT_EQ(OnBoard(), weight);
    EXPECT_EQ(Orders().CountDown(), config.Interval);
    EXPECT_EQ(Orders().OrderSaveModel().RewardTimes, 0);
}

TEST_F(OrderManagerTest, WaitsWithFoodsUntilThereIsRoom)
{
    Pack(1);
    while (managers.FoodPositionManager().HasEmptyPos())
        Kitchen().AddFood(1, false);
    Wait(config.Duration + config.Interval + 100);
    EXPECT_TRUE(Orders().InReturnFoodState());
    EXPECT_GT(InBag(), 0);
    Kitchen().RemoveFood(OwnFoodModel(*Kitchen().GetOwnFoodModel(1)));
    Wait(2);
    EXPECT_TRUE(Orders().InOrdering()); // the pause has passed as well
    EXPECT_EQ(InBag(), 0);
    EXPECT_FALSE(managers.FoodPositionManager().HasEmptyPos());
}

TEST_F(OrderManagerTest, GoesOnWhileThePlayerIsAway)
{
    Pack(1);
    BeAway(config.Duration + config.Interval);
    EXPECT_TRUE(Orders().InReturnFoodState());
    Wait(2);
    EXPECT_TRUE(Orders().InOrdering());
    EXPECT_EQ(Orders().CountDown(), config.Duration);

    // On another map nothing happens to them.
    Pack(1);
    Enter(SceneId::Scene2);
    Wait(7199);
    EXPECT_TRUE(Orders().InCoolingTime()); // there the first guest comes after two hours
    Wait(1);
    EXPECT_TRUE(Orders().InOrdering());
    Enter(SceneId::Main);
    EXPECT_GT(InBag(), 0);
    Wait(1);
    EXPECT_TRUE(Orders().InReturnFoodState());
}

TEST_F(OrderManagerTest, PaysSoManyTimesADay)
{
    Pack();
    SetTime(TimeUtil::GetTomorrowBeginUTCSeconds());
    PackOrders(config.MaxTimes);
    const auto midnight = TimeUtil::GetTomorrowBeginUTCSeconds();
    EXPECT_EQ(Orders().CountDown(), midnight - TimeManager::CurrentUtcSeconds());
    BeAway(Orders().CountDown());
    EXPECT_TRUE(Orders().InOrdering());
    EXPECT_EQ(Orders().OrderSaveModel().RewardTimes, 0);
}

TEST_F(OrderManagerTest, TheLastOneOfADayCountsForTheNextWhenItIsFilledThen)
{
    Pack();
    SetTime(TimeUtil::GetTomorrowBeginUTCSeconds());
    PackOrders(config.MaxTimes - 1);
    SetTime(TimeUtil::GetTomorrowBeginUTCSeconds() - 600);
    ASSERT_TRUE(Orders().InOrdering());
    Wait(1200);
    Pack();
    EXPECT_EQ(Orders().OrderSaveModel().RewardTimes, 1);
    EXPECT_EQ(Orders().CountDown(), config.Interval);
}

// A new dish ends the sale of what the guest still waits for.
TEST_F(OrderManagerTest, CountsFoodsThatCannotBeBoughtAnyMoreAsPacked)
{
    Kitchen().AddDebugFood(11);
    Pack();
    Wait(config.Interval);
    ASSERT_GE(Orders().OrderFoods().size(), 2u);
    Pack(1);
    ASSERT_TRUE(Orders().InOrdering());
    const auto isOnSale = [this](const auto& food)
    { return food.second.Level >= Kitchen().BuyFoodConfigModel().FoodLevel; };
    while (Orders().InOrdering() && std::ranges::any_of(Orders().OrderFoods(), isOnSale))
        Kitchen().AddDebugFood(Kitchen().MaxFoodLevel() + 1);
    EXPECT_TRUE(Orders().InCoolingTime());
    EXPECT_EQ(Orders().OrderSaveModel().RewardTimes, 2);
}

// Thousands of moves at random: each food is on the board, in the bag, sold, or gone with an order that pays. Whoever
// comes back after a crash finds all as it was last saved.
TEST_F(OrderManagerTest, LosesAndDoublesNothing)
{
    const Folder disk;
    Kill(disk);
    constexpr int best = 9; // nothing is ever better
    Kitchen().AddDebugFood(best);
    OpenOrders();

    std::mt19937 chance(1);
    const auto any = [&](int count) { return static_cast<int>(chance() % static_cast<unsigned>(count)); };
    int weight = Weight(), orders = 0;
    auto onDisk = std::pair(weight, orders);
    CustomPrefs::SaveToDisk();
    for (int i = 0; i < 20000; ++i)
    {
        const int level = best - any(6);
        const auto* food = Kitchen().GetOwnFoodModel(level);
        switch (any(14))
        {
        case 0:
            weight += managers.FoodPositionManager().HasEmptyPos() ? WeightOf(level) : 0;
            Kitchen().AddFood(level, false);
            break;
        case 1:
            if (food)
            {
                const OwnFoodModel sold = *food;
                Kitchen().SellFood(sold);
                EXPECT_FALSE(Orders().TryPackageFood(sold));
                weight -= WeightOf(level);
            }
            break;
        case 2:
        case 3:
            if (const auto pair = Kitchen().CheckCanMerge();
                pair && Kitchen().Foods().Find(pair->first)->FoodLevel < best)
                Kitchen().MergeFood(pair->first, pair->second);
            break;
        case 4:
            SetTime(TimeManager::CurrentUtcSeconds() + any(200));
            break;
        case 5:
            if (any(10) > 0)
                break;
            CustomPrefs::SaveToDisk();
            onDisk = {weight, orders};
            break;
        case 6:
            if (any(50) > 0)
                break;
            Kill(disk);
            std::tie(weight, orders) = onDisk;
            break;
        default:
            const int inBag = InBag();
            if (Orders().TryPackageFood(level) && Orders().InCoolingTime())
            {
                weight -= inBag + WeightOf(level);
                ++orders;
            }
        }
        ASSERT_EQ(Weight(), weight) << i;
        ASSERT_EQ(saved.PromisedRewards.GetJson<Json>().size(), orders) << i;
    }
    EXPECT_GT(orders, 10);
}

} // namespace

} // namespace game
