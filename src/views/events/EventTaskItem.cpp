// One of the event's cash goals.
#include "engine/core/Templates.h"
#include "game/events/EventTaskManager.h"
#include "views/tasks/TaskItem.h"

namespace game
{

namespace
{

// Feeds the shared TaskItem by looking up _Id in EventTaskManager on each call. It keeps no copy
// of the task or reward, so both come from the manager's current state.
class EventTaskItem final : public TaskItem
{
    const TaskSaveModel& Task() const override { return EventTaskManager::Instance().Task(_Id); }
    const RewardModel& Reward() const override { return EventTaskManager::Instance().RewardOf(_Id); }
    std::string TextKey() const override { return "task_info_total_cash"; }
    void Finish() const override { EventTaskManager::Instance().FinishTask(_Id); }
};
COMPONENT(EventTaskItem)

} // namespace

} // namespace game
