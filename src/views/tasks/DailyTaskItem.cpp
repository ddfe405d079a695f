// One of the day's tasks, with the points that it brings and the way to where it is done.
#include "engine/core/Templates.h"
#include "game/daily/DailyTaskManager.h"
#include "ui/texts/LocalizeKeyConst.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/tasks/TaskItem.h"
#include "views/tasks/TaskWays.h"

namespace game
{

namespace
{

// Supplies the data that TaskItem draws, looking up both the config and the saved state by _Id,
// which DailyTaskView passes as "id".
class DailyTaskItem final : public TaskItem
{
    engine::Ref<engine::Sprite> _TaskSpr;
    engine::Ref<engine::Label> _AcNumLabel;
    engine::Ref<engine::Node> _GoBtn;
    FIELDS(_TaskSpr, _AcNumLabel, _GoBtn)

    static DailyTaskController& Tasks() { return DailyTaskManager::Instance().DailyTaskController(); }
    const DailyTaskConfig& Config() const { return Tasks().DailyTaskConfigModel(_Id); }

    const TaskSaveModel& Task() const override { return Tasks().Task(_Id); }
    const RewardModel& Reward() const override { return Config().RewardModel(); }
    std::string TextKey() const override
    {
        // The key ends in the number of the task type, so renumbering DailyTaskType would give the
        // tasks each other's texts.
        return fmt::format("{}{}", LocalizeKeyConst::DAILY_TASK_INFO, static_cast<int>(Config().TaskType));
    }
    void Finish() const override { Tasks().FinishTask(_Id); }

    void OnItemInit() override
    {
        TaskItem::OnItemInit();
        // The sprite's name is built from the task type, so a new type needs an icon with the
        // matching name.
        _TaskSpr->SetSprite("Icon/" + engine::NameOf(Config().TaskType));
        _AcNumLabel->SetText(std::to_string(Config().ActiveScore));
        OnClick(_GoBtn,
                [deed = Config().TaskType]
                {
                    // Closes the list first, so that the screen opened next isn't beneath it. For
                    // a type whose way has no function, such as GetRandomBoxTimes, closing is all
                    // that happens.
                    WindowControlUtil::CloseWindow(WindowID::DailyTaskView);
                    TaskWays::Go(deed);
                });
    }
};
COMPONENT(DailyTaskItem)

} // namespace

} // namespace game
