// The tasks of the day: one for each thing that players do in the game. Each pays once and brings points for the day
// and the week. With each day of the game server there is a fresh list.
#pragma once

#include <map>

#include "foundation/saves/LateSave.h"
#include "foundation/Singleton.h"
#include "game/daily/ActivityController.h"
#include "game/tasks/TaskSaveModel.h"
#include "net/ServerRecords.h"
#include "ui/messages/MessageListener.h"

namespace game
{

class DailyTaskController : public MessageListener
{
public:
    DailyTaskController();

    game::DailyActivityController& DailyActivityController() { return daily; }
    game::WeeklyActivityController& WeeklyActivityController() { return weekly; }

    // Asks the server which day it is. Until it has answered once, nobody knows whether these are the tasks of today.
    void RequestWeekDay();
    bool CheckWeekDaySuccess() const { return knowsDay; }

    std::vector<std::string> GetSortDailyTaskIds() const { return GetSortTaskIds(tasks); }
    const TaskSaveModel& Task(const std::string& id) const { return tasks.at(id); }
    const DailyTaskConfig& DailyTaskConfigModel(const std::string& id) const { return configs.at(id); }
    void FinishTask(const std::string& id);

    bool HasReward() const; // of a task, the day or the week
    bool IsFresh() const { return isFresh; }
    void SetSeen() { isFresh = false; }

private:
    void DoTask(DailyTaskType deed, const BigNumber& amount);
    void OnWeekDayReply(const TimeServerModel& now);
    void ResetDailyTasks();

    const Dictionary<std::string, DailyTaskConfig>& configs;
    std::map<DailyTaskType, std::string> taskTypes; // which task counts what
    OpenTasks tasks;                                // none before the first day
    game::WeeklyActivityController weekly;
    game::DailyActivityController daily;
    bool knowsDay = false;
    bool isFresh = false; // the player has not looked at today's list yet
    LateSave save;        // tasks count many times a second
};

class DailyTaskManager : public Singleton<DailyTaskManager>
{
public:
    game::DailyTaskController& DailyTaskController() { return dailyTaskController; }

    bool ShowDailyRedDot() const
    {
        return dailyTaskController.CheckWeekDaySuccess() && dailyTaskController.HasReward();
    }

private:
    game::DailyTaskController dailyTaskController;
};

} // namespace game
