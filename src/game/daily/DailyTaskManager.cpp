/*
 * Keeps the list of daily tasks and feeds both activity controllers. PlayerDid messages reach
 * DoTask, which finds the task for that kind of deed and counts it. FinishTask pays a completed
 * task and adds its points to the day and the week. The server's reply about the date decides
 * whether list and points start anew. Changes to the tasks go through the LateSave, whose callback
 * writes the whole list.
 */
#include "game/daily/DailyTaskManager.h"

#include "config/CsvConfigManager.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/time/TimeManager.h"
#include "game/building/BusinessDataManager.h"
#include "game/features/Features.h"
#include "game/rewards/RewardViewUtil.h"
#include "game/SingletonManager.h"
#include "net/Client.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"

namespace game
{

namespace
{

// Whoever earns nothing yet still has something to reach.
BigNumber IncomeOf(int seconds)
{
    // The lower limit is one a second: without income, 300 seconds give a target of 300 instead of
    // zero, which would be reached at once.
    return std::max(Managers().BiDataManager().GetTotalProfitPerSec(), BigNumber(1)) * seconds;
}

} // namespace

DailyTaskController::DailyTaskController()
    : configs(CsvConfigManager::Instance().DailyTaskConfigDic()),
      save([this] { CommonDataHandle::Instance().DailyTasks.SetJson(tasks); })
{
    for (const auto& [id, config] : configs)
        taskTypes[config.TaskType] = id;
    for (const auto& [id, task] : CommonDataHandle::Instance().DailyTasks.GetJson<OpenTasks>())
    {
        if (configs.count(id) != 0) // not one of an earlier version
            tasks[id] = task;
    }
    On(MessageName::PlayerDid, [this](DailyTaskType deed, const BigNumber& amount) { DoTask(deed, amount); });
}

void DailyTaskController::DoTask(DailyTaskType deed, const BigNumber& amount)
{
    const auto type = taskTypes.find(deed);
    // An unknown deed and a missing task both end up as tasks.end(), so one check covers them.
    const auto found = type == taskTypes.end() ? tasks.end() : tasks.find(type->second);
    if (found == tasks.end() || found->second.IsFinish)
        return;
    // Tasks that add up keep a BigNumber; the others count in an int. Dividing by one turns the
    // amount into a value that can be cast.
    if (found->second.AddsUp())
        found->second.DoNumber.Add(amount);
    else
        found->second.DoNum += static_cast<int>(amount / BigNumber(1));
    save.Changed();
    MessageManager::Instance().SendMessage(MessageName::DailyTaskStatusChange);
}

void DailyTaskController::FinishTask(const std::string& id)
{
    const auto found = tasks.find(id);
    if (found == tasks.end() || !found->second.IsOnRewarding())
        return;
    // Marked before the reward is shown, so that DoTask stops counting for this task from here on.
    found->second.IsFinish = true;
    save.Changed();
    CommonDataHandle::Instance().LastFinishDailyTaskTime.Set(TimeManager::CurrentUtcSeconds());
    const auto& config = configs.at(id);
    RewardViewUtil::ShowRewardView(config.RewardModel(), RewardPlace::TaskReward);
    daily.AddActivity(config.ActiveScore);
    weekly.AddActivity(config.ActiveScore);
    EventLogger::Instance().LogDayEvent("active_task", id);
    BehaviourEventHelper::FinishDailyTask(id, static_cast<int>(config.TaskType), config.ActiveScore, config.RewardInfo);
    MessageManager::Instance().SendMessage(MessageName::ActivityNumChange);
    MessageManager::Instance().SendMessage(MessageName::DailyTaskStatusChange);
}

bool DailyTaskController::HasReward() const
{
    return HasTaskComplete(tasks) || daily.HasReward() || weekly.HasReward();
}

void DailyTaskController::RequestWeekDay()
{
    if (!Features::Instance().IsOpen(Feature::DailyTask))
        return;
    Client::RequestTimeStamp(
        [this](const auto& now)
        {
            // A failed or negative reply changes nothing; the tasks and knowsDay stay as they
            // were.
            if (now && now->week_of_year >= 0 && now->day_of_week >= 0)
                OnWeekDayReply(*now);
        });
}

void DailyTaskController::OnWeekDayReply(const TimeServerModel& now)
{
    // Set before the early return, because a reply that names the same day confirms the list just
    // as well.
    knowsDay = true;
    const bool isNewWeek = now.week_of_year != weekly.ActivitySaveModel().Time;
    // The weekday alone isn't enough: day 3 of week 10 and day 3 of week 11 have the same number,
    // so a new week always means a new day.
    const bool isNewDay = isNewWeek || now.day_of_week != daily.ActivitySaveModel().Time;
    // An empty list is filled even if the date matches, as it can on a first start, when the saved
    // times are still their defaults.
    if (!isNewDay && !tasks.empty())
        return;
    ResetDailyTasks();
    if (isNewWeek)
        weekly.ResetActivity(now.week_of_year);
    daily.ResetActivity(now.day_of_week);
    auto& messages = MessageManager::Instance();
    // Sent after tasks, week and day have all been reset, so listeners never see a mix of old and
    // new.
    messages.SendMessage(MessageName::DailyTaskReset);
    messages.SendMessage(MessageName::ActivityNumChange);
    messages.SendMessage(MessageName::DailyTaskStatusChange);
}

void DailyTaskController::ResetDailyTasks()
{
    tasks.clear();
    // A cash target is fixed with the income at this moment: 100 a second and a TargetNum of 600
    // give 60000, and later growth doesn't raise it.
    for (const auto& [id, config] : configs)
        tasks[id] = {.TaskId = id,
                     .TargetNum = config.TargetNum,
                     .TargetNumber = config.TaskType == DailyTaskType::CostCash ? IncomeOf(config.TargetNum) : 0};
    isFresh = true;
    save.Changed();
}

} // namespace game
