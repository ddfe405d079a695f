// The tasks of a map, one after the other. Each milestone that a business, the hall or the elevator reaches brings a
// gold badge, and each task asks for some badges and pays for them.
#pragma once

#include <vector>

#include "config/TaskRecords.h"
#include "foundation/towns/SceneId.h"
#include "ui/messages/MessageListener.h"

namespace game
{

class TaskController : public MessageListener
{
public:
    explicit TaskController(SceneId map);

    int CurrentGoldBadgeNum() const { return goldBadgeNum; }
    int NeedGoldBadgeNum() const { return GetCurTaskConfig().MilestoneNum; }
    const TaskConfigModel& GetCurTaskConfig() const; // one that can't be done when all are finished
    bool AllTaskFinished() const { return taskFinishTimes >= tasks.size(); }
    bool CurrentTaskComplete() const { return goldBadgeNum >= NeedGoldBadgeNum(); }
    bool IsCanGetReward() const { return !AllTaskFinished() && CurrentTaskComplete(); }

    void CompleteTask(); // pays the present task and goes on to the next; badges to spare count for that one

private:
    void DoTask(); // a badge was earned
    void Save() const;

    const SceneId map;
    const std::vector<TaskConfigModel>& tasks;
    const Dictionary<std::string, RewardInfoModel>& rewards;
    int goldBadgeNum = 0;
    std::size_t taskFinishTimes = 0; // also the place of the present task
};

class TaskManager
{
public:
    explicit TaskManager(SceneId map) : taskController(map) {}

    game::TaskController& TaskController() { return taskController; }

private:
    game::TaskController taskController;
};

} // namespace game
