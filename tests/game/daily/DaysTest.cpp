// What each day gives a player: the calendar's reward, tasks with their points, and the members' gift. All of it once,
// and nothing of it lost.
#include "game/daily/DailyBonusManager.h"
#include "game/daily/DailyTaskManager.h"
#include "game/rewards/PromisedRewards.h"
#include "game/shop/ShopFreeDiamondController.h"
#include "game/spin/SpinDataManager.h"
#include "game/StartedGame.h"
#include "game/vip/MembershipManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Start() takes seconds, so a day is 86'400 here; DriveUtc() takes milliseconds, which is why its
// callers multiply by 1000.
constexpr std::int64_t day = 86'400;
// 1'700'006'400 is exactly 19'676 days, so it is a midnight in UTC; half a day less gives noon,
// 1'699'963'200. Beginning at noon leaves twelve hours on both sides, so the few seconds that a
// test plays do not reach another date by accident.
constexpr std::int64_t noon = 1'700'006'400 - day / 2; // of a Tuesday

// Each test starts the game itself at a time of its choice, takes gifts through the managers, and
// then asks two things: what the managers still offer, and what has been written to the save as
// promised rewards. A gift that is paid twice shows in the second even if the first looks right.
class DaysTest : public StartedGame
{
protected:
    DaysTest() { SaveFloors(9); }

    static DailyBonusManager& Bonus() { return DailyBonusManager::Instance(); }
    static DailyTaskController& Tasks() { return DailyTaskManager::Instance().DailyTaskController(); }
    static MembershipManager& Member() { return MembershipManager::Instance(); }
    static int Today() { return Tasks().DailyActivityController().ActivitySaveModel().Activity; }
    static int Week() { return Tasks().WeeklyActivityController().ActivitySaveModel().Activity; }

    // The deed goes out as a message and no task is touched directly, so a test also covers the
    // way from the message to the task's count.
    static void Do(DailyTaskType deed, const BigNumber& amount)
    {
        MessageManager::Instance().SendMessage(MessageName::PlayerDid, deed, amount);
    }
    // As somebody who taps everything twice.
    void TakeAll()
    {
        // Sent once and before the loop: the amount has to reach the goal of task "2", or
        // FinishTask would have nothing to pay and the day would stay at 0 points instead of 10.
        Do(DailyTaskType::MergeFoodTimes, 60);
        for (int i = 0; i < 2; ++i)
        {
            Bonus().CheckInDaily(false);
            Member().VIPCheckIn();
            Tasks().FinishTask("2");
        }
        Play(1);
        EXPECT_FALSE(Bonus().ShowGlowEffect());
        // The check-in after a video is a second reward of the same day. It comes after the glow
        // was checked, because the glow has to go out with the plain check-in alone.
        Bonus().CheckInDaily(true); // after a video
        Play(1);
    }
    // What is there without a server: free boxes, diamonds and the lucky wheel. Takes it, and says how much it was.
    static int TakeFree()
    {
        int taken = 0;
        // Runs until the manager itself says that no box is left, so the number comes from the
        // game and not from the test. AddFreeFrequency uses one up; without it the loop would not
        // end.
        for (auto& boxes = FreeTimesManager::Instance(); boxes.HasFreeTimes(FreeTimesType::DeBox); ++taken)
            boxes.AddFreeFrequency(FreeTimesType::DeBox);
        for (auto& diamonds = ShopFreeDiamondController::Instance(); diamonds.CanGetReward(); ++taken)
            diamonds.GetFreeReward();
        auto& wheels = SpinDataManager::Instance();
        // The wheel adds one at most: it is asked once and not in a loop. A spin has to be ended
        // as well as started.
        if (!wheels.ShowFreeSpin())
            return taken;
        wheels.StartSpin();
        wheels.EndSpin();
        return taken + 1;
    }
    // Not the opposite of IsAllTaken: a day on which only a part was renewed fails both, so a test
    // can tell a half-renewed day from a new one.
    static bool IsAllNew() { return Bonus().ShowGlowEffect() && Member().CanGetReward() && Today() == 0; }
    static bool IsAllTaken()
    {
        // The 10 are the points of task "2" alone. Finishing it twice must not make them 20, and a
        // lost day's save would show as 0.
        return !Bonus().ShowGlowEffect() && !Member().CanGetReward() && Today() == 10 && Tasks().Task("2").IsFinish;
    }
    // All rewards of a kind that were ever won: nobody takes them here.
    std::size_t Won(RewardPlace place) const
    {
        std::size_t count = 0;
        // Reads the save and not the manager, and counts rewards, not promises: one promise with
        // two rewards adds 2. As the list only grows, the numbers expected later are sums over the
        // days played so far.
        for (const auto& promise : saved.PromisedRewards.GetJson<std::vector<PromisedReward>>())
            count += promise.RewardPlace == place ? promise.Rewards.size() : 0;
        return count;
    }
};

} // namespace

// Plays eight days in a row, with a restart between them and the fourth left out. The sums are
// compared with the days played, not with the date, so a missed day may neither pay nor set
// anything back.
TEST_F(DaysTest, EachGivesOnceAndAMissedOneTakesNothing)
{
    constexpr int missed = 4;
    std::size_t played = 0;
    for (int today = 1; today <= 8; ++today)
    {
        if (today == missed)
            continue;
        Start(noon + today * day);
        ++played;
        // The calendar counts days played: on the fifth day, after the missed fourth, it stands at
        // 4. It already names the day whose reward is still to be taken, as nothing has been
        // checked in yet.
        EXPECT_EQ(Bonus().State().check_in_day, static_cast<int>(played));
        EXPECT_TRUE(IsAllNew()) << today;
        TakeAll();
        EXPECT_TRUE(IsAllTaken()) << today;
        // The first seven days share one week, although a Monday lies among them (the sixth). Six
        // played days make 60 points by the seventh; the eighth begins a new week and has only its
        // own 10.
        EXPECT_EQ(Week(), today == 8 ? 10 : 10 * static_cast<int>(played));
        EXPECT_EQ(Won(RewardPlace::TaskReward), played);
        auto& points = Tasks().DailyActivityController();
        // Adds the whole table's points so that the first box is surely reached. These points go
        // to the day only: the next day's check of the week still expects 10 for each day played.
        points.AddActivity(points.TotalActivity());
        points.GetActivityReward(0);
        EXPECT_EQ(Won(RewardPlace::DailyBoxReward), played);
        EXPECT_EQ(Won(RewardPlace::MemberShip), 2 * played);
        // One reward for the plain check-in and one after the video make 2 a day, though TakeAll
        // checks in three times. On the seventh played day the sum is 2 * 7 + 1 = 15.
        EXPECT_EQ(Won(RewardPlace::DailyBonus), 2 * played + (played == 7 ? 1 : 0)) << "the last day has two rewards";
        session->Quit();
    }
    // 15 is 8 + 7, so this is the weekday of the last session again. A game that compared weekdays
    // instead of dates would take it for the same day.
    Start(noon + 15 * day);
    EXPECT_TRUE(IsAllNew()) << "the same weekday of another week";
}

TEST_F(DaysTest, BeginAtMidnightInARunningGame)
{
    // Ten seconds before midnight. TakeAll plays on for 1 + 1 of them and stays within the old
    // day; Play(10) then passes midnight with no restart.
    Start(noon + day / 2 - 10);
    TakeAll();
    EXPECT_TRUE(IsAllTaken());
    Play(10);
    EXPECT_TRUE(IsAllNew());
    EXPECT_EQ(Tasks().Task("2").DoNum, 0);
    // Midnight clears the day's points and the task's progress, but the week goes on and keeps its
    // 10.
    EXPECT_EQ(Week(), 10);
    TakeAll();
    EXPECT_TRUE(IsAllTaken());
}

TEST_F(DaysTest, DoNotComeAgainWithTheClock)
{
    Start(noon);
    TakeAll();
    // None of these dates is later than the day already taken, so none may bring a gift.
    // IsAllTaken also wants the 10 points, so a clock set back may not wipe the day either.
    for (const int change : {-1, 0, -30})
    {
        session->Quit();
        Start(noon + change * day);
        EXPECT_TRUE(IsAllTaken()) << change;
    }
}

TEST_F(DaysTest, GiveOnceWhateverTheClockDoes)
{
    Start(noon);
    const int gifts = TakeFree();
    EXPECT_EQ(gifts, 9);
    for (int i = 0; i < 10; ++i)
    {
        // The step from -30 to 0 moves the clock forward by thirty days and yet reaches only the
        // day already taken. Comparing with the last time seen, instead of the latest day, would
        // pay here in each of the ten rounds.
        for (const int change : {-1, 0, -30, 0})
        {
            world.Time().DriveUtc((noon + change * day) * 1000);
            Play(1);
            EXPECT_EQ(TakeFree(), 0) << change;
        }
    }
    // A week without a restart. Somebody who leaves a gift finds no more of them the next day.
    for (int today = 1; today <= 7; ++today)
    {
        world.Time().DriveUtc((noon + today * day) * 1000);
        Play(1);
        // On odd days one box is used and the rest is left. The even day after it must give
        // exactly 9 again, neither 9 plus the leftovers nor only what was left.
        if (today % 2 == 0)
            EXPECT_EQ(TakeFree(), gifts) << today;
        else
            FreeTimesManager::Instance().AddFreeFrequency(FreeTimesType::DeBox);
    }
}

TEST_F(DaysTest, PointsBringGradesAndPayOnce)
{
    Start(noon);
    auto& today = Tasks().DailyActivityController();
    // Asks for the rating anew at each call, as the points change between the checks.
    const auto grade = [&today] { return DailyActivityController::GetRatingScoreFromRate(today.CurrentRating()); };
    const auto& tiers = today.Tiers();
    EXPECT_EQ(grade(), "C");
    EXPECT_FALSE(today.HasReward());
    today.AddActivity(tiers[1].ActiveScore);
    EXPECT_EQ(grade(), "B");
    // Only the first of these pays: the second is already taken, tier 2 is not reached, and 99 is
    // no tier at all and must be harmless.
    for (const std::size_t tier : {1, 1, 2, 99})
        today.GetActivityReward(tier);
    EXPECT_EQ(Won(RewardPlace::DailyBoxReward), 1u);
    // The lower box can still be taken after the higher one; the order is the player's.
    EXPECT_TRUE(today.CanGetReward(0));
    today.AddActivity(10 * today.TotalActivity());
    EXPECT_EQ(grade(), "SSS");

    // The table has grown since.
    saved.DailyActivityRewards.Set(R"([{"Id":1,"Reward":true}])");
    // Made after the save was set, so it meets a save with a single row. That row stands for tier
    // 0, which counts as taken; a tier without a row counts as not taken, and the points for it
    // are there.
    const DailyActivityController later;
    EXPECT_FALSE(later.CanGetReward(0));
    EXPECT_TRUE(later.CanGetReward(tiers.size() - 1));
}

TEST_F(DaysTest, CashCountsByWhatItIsWorthThatDay)
{
    Start(noon);
    // A reference, so the checks after the change of map see the task as it is then and not a copy
    // from the morning.
    const auto& task = Tasks().Task("4");
    EXPECT_GT(task.TargetNumber, 1);
    Do(DailyTaskType::CostCash, task.TargetNumber * 0.5);
    EXPECT_NEAR(task.Share(), 0.5, 1e-6);
    EXPECT_FALSE(task.IsOnRewarding());

    // Elsewhere other sums are earned, but the day's task stays.
    const auto atHome = task.TargetText();
    SceneLevelManager::Instance().SwitchScenes(SceneId::Scene2);
    Play(2);
    EXPECT_EQ(task.TargetText(), atHome);
    // Half the goal was spent before, so this makes one and a half times the goal. The deed done
    // at home has to count on, and rounding cannot decide the result.
    Do(DailyTaskType::CostCash, task.TargetNumber);
    EXPECT_TRUE(task.IsOnRewarding());
    EXPECT_EQ(Tasks().GetSortDailyTaskIds().front(), "4");
    EXPECT_TRUE(DailyTaskManager::Instance().ShowDailyRedDot());
}

TEST_F(DaysTest, MembershipComesByItselfAlsoToOlderSaves)
{
    Start(noon);
    EXPECT_EQ(saved.DailyEnterModelStr.GetJson<MemberSaveModel>().DailyEnterTime, noon) << "before any gift";
    EXPECT_TRUE(saved.IsVip.Get());
    EXPECT_TRUE(saved.IsUserVipStateUpdated.Get()) << "the server knows";
    saved.IsVip.Set(false);
    // Leaves the main map with business 1 at level 1 and nothing else. Such a save is not made a
    // member at the start, unlike the one that the fixture prepared with SaveFloors(9).
    SceneDataHandle::Of(SceneId::Main).UnlockBusinessLevelDic.Set(R"({"1":1})");
    Start(noon);
    EXPECT_FALSE(saved.IsVip.Get());
}

} // namespace game
