// From the start of the program to the running game, its pauses and its end.
#include "engine/app/NamedValues.h"
#include "game/events/HolidayGiftManager.h"
#include "game/maps/BehaviourRecords.h"
#include "game/maps/GameValues.h"
#include "game/offline/OfflineManager.h"
#include "game/SingletonManager.h"
#include "game/StartedGame.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

// Runs the whole program through starts, play, absences and map changes, and checks what it shows
// and keeps. A test puts into the saves what the start should find, calls Start with a time, and
// then moves on with Play, Away or the world's clock. Results come back as named values through
// Value, as saved fields, or as seconds of waiting income through WaitingOn. Money from absences
// is held against bounds made of the income per second.
class StartTest : public StartedGame
{
protected:
    // Seconds that a map has earned and the player has not taken.
    static std::int64_t WaitingOn(SceneId map)
    {
        // A map without an offline record gives null here and counts as nothing waiting.
        const auto data = SingletonManager::Instance().OfflineManager(map).GetOfflineDataModel();
        return data ? data->OfflineTime : 0;
    }
    static double Value(std::string_view name) { return std::stod(*engine::NamedValues::Read(name)); }
};

TEST_F(StartTest, BeginsANewGame)
{
    Start(morning);
    EXPECT_EQ(Value("map"), 1);
    EXPECT_EQ(Value("level 1"), 1);
    EXPECT_EQ(Value("level 2"), 0);
    EXPECT_EQ(Value("customers hall"), 0);
    EXPECT_GT(Value("income"), 0);
    EXPECT_EQ(saved.ABTestGroup.Get(), 1);
    EXPECT_EQ(saved.InstallVersion.Get(), engine::Device::Instance().programVersion);
    EXPECT_FALSE(saved.IsFirstLaunch.Get());
    EXPECT_EQ(saved.UserFirstEnterGameTime.Get(), morning);
    // The stored play time does not follow each second: after 24 seconds it holds 20.
    Play(24);
    EXPECT_EQ(saved.PlaySeconds.Get(), 20);
}

TEST_F(StartTest, ARecordOfBehaviourHasThePictureOfTheGame)
{
    Start(morning);
    EXPECT_TRUE(saved.InitTimeString.Get().empty()) << "the game itself makes none";
    saved.PlaySeconds.Set(3599);
    const auto first = MakeBehaviourRecord(BehaviourKind::GetRandomBox);
    EXPECT_EQ(first.size(), 47u + 12);
    EXPECT_EQ(first["retention_time"], 0);
    EXPECT_EQ(first["play_time"], 57);
    EXPECT_EQ(first["current_business1_level"], 1);
    EXPECT_EQ(first["current_business2_level"], 0);
    // The record keeps the order of insertion. Sorted by name, retention_time would stand behind
    // this key.
    EXPECT_EQ(std::prev(first.end()).key(), "get_randombox_times");

    Play(5);
    // The first record fixes init_time, from which retention_time counts in milliseconds: 0 then,
    // about 5000 after five seconds of play.
    const auto second = MakeBehaviourRecord(BehaviourKind::Event);
    EXPECT_EQ(second.size(), 47u);
    EXPECT_EQ(second["init_time"], first["init_time"]);
    EXPECT_NEAR(second["retention_time"].get<double>(), 5000, 100);
}

TEST_F(StartTest, EndsWhenThereIsNoGame)
{
    Start(morning);
    saved.SaveVersion.Set(99);
    EXPECT_THROW(Start(morning), std::runtime_error);
    // The refused version is still in the save and would stop the next Start as well.
    saved.SaveVersion.Set(1);

    Start(morning);
    // The failed load does not throw from SwitchScenes; it comes out as GameOver in the next Play.
    world.SetSceneLoader([](auto&&...) { return false; });
    SceneLevelManager::Instance().SwitchScenes(SceneId::Scene2);
    EXPECT_THROW(Play(1), engine::GameOver);
}

TEST_F(StartTest, PaysForPausesButNotForPlay)
{
    Start(morning);
    const auto income = Value("income");
    auto cash = Value("cash");
    Away(50);
    // std::exchange stores the new amount and returns the old one, so the difference is what the
    // absence brought.
    EXPECT_NEAR(Value("cash") - std::exchange(cash, Value("cash")), 50 * income, income);

    // The program is killed 9 seconds after its last save and starts again 20 seconds later.
    Play(300);
    cash = Value("cash");
    engine::Store::Instance().Forget();
    engine::Store::Instance().Open(folder.path);
    Start(world.Time().UtcMilliseconds() / 1000 + 20);
    EXPECT_GE(Value("cash") - cash, 20 * income);
    // The 9 seconds since the last save belong to the absence: 20 + 9 = 29, with 2 to spare.
    EXPECT_LE(Value("cash") - cash, 31 * income);
}

TEST_F(StartTest, SleepIsAnAbsence)
{
    const auto sleep = [this](int seconds)
    {
        // Only the clock jumps. The session gets one short step and no word of a pause, so it has
        // to see the gap itself.
        world.Time().DriveUtc(world.Time().UtcMilliseconds() + seconds * 1000);
        session->Step(0.1f);
        SingletonManager::Instance().OfflineManager().SaveUserLeaveData();
    };
    Start(morning);
    const auto income = Value("income");
    const auto cash = Value("cash");
    sleep(50);
    EXPECT_NEAR(Value("cash") - cash, 50 * income, income);
    sleep(3600);
    EXPECT_NEAR(WaitingOn(SceneId::Main), 3600, 1);
}

TEST_F(StartTest, AnAbsenceWhileAMapLoadsCountsForTheMapThatWasLeft)
{
    Start(morning);
    SceneLevelManager::Instance().SwitchScenes(SceneId::Scene2);
    // The switch is asked for but not played out, so the absence begins before Scene2 is there.
    Away(3600);
    EXPECT_EQ(Value("map"), 2);
    EXPECT_FALSE(WindowControlUtil::HasShowWindow(WindowID::OfflineView));
    EXPECT_NEAR(WaitingOn(SceneId::Main), 3600, 2);
    EXPECT_EQ(WaitingOn(SceneId::Scene2), 0);
}

TEST_F(StartTest, AFestivalBringsItsGiftWithoutARestart)
{
    Start(morning);
    const auto& gift = HolidayGiftManager::Instance();
    EXPECT_TRUE(gift.CanShowHolidayGift());
    // The same object is asked on days 0, 3 and 4 with no Start between, so it has to follow the
    // clock.
    Away(3 * 86'400); // between two festivals
    EXPECT_FALSE(gift.CanShowHolidayGift());
    Away(86'400);
    EXPECT_TRUE(gift.CanShowHolidayGift());
}

TEST_F(StartTest, ComesBackToTheLastMap)
{
    // The stored 3 is kept, while 77 and 101 lead to map 1.
    for (const auto& [stored, map] : {std::pair(3, 3), std::pair(77, 1), std::pair(101, 1)})
    {
        saved.LastQuitMapId.Set(stored);
        Start(morning);
        EXPECT_EQ(Value("map"), map) << stored;
        EXPECT_TRUE(world.Find("Building"));
    }
}

TEST_F(StartTest, LivesWithOldSavesAndStrangeClocks)
{
    saved.LastQuitMapId.Set(2);
    SceneDataHandle(SceneId::Scene2).UnlockBusinessLevelDic.Set(R"({"1":5,"25":3})"); // when the map had more floors
    constexpr std::int64_t century = 3'153'600'000;
    double cash = 0;
    for (const auto time : {morning, morning + century, std::int64_t{0}, morning})
    {
        Start(time);
        for (const int away : {-1'000'000, 30, 1'000'000})
            Away(away);
        EXPECT_EQ(Value("map"), 2);
        EXPECT_EQ(Value("floors"), 1);
        EXPECT_GT(Value("income"), 0);
        EXPECT_GE(Value("cash"), std::exchange(cash, Value("cash")));
        // Even a jump of a century must not land in the purse: cash stays below 1000 seconds of
        // income.
        EXPECT_LT(cash, 1000 * Value("income"));
    }
}

TEST(GameValuesTest, HaveAllDigits)
{
    EXPECT_EQ(PlainDigits({}), "0");
    EXPECT_EQ(PlainDigits(1250000), "1250000");
    // The second number is a power of 1000: 1234.5678 * 1000 = 1234567.8. Without decimals the
    // rest is cut off, not rounded up.
    EXPECT_EQ(PlainDigits({1234.5678, 1}), "1234567");
    EXPECT_EQ(PlainDigits({1234.5678, 1}, 2), "1234567.80");
    // 1200 * 1000^20 is 12 * 10^62, far more digits than a double holds exactly, yet no stray ones
    // may show.
    EXPECT_EQ(PlainDigits({1200, 20}), "12" + std::string(62, '0'));
}

} // namespace

} // namespace game
