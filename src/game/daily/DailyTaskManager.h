// The tasks of the day.
#pragma once

#include "config/TaskRecords.h"
#include "foundation/Singleton.h"

namespace game
{

// LATER: there are no daily tasks yet.
class DailyTaskController
{
public:
    void DoTask(DailyTaskType, int /*amount*/) {}
    void RequestWeekDay() {}
};

class DailyTaskManager : public Singleton<DailyTaskManager>
{
public:
    game::DailyTaskController& DailyTaskController() { return dailyTaskController; }

    // Features say what the player has done, whether or not it is among today's tasks.
    void DoDailyTask(DailyTaskType type, int amount) { dailyTaskController.DoTask(type, amount); }
    void DoDailyCostCashTask(const BigNumber& /*spent*/) {}

private:
    game::DailyTaskController dailyTaskController;
};

} // namespace game
