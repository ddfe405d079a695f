/*
 * Turns the milestones of one map into badges, and badges into paid tasks. The constructor loads
 * both counters and listens for level-ups, DoTask adds a badge, and CompleteTask takes the price
 * of the present task and moves on. Both save before they announce the change.
 */
#include "game/tasks/TaskManager.h"

#include <limits>

#include "config/CsvConfigManager.h"
#include "config/LiveGame.h"
#include "foundation/saves/SceneDataHandle.h"
#include "game/rewards/RewardViewUtil.h"
#include "guide/GuideEventListener.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

TaskController::TaskController(SceneId map)
    : map(map),
      tasks(CsvConfigManager::Instance().TaskConfigDic(map)),
      rewards(CsvConfigManager::Instance().TaskRewardInfoDic(map))
{
    const auto& saved = SceneDataHandle::Of(map);
    goldBadgeNum = saved.GoldBadgeNum.Get();
    // A negative number would turn into a huge index as std::size_t, and all tasks would seem
    // finished.
    taskFinishTimes = static_cast<std::size_t>(std::max(saved.TaskFinishTimes.Get(), 0));
    On({MessageName::LevelUpBusiness, MessageName::LevelUpHall, MessageName::LevelUpElevator},
       [this](BusinessType, int, bool toMilestone)
       {
           // The message does not say which map it concerns, so a controller counts it only while
           // its own map is in play.
           if (toMilestone && LiveGame::Instance().CurrentSceneId() == this->map)
               DoTask();
       });
}

const TaskConfigModel& TaskController::GetCurTaskConfig() const
{
    static const auto& none = *new TaskConfigModel{std::numeric_limits<int>::max(), {}};
    return AllTaskFinished() ? none : tasks[taskFinishTimes];
}

void TaskController::DoTask()
{
    ++goldBadgeNum;
    Save();
    MessageManager::Instance().SendMessage(MessageName::TaskStateChange);
    if (IsCanGetReward())
        GuideEventListener::Instance().SendTrigger(GuideTrigger::ToGetTaskReward);
}

void TaskController::CompleteTask()
{
    if (!IsCanGetReward())
        return;
    // Taken before taskFinishTimes moves on: the reference still names the paid task when its
    // rewards are shown.
    const auto& task = GetCurTaskConfig();
    // With 5 badges and a price of 3, 2 are left for the next task.
    goldBadgeNum -= task.MilestoneNum;
    ++taskFinishTimes;
    Save();
    RewardViewUtil::ShowRewardView(RewardsOf(task.RewardIds, rewards), RewardPlace::TaskReward);
    MessageManager::Instance().SendMessage(MessageName::TaskStateChange);
}

void TaskController::Save() const
{
    auto& saved = SceneDataHandle::Of(map);
    saved.GoldBadgeNum.Set(goldBadgeNum);
    saved.TaskFinishTimes.Set(static_cast<int>(taskFinishTimes));
}

} // namespace game
