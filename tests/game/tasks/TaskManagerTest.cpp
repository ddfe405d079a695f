// The chain of tasks of a map, and the record that other tasks save.
#include "game/tasks/TaskManager.h"

#include "config/CsvConfigManager.h"
#include "game/tasks/TaskSaveModel.h"
#include "game/Windows.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

class TaskManagerTest : public WindowsTest
{
protected:
    TaskController& Tasks() { return managers.TaskManager().TaskController(); }
    // Sends one level up that brings no badge, then one for each badge wanted. Zero or less brings
    // none.
    void EarnBadges(int badges)
    {
        MessageManager::Instance().SendMessage(MessageName::LevelUpHall, BusinessType::Hall, 1, false); // no milestone
        for (int i = 0; i < badges; ++i)
            MessageManager::Instance().SendMessage(MessageName::LevelUpHall, BusinessType::Hall, 1, true);
    }
};

TEST_F(TaskManagerTest, PaysAndKeepsBadgesToSpare)
{
    // Without enough badges this must change nothing, or the count after paying would be off.
    Tasks().CompleteTask(); // too early
    const int first = Tasks().NeedGoldBadgeNum();
    // One badge more than needed: the task takes its price and leaves 1, which has to outlast the
    // reload.
    EarnBadges(first + 1);
    EXPECT_TRUE(Tasks().IsCanGetReward());
    Tasks().CompleteTask();
    WindowControlUtil::CheckQueueWindow();
    EXPECT_TRUE(WasOpened(WindowID::RewardView));
    Reload();
    EXPECT_EQ(Tasks().CurrentGoldBadgeNum(), 1);
    // The badge to spare may already be enough for the next task, so the expected answer is worked
    // out from its price.
    EXPECT_EQ(Tasks().IsCanGetReward(), Tasks().NeedGoldBadgeNum() <= 1);
    Enter(SceneId::Scene2);
    EXPECT_EQ(Tasks().CurrentGoldBadgeNum(), 0);
    EarnBadges(2);
    Enter(SceneId::Main);
    EXPECT_EQ(Tasks().CurrentGoldBadgeNum(), 1) << "each town has its own";
}

TEST_F(TaskManagerTest, ComesToAnEnd)
{
    const auto count = CsvConfigManager::Instance().TaskConfigDic().size();
    for (std::size_t i = 0; i < count; ++i)
    {
        EXPECT_FALSE(Tasks().AllTaskFinished());
        // Just the missing badges are earned, so each task ends with none left and the final count
        // of 3 comes from the last call alone.
        EarnBadges(Tasks().NeedGoldBadgeNum() - Tasks().CurrentGoldBadgeNum());
        Tasks().CompleteTask();
    }
    EXPECT_TRUE(Tasks().AllTaskFinished());
    EarnBadges(3);
    Tasks().CompleteTask();
    EXPECT_EQ(Tasks().CurrentGoldBadgeNum(), 3);
}

TEST_F(TaskManagerTest, RecordsCountsAndAmounts)
{
    TaskSaveModel task{.TaskId = "4", .TargetNum = 2, .DoNum = 1};
    EXPECT_EQ(task.Share(), 0.5);
    task.DoNum = 2;
    EXPECT_TRUE(task.IsOnRewarding());
    // With a target amount set, the full count of 2 out of 2 no longer matters until DoNumber
    // matches as well.
    task.TargetNumber = {5000, 3};
    EXPECT_FALSE(task.IsReached()) << "of an amount only that counts";
    task.DoNumber = task.TargetNumber;
    EXPECT_TRUE(task.IsOnRewarding());
    // A finished task has had its reward, even though its target is still reached.
    task.IsFinish = true;
    EXPECT_FALSE(task.IsOnRewarding());
    const auto text = ToJsonText(task);
    // Names and order of the fields are compared as text, since saved records must stay readable.
    EXPECT_EQ(text, R"({"TaskId":"4","TargetNum":2,"DoNum":2,"TargetNumber":{"number":5000.0,"units":3},)"
                    R"("DoNumber":{"number":5000.0,"units":3},"IsFinish":true})");
    EXPECT_EQ(ToJsonText(Json::parse(text).get<TaskSaveModel>()), text);
}

} // namespace

} // namespace game
