// How far a task of the day or of an event has come, and whether it has paid. It counts something or adds up an amount.
#pragma once

#include <string>
#include <vector>

#include "foundation/numbers/BigNumber.h"

namespace game
{

struct TaskSaveModel
{
    std::string TaskId;
    int TargetNum = 0;
    int DoNum = 0;
    BigNumber TargetNumber; // of an amount; else 0
    BigNumber DoNumber;
    bool IsFinish = false; // it has paid
    JSON_RECORD(TaskSaveModel, TaskId, TargetNum, DoNum, TargetNumber, DoNumber, IsFinish)

    bool AddsUp() const { return TargetNumber > 0; }
    bool IsReached() const { return AddsUp() ? DoNumber >= TargetNumber : DoNum >= TargetNum; }
    bool IsOnRewarding() const { return IsReached() && !IsFinish; }

    double Share() const; // of the way to the target; beyond 1 when there is more
    std::string DoneText() const { return AddsUp() ? DoNumber.ToString() : std::to_string(DoNum); }
    std::string TargetText() const { return AddsUp() ? TargetNumber.ToString() : std::to_string(TargetNum); }
};

// The tasks that lie open side by side, by their ids.
using OpenTasks = Dictionary<std::string, TaskSaveModel>;

bool HasTaskComplete(const OpenTasks& tasks); // one of them can pay
// Those that can pay first, then those to be done, then the rest.
std::vector<std::string> GetSortTaskIds(const OpenTasks& tasks);

} // namespace game
