// Where the player does what a task of the day asks for.
#pragma once

#include "config/TaskRecords.h"

namespace game::TaskWays
{

bool IsOpen(DailyTaskType deed); // the feature behind it is
bool IsOver(DailyTaskType deed); // it can never be done again, in no town
void Go(DailyTaskType deed);     // to its screen, if it has one; to the world map when there is no more to do here

} // namespace game::TaskWays
