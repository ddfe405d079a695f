/*
 * Measures all goals against one number, the total cash earned on the event's map, and saves them
 * after each change. Changes of cash lead through Follow, which thins them out, to CatchUp, which
 * writes the total into the open goals. FinishTask catches up once more and pays. Targets are
 * copied into the save when an event begins, whereas rewards are read from the configuration when
 * asked for.
 */
#include "game/events/EventTaskManager.h"

#include "config/CsvConfigManager.h"
#include "config/LiveGame.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/time/TimeManager.h"
#include "game/events/EventDataManager.h"
#include "game/money/CurrencyManager.h"
#include "game/rewards/RewardViewUtil.h"
#include "game/SingletonManager.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

// The goals are loaded as they were saved. An empty result is filled by CatchUp, not here, because
// the event's map may not be known yet.
EventTaskManager::EventTaskManager() : tasks(CommonDataHandle::Instance().EventTasks.GetJson<OpenTasks>())
{
    On(MessageName::CashChange, [this] { Follow(); });
}

// Each event map has its own, and which one it is may become known late.
const Dictionary<std::string, EventTaskConfigModel>& EventTaskManager::Configs()
{
    return CsvConfigManager::Instance().GetEventTaskConfigDic(EventDataManager::Instance().EventSceneId());
}

void EventTaskManager::ResetTask()
{
    tasks.clear();
    for (const auto& [id, config] : Configs())
    {
        auto& task = tasks[id];
        task.TaskId = id;
        task.TargetNumber = config.TargetNumber;
    }
    Save();
    MessageManager::Instance().SendMessage(MessageName::EventTaskStatusChange);
}

void EventTaskManager::Save() const
{
    CommonDataHandle::Instance().EventTasks.SetJson(tasks);
}

void EventTaskManager::Follow()
{
    constexpr int secondsBetweenLooks = 5; // cash comes many times a second
    // The absolute difference keeps a clock that was set back by an hour from stopping the goals
    // for that hour. The first look comes at once, as the last time starts at 0.
    if (std::abs(TimeManager::CurrentUtcSeconds() - lastDoTaskTime) >= secondsBetweenLooks)
        CatchUp();
}

void EventTaskManager::CatchUp()
{
    if (!IsEventSceneId(LiveGame::Instance().CurrentSceneId()))
        return;
    if (tasks.empty()) // what was saved could not be read
        ResetTask();
    lastDoTaskTime = TimeManager::CurrentUtcSeconds();
    const auto& earned = Managers().CurrencyManager().TotalCash();
    for (auto& [id, task] : tasks)
    {
        // A paid goal keeps the number it had when it was paid.
        if (!task.IsFinish)
            task.DoNumber = earned;
    }
    Save();
    MessageManager::Instance().SendMessage(MessageName::EventTaskStatusChange);
}

bool EventTaskManager::ShowRedDot() const
{
    return std::ranges::any_of(GetSortEventTaskIds(), [this](const auto& id) { return Task(id).IsOnRewarding(); });
}

std::vector<std::string> EventTaskManager::GetSortEventTaskIds() const
{
    auto ids = GetSortTaskIds(tasks);
    // RewardOf would throw for a goal without a configuration, so callers should take their ids
    // from this list.
    std::erase_if(ids, [](const auto& id) { return Configs().count(id) == 0; }); // goals that are no more
    return ids;
}

void EventTaskManager::FinishTask(const std::string& id)
{
    // Without this, a goal reached since the last look would be refused. Away from an event map it
    // does nothing, and the saved number decides.
    CatchUp();
    const auto found = tasks.find(id);
    if (found == tasks.end() || !found->second.IsOnRewarding())
        return;
    // Marked and saved before the reward is shown, so whatever the reward sets off already finds
    // the goal paid.
    found->second.IsFinish = true;
    Save();
    RewardViewUtil::ShowRewardView(RewardOf(id), RewardPlace::TaskReward);
    EventLogger::Instance().LogSceneEvent("event_stage_goal", id);
    MessageManager::Instance().SendMessage(MessageName::EventTaskStatusChange);
}

} // namespace game
