/*
 * Works out how far a task has come, and puts open tasks in order for display without changing
 * them.
 */
#include "game/tasks/TaskSaveModel.h"

#include <algorithm>

namespace game
{

double TaskSaveModel::Share() const
{
    if (AddsUp())
        return DoNumber / TargetNumber;
    // 3 of 4 gives 0.75. A target of 0 counts as reached, which also keeps the division from zero.
    return TargetNum > 0 ? static_cast<double>(DoNum) / TargetNum : 1;
}

bool HasTaskComplete(const OpenTasks& tasks)
{
    return std::ranges::any_of(tasks, [](const auto& entry) { return entry.second.IsOnRewarding(); });
}

std::vector<std::string> GetSortTaskIds(const OpenTasks& tasks)
{
    std::vector<std::string> ids;
    for (const auto& [id, task] : tasks)
        ids.push_back(id);
    // The stable sort leaves tasks of equal rank in the order in which the dictionary yields them.
    std::ranges::stable_sort(ids, {},
                             [&](const auto& id)
                             {
                                 const auto& task = tasks.at(id);
                                 return task.IsOnRewarding() ? 0 : task.IsFinish ? 2 : 1;
                             });
    return ids;
}

} // namespace game
