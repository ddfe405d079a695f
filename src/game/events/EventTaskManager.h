// The cash goals of a seasonal event. They follow all that is earned on its map, and each pays once.
#pragma once

#include <string>
#include <vector>

#include "config/TaskRecords.h"
#include "foundation/Singleton.h"
#include "game/tasks/TaskSaveModel.h"
#include "ui/messages/MessageListener.h"

namespace game
{

class EventTaskManager : public Singleton<EventTaskManager>, public MessageListener
{
public:
    EventTaskManager();

    void ResetTask(); // for a new event
    void CatchUp();   // with what has been earned: by itself it looks every few seconds
    bool ShowRedDot() const;

    std::vector<std::string> GetSortEventTaskIds() const;
    const TaskSaveModel& Task(const std::string& id) const { return tasks.at(id); }
    const RewardModel& RewardOf(const std::string& id) const { return Configs().at(id).RewardModel(); }
    void FinishTask(const std::string& id);

private:
    void Follow();
    void Save() const;
    static const Dictionary<std::string, EventTaskConfigModel>& Configs();

    OpenTasks tasks;
    std::int64_t lastDoTaskTime = 0; // UTC seconds
};

} // namespace game
