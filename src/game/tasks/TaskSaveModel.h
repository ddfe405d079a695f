// How far a task of the day or of an event has come. It counts something or adds up an amount.
#pragma once

#include <string>

#include "foundation/BigNumber.h"

namespace game
{

struct TaskSaveModel
{
    std::string TaskId;
    int TargetNum = 0;
    int DoNum = 0;
    BigNumber TargetNumber;
    BigNumber DoNumber;
    JSON_RECORD(TaskSaveModel, TaskId, TargetNum, DoNum, TargetNumber, DoNumber)

    bool IsComplete() const { return DoNum >= TargetNum; }
    // Never before something was added, whatever the target.
    bool BigNumberComplete() const { return DoNumber > 0 && DoNumber >= TargetNumber; }
};

} // namespace game
