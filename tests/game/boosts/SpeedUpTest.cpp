// Speed-ups, and what the player may use for free each day.
#include "config/CsvConfigManager.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/Game.h"
#include "game/kitchen/FoodDataManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Moves the clock and watches the speed-up run down, and counts the free uses of each kind against
// their daily limits. SpeedUpManager keeps the running time, FreeTimesManager the uses;
// AddSpeedUpTime(true) touches both, with false only the first. Reload checks that both come back
// from the save.
class SpeedUpTest : public GameTest
{
protected:
    // Counts from the present clock, so waits add up, and a negative number sets the clock back.
    void Wait(std::int64_t seconds) { SetTime(TimeManager::CurrentUtcSeconds() + seconds); }
    SpeedUpManager& SpeedUp() { return managers.SpeedUpManager(); }

    const SpeedUpConfig& config = CsvConfigManager::Instance().CommonConfig().SpeedUpConfig;
    Announcements announced{{MessageName::SpeedUpStateChange, MessageName::SpeedUpTimeChange}};
    using Names = std::vector<MessageName>;
    const Names changes{MessageName::SpeedUpStateChange, MessageName::SpeedUpTimeChange};
};

TEST_F(SpeedUpTest, RunsForItsTime)
{
    EXPECT_EQ(SpeedUp().Factor(4), 1);
    SpeedUp().AddSpeedUpTime(false);
    EXPECT_EQ(announced.Take(), changes);
    EXPECT_EQ(SpeedUp().CountDown(), config.OnceAddTime);
    // Four times as fast means a quarter of the time; 0.25 is exact in a float, so it can be
    // compared directly.
    EXPECT_EQ(SpeedUp().Factor(4), 0.25f);

    // Many more uses than needed, to run into the cap: further time is cut off at MaxTime.
    for (int i = 0; i < 100; ++i)
        SpeedUp().AddSpeedUpTime(false);
    EXPECT_EQ(SpeedUp().CountDown(), config.MaxTime);
    // Throws away what the hundred uses announced, so that the next check sees only the end of the
    // speed-up.
    announced.Take();

    Wait(config.MaxTime); // it ends by itself
    EXPECT_FALSE(SpeedUp().InSpeedUp());
    EXPECT_EQ(announced.Take(), changes);
    Wait(1);
    EXPECT_EQ(announced.Take(), Names());
}

TEST_F(SpeedUpTest, RunsOnWhileThePlayerIsAway)
{
    SpeedUp().AddSpeedUpTime(false);
    Wait(100);
    Reload();
    EXPECT_EQ(SpeedUp().CountDown(), config.OnceAddTime - 100);

    // The countdown neither grows nor restarts when the clock goes back a day, first with the game
    // running and then across a reload. The remaining seconds are then counted from the new clock.
    Wait(-86400); // a clock that is set back begins nothing anew
    EXPECT_EQ(SpeedUp().CountDown(), config.OnceAddTime - 100);
    Wait(-86400);
    Reload();
    EXPECT_EQ(SpeedUp().CountDown(), config.OnceAddTime - 100);
    Wait(config.OnceAddTime - 100);
    Reload();
    EXPECT_EQ(SpeedUp().CountDown(), 0);
}

TEST_F(SpeedUpTest, CountsFreeUsesByTheDay)
{
    auto& free = FreeTimesManager::Instance();
    const auto type = FreeTimesType::SpeedUp;
    for (int i = 0; i < config.FreeSpeedUpMaxNumOneDay; ++i)
    {
        EXPECT_TRUE(free.HasFreeTimes(type));
        SpeedUp().AddSpeedUpTime(true);
    }
    // A use that is not free leaves the count alone, so the free uses left stay at 0 and do not
    // become negative.
    SpeedUp().AddSpeedUpTime(false);
    EXPECT_TRUE(free.ReachMaxNum(type));
    EXPECT_EQ(free.TodayFreeFrequency(type), 0);
    EXPECT_TRUE(free.HasFreeTimes(FreeTimesType::DeBox));
    managers.FoodDataManager().AutoBuyFoodController.AddFreeTimes();
    EXPECT_EQ(free.TodayUseTimes(FreeTimesType::AutoBuy), 1);
    Reload();
    EXPECT_TRUE(free.ReachMaxNum(type));

    // The test's clock stands 6400 seconds before the next day. After 6399 the old count still
    // holds, one second later it is 0 and a full day of 86400 seconds lies ahead.
    EXPECT_EQ(free.FreeCountDown(), 6400);
    Wait(6399);
    EXPECT_TRUE(free.ReachMaxNum(type));
    Wait(1);
    EXPECT_EQ(free.TodayUseTimes(type), 0);
    EXPECT_EQ(free.FreeCountDown(), 86400);
}

TEST_F(SpeedUpTest, ADamagedCountGivesNoMoreThanADay)
{
    auto used = saved.FreeTimesSaveString.GetJson<FreeTimesModel>();
    // Subtracting this number from the limit would overflow an int; the answer must still be the
    // plain daily limit.
    used.FreeSpeedTimes = std::numeric_limits<int>::min();
    saved.FreeTimesSaveString.SetJson(used);
    Reload();
    EXPECT_EQ(FreeTimesManager::Instance().TodayFreeFrequency(FreeTimesType::SpeedUp), config.FreeSpeedUpMaxNumOneDay);
}

TEST_F(SpeedUpTest, EachKindOfFreeUseHasItsOwnLimit)
{
    const auto& common = CsvConfigManager::Instance().CommonConfig();
    auto& free = FreeTimesManager::Instance();
    using Type = FreeTimesType;
    for (const auto& [type, most] : {std::pair(Type::SpeedUp, common.SpeedUpConfig.FreeSpeedUpMaxNumOneDay),
                                     std::pair(Type::IncomeUp, common.ShopConfig.FreeIncomePropMaxNumOneDay),
                                     std::pair(Type::AutoMerge, common.AutoMergeConfig.MaxFreeNumOneDay),
                                     std::pair(Type::AutoBuy, common.AutoBuyConfig.MaxFreeNumOneDay),
                                     std::pair(Type::Skip, common.ShopConfig.FreeSkipPropMaxNumOneDay),
                                     std::pair(Type::DeBox, common.ShopConfig.FreeDirectorBoxMaxNumOneDay)})
    {
        int uses = 0;
        // The bound of 100 ends the loop even if a kind never reaches its limit, and the
        // comparison below then fails with its name.
        for (; free.HasFreeTimes(type) && uses < 100; ++uses)
            free.AddFreeFrequency(type);
        EXPECT_EQ(uses, most) << engine::NameOf(type);
    }
}

} // namespace

} // namespace game
