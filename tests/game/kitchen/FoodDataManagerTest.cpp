// What the player and the helpers do with the food of a kitchen, and how it is kept.
#include "game/kitchen/FoodDataManager.h"

#include <random>

#include "game/kitchen/Kitchen.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

using FoodDataManagerTest = KitchenTest;

TEST_F(FoodDataManagerTest, GivesTheFirstFoodOnce)
{
    // The board reads as place:level, so this is one food of level 1 on place 1.
    EXPECT_EQ(Board(), "1:1");
    // The kitchen's board reaches the saved text only on saving, so this has to come before the
    // text is read.
    CustomPrefs::SaveToDisk();
    EXPECT_EQ(MapSaves().OwnedFoodDataDic.Get(), "{" + Saved(1, 1) + "}");
    Kitchen().RemoveFood({1, 1});
    Reload();
    // An empty board alone doesn't bring the first food back; that it was given once is remembered
    // across the reload.
    EXPECT_EQ(Board(), "");
}

TEST_F(FoodDataManagerTest, BuysForCoinsWhileThereIsRoom)
{
    const auto price = Kitchen().BuyFoodConfigModel().BuyPrice;
    // CoinsChange adds or takes an amount, so the account is emptied before the wanted sum is put
    // in.
    const auto setCoins = [this](const BigNumber& coins)
    {
        Accounts().CoinsChange(Accounts().CurrentCoins(), false);
        Accounts().CoinsChange(coins, true);
    };
    setCoins(price * 0.9);
    EXPECT_FALSE(Kitchen().CanBuyFood());
    EXPECT_FALSE(Kitchen().BuyFood());
    setCoins(price);
    EXPECT_TRUE(Kitchen().BuyFood());
    EXPECT_EQ(Accounts().CurrentCoins(), 0);

    setCoins(price * 1000);
    while (Positions().HasEmptyPos())
        EXPECT_TRUE(Kitchen().BuyFood());
    // Two places are taken before this loop, by the first food and the one bought above. With 8
    // open places, 6 more are bought and 1000 - 8 + 2 = 994 prices are left.
    EXPECT_EQ(Accounts().CurrentCoins(), price * (1000 - Positions().TotalUnlockPosNum() + 2));
    // Coins for many more are there, so it is the full board that refuses.
    EXPECT_FALSE(Kitchen().BuyFood());
}

TEST_F(FoodDataManagerTest, OnASmallerBoardTheBestFoodsStay)
{
    const int last = Kitchen().LastFoodLevel();
    // Place 99 is not on the board. While there is room, its food moves to a free place instead of
    // being lost.
    SetBoard({{1, 2}, {99, 7}}, last);
    EXPECT_TRUE(Kitchen().GetOwnFoodModel(7));

    // Every open place gets a food of level 2, except place 3 with level 1. The extra food of
    // level 7 finds no room and must displace the weakest, which is why it is looked for on place
    // 3.
    std::string full;
    for (int place = 1; place <= Positions().TotalUnlockPosNum(); ++place)
        full += Saved(place, place == 3 ? 1 : 2) + ",";
    LoadBoard("{" + full + Saved(99, 7) + "}", last);
    EXPECT_EQ(Kitchen().Foods().Find(3)->FoodLevel, 7);
}

TEST_F(FoodDataManagerTest, MergesLikeFoodAndExchangesOther)
{
    const int last = Kitchen().LastFoodLevel();
    SetBoard({{1, 2}, {2, 2}, {3, 4}, {4, last}, {5, last}}, last);
    const Announcements heard({MessageName::MergeFood, MessageName::ExchangeFood, MessageName::MoveFood});
    // Traced by place: 2 and 2 merge into a 3 on place 2, leaving place 1 empty. That 3 and the 4
    // on place 3 differ, so they change places. The two of the last level stay as they are, and
    // the 3 then moves from place 3 to place 1.
    Kitchen().MergeFood(1, 2);
    Kitchen().MergeFood(2, 3);
    Kitchen().MergeFood(4, 5); // nothing lies beyond the last one
    Kitchen().MoveFood(3, 1);
    EXPECT_EQ(Board(), fmt::format("1:3 2:4 4:{0} 5:{0}", last));
    EXPECT_FALSE(Kitchen().CheckCanMerge());
    // None of these is possible.
    Kitchen().MergeFood(2, 2);
    // Place 3 is empty since the move, so it fails here as the target and in the next line as the
    // source. The moves after that fail because place 2 is occupied and the other place is not
    // open yet.
    Kitchen().MergeFood(2, 3);
    Kitchen().MergeFood(3, 2);
    Kitchen().MoveFood(1, 2);
    Kitchen().MoveFood(1, Positions().TotalUnlockPosNum() + 1);
    EXPECT_EQ(Board(), fmt::format("1:3 2:4 4:{0} 5:{0}", last));
}

TEST_F(FoodDataManagerTest, ANewFoodOpensPlacesAndRaisesWhatIsSold)
{
    // The first level at which the shop sells something better.
    int level = 2;
    // Each round reloads an empty board with a higher best level, until the shop sells more than
    // level 1. The loop leaves that level in the variable.
    for (SetBoard({}, level); Kitchen().BuyFoodConfigModel().FoodLevel == 1; SetBoard({}, ++level))
        ;
    // The best level starts one below the threshold, so that merging places 1 and 2 crosses it.
    // The two foods of level 1 are there to be raised to the level sold from then on.
    SetBoard({{1, level - 1}, {2, level - 1}, {3, 1}, {4, 1}}, level - 1);
    const int places = Positions().TotalUnlockPosNum();
    const auto task = Kitchen().KitchenTaskFoodLevel();
    Kitchen().MergeFood(1, 2);
    EXPECT_EQ(Kitchen().MaxFoodLevel(), level);
    EXPECT_EQ(Board(), fmt::format("2:{} 3:2 4:2", level));
    // New places are handed out once: after this call, and after the reload below, there are none
    // to take.
    EXPECT_EQ(Positions().TakeNewPositions(), std::vector{places + 1});
    EXPECT_EQ(Positions().UnlockPosNeedLevel(places + 1), level);
    EXPECT_EQ(saved.LastUnlockFoodTime.Get(), start);
    EXPECT_TRUE(Kitchen().KitchenTaskComplete());

    Kitchen().GetKitchenFoodReward();
    EXPECT_EQ(Kitchen().KitchenTaskFoodLevel(), task + 1);
    // The reward's window waits in the queue until this call opens it.
    WindowControlUtil::CheckQueueWindow();
    EXPECT_TRUE(WasOpened(WindowID::RewardView));
    Reload();
    EXPECT_EQ(Kitchen().KitchenTaskFoodLevel(), task + 1);
    EXPECT_EQ(Positions().TotalUnlockPosNum(), places + 1);
    EXPECT_TRUE(Positions().TakeNewPositions().empty());
}

TEST_F(FoodDataManagerTest, TasksEndWithTheLastFood)
{
    // The board is empty, so the tasks go by the best level ever reached and not by the food that
    // lies there.
    SetBoard({}, Kitchen().LastFoodLevel());
    while (Kitchen().KitchenTaskComplete())
        Kitchen().GetKitchenFoodReward();
    EXPECT_TRUE(Kitchen().KitchenTaskFinished());
}

TEST_F(FoodDataManagerTest, SellsOnlyWhatIsThere)
{
    SetBoard({{1, 2}, {2, 3}}, 3);
    const auto coins = Accounts().CurrentCoins();
    // A food is given as level and place, the reverse of SetBoard: this is level 2 on place 1.
    Kitchen().SellFood({2, 1});
    Kitchen().SellFood({2, 1}); // it is gone
    Kitchen().SellFood({2, 2}); // another food stands there
    // The coins of a sale are booked before the comparison, which expects the price of one food
    // for three attempts.
    CurrencyGrants::Instance().BookAll();
    EXPECT_EQ(Accounts().CurrentCoins(), coins + Kitchen().GetFoodConfig(2).SellPrice);
    EXPECT_EQ(Board(), "2:3");
    EXPECT_TRUE(Positions().IsEmpty(1));
}

TEST_F(FoodDataManagerTest, FloorsOfAnOlderSaveHaveTheirFood)
{
    OpenUpTo(7);
    LoadBoard("", 1);
    // LoadBoard sets this flag to true, so it is cleared afterwards and needs a reload of its own.
    // The best level then follows from the seven floors, not from the saved 1.
    MapSaves().AddedFoodBegin.Set(false);
    Reload();
    EXPECT_EQ(Kitchen().MaxFoodLevel(), 7);
    EXPECT_EQ(Board(), fmt::format("1:{}", Kitchen().BuyFoodConfigModel().FoodLevel));
}

TEST_F(FoodDataManagerTest, DropsWhatItCannotRead)
{
    LoadBoard("{" + Saved(1, 1) + "," + Saved(2, 99) + "," + Saved(3, -1) + "}", 2);
    EXPECT_EQ(Board(), "1:1");
    // The level is 2^32 + 1, which would pass as 1 if it were cut to 32 bits. Saved takes an int
    // and can't write it, so the text is spelled out.
    LoadBoard(R"({"1":{"FoodLevel":4294967297,"FoodPositon":1},)" + Saved(2, 1) + "}", 2);
    EXPECT_EQ(Board(), "2:1");
    LoadBoard("no board", 2);
    EXPECT_EQ(Board(), "");
}

// Whoever comes back finds a board that was there, with the coins of that moment.
TEST_F(FoodDataManagerTest, FoodAndCoinsAddUpWhateverHappens)
{
    Accounts().CoinsChange(1e6, true);
    // The fixed seed makes a failing run repeatable with the same library.
    std::mt19937 chance(5);
    const auto any = [&](int count) { return std::uniform_int_distribution(1, count)(chance); };
    for (int i = 0; i < 3000; ++i)
    {
        auto& kitchen = Kitchen();
        // Places that are still locked are drawn too, so impossible moves and merges are part of
        // the mix.
        const int position = any(Positions().PositionCount());
        const int other = any(Positions().PositionCount());
        switch (any(5))
        {
        case 1:
            kitchen.BuyFood();
            break;
        case 2:
            kitchen.MoveFood(position, other);
            break;
        case 3:
            if (const auto pair = kitchen.CheckCanMerge())
                kitchen.MergeFood(pair->first, pair->second);
            break;
        case 4:
            kitchen.MergeFood(position, other);
            break;
        default:
            // A sale happens in at most one of 25 rounds, so that the board has time to grow.
            if (const auto* food = kitchen.Foods().Find(position); food && any(5) == 1)
                kitchen.SellFood(*food);
        }
        int count = 0;
        for (const auto& food : Kitchen().Foods().All())
        {
            ++count;
            ASSERT_FALSE(Positions().IsEmpty(food.FoodPosition));
            ASSERT_TRUE(Positions().PosIsUnlock(food.FoodPosition));
            ASSERT_LE(food.FoodLevel, Kitchen().MaxFoodLevel());
            ASSERT_GE(food.FoodLevel, Kitchen().BuyFoodConfigModel().FoodLevel);
        }
        int empty = 0;
        for (int place = 1; place <= Positions().PositionCount(); ++place)
            empty += Positions().IsEmpty(place);
        // Locked places don't count as empty, so foods and empty places add up to the open ones.
        // With 12 open and 9 foods, 3 are empty; two foods sharing a place would leave 4 empty and
        // give 13.
        ASSERT_EQ(count + empty, Positions().TotalUnlockPosNum());
        if (i % 500 == 0)
        {
            const auto board = Board();
            Reload();
            ASSERT_EQ(Board(), board);
        }
    }
    // Shows that the run really merged its way up, and didn't just pass the checks on an idle
    // board.
    EXPECT_GT(Kitchen().MaxFoodLevel(), 5);
}

} // namespace

} // namespace game
