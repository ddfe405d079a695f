// The cash goals of an event.
#include "game/events/EventTaskManager.h"

#include "game/Game.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/PromisedRewards.h"

namespace game
{

namespace
{

// Stands on an event's map with new goals. The goals follow the cash earned there, but look at it
// only now and then, so time matters as much as the amount.
class EventTaskTest : public GameTest
{
protected:
    EventTaskTest()
    {
        Enter(SceneId::Event1);
        goals.ResetTask();
    }

    void Earn(const BigNumber& amount, int secondsLater)
    {
        // The clock goes first, so that the change of cash finds enough time passed for a look.
        // Six seconds are enough, three are not.
        SetTime(TimeManager::CurrentUtcSeconds() + secondsLater);
        managers.CurrencyManager().CashChange(amount, true);
    }
    std::size_t Prizes() const { return saved.PromisedRewards.GetJson<std::vector<PromisedReward>>().size(); }

    EventTaskManager& goals = EventTaskManager::Instance();
};

} // namespace

TEST_F(EventTaskTest, FollowWhatIsEarnedAndPayOnce)
{
    const auto ids = goals.GetSortEventTaskIds();
    ASSERT_GT(ids.size(), 2u);
    const auto& second = ids[1];
    // Earns just what the second goal asks, so it is reached and the third is not.
    Earn(goals.Task(second).TargetNumber, 6);
    EXPECT_TRUE(goals.ShowRedDot());
    EXPECT_TRUE(goals.Task(second).IsOnRewarding());
    EXPECT_FALSE(goals.Task(ids[2]).IsOnRewarding());

    goals.FinishTask(ids[2]); // not yet
    goals.FinishTask(second);
    Reload();
    goals.FinishTask(second);
    EXPECT_EQ(Prizes(), 1u);
    const auto sorted = goals.GetSortEventTaskIds();
    // The first goal was reached too and has not paid yet, so it leads; the paid one goes behind
    // even those that are not reached.
    EXPECT_EQ(sorted.front(), ids[0]);
    EXPECT_EQ(sorted.back(), second) << "it has paid";
}

TEST_F(EventTaskTest, LeaveOutWhatTheTableHasNoMore)
{
    const auto ids = goals.GetSortEventTaskIds();
    // Its count of 2 is over its goal of 1, so it would be ready to pay. That makes the missing
    // red dot below mean something.
    saved.EventTasks.SetJson(OpenTasks{{"gone", {.TaskId = "gone", .TargetNumber = 1, .DoNumber = 2}}});
    Reload();
    EXPECT_TRUE(goals.GetSortEventTaskIds().empty());
    EXPECT_FALSE(goals.ShowRedDot());
    goals.ResetTask();
    EXPECT_EQ(goals.GetSortEventTaskIds(), ids);
}

TEST_F(EventTaskTest, BeginAnewWhenTheirSaveIsDamaged)
{
    const auto ids = goals.GetSortEventTaskIds();
    // Broken JSON. It has to end in the table's goals, not in an empty list or a failure.
    saved.EventTasks.Set("{");
    Reload();
    goals.CatchUp();
    EXPECT_EQ(goals.GetSortEventTaskIds(), ids);
}

TEST_F(EventTaskTest, BelongToTheirMapAndEvent)
{
    const auto first = goals.GetSortEventTaskIds().front();
    Earn(5, 6);
    Earn(5, 3); // too soon for another look
    // The last 5 are not in it yet, as only three seconds have passed since the last look. CatchUp
    // looks without waiting.
    EXPECT_NE(goals.Task(first).DoNumber, managers.CurrencyManager().TotalCash());
    goals.CatchUp(); // the player looks
    EXPECT_EQ(goals.Task(first).DoNumber, managers.CurrencyManager().TotalCash());
    const auto progress = goals.Task(first).DoNumber;
    Enter(SceneId::Main);
    // A full minute, so it is the map and not the waiting time that keeps the goal from moving.
    Earn(BigNumber(1, 9), 60);
    EXPECT_EQ(goals.Task(first).DoNumber, progress);
    Enter(SceneId::Event1);
    Earn(1, 60);
    EXPECT_EQ(goals.Task(first).DoNumber, managers.CurrencyManager().TotalCash());
    goals.ResetTask();
    EXPECT_EQ(goals.Task(first).DoNumber, 0);
}

} // namespace game
