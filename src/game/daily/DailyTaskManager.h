// The tasks of the day.
#pragma once

#include "foundation/Singleton.h"

namespace game
{

// LATER: there are no daily tasks yet. What the player does is announced to them by MessageName::PlayerDid.
class DailyTaskController
{
public:
    void RequestWeekDay() {}
};

class DailyTaskManager : public Singleton<DailyTaskManager>
{
public:
    game::DailyTaskController& DailyTaskController() { return dailyTaskController; }

private:
    game::DailyTaskController dailyTaskController;
};

} // namespace game
