// Where the player does what a task of the day asks for.
#pragma once

#include "config/TaskRecords.h"

namespace game::TaskWays
{

bool IsOpen(DailyTaskType deed); // the feature behind it is
void Go(DailyTaskType deed);     // to its screen, if it has one

} // namespace game::TaskWays
