// The bar on the main screen with the present task of the map: the gold badges that the player has and needs. When
// there are enough, a tap takes the gift.
#include "engine/core/Templates.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "game/SingletonManager.h"
#include "game/tasks/TaskManager.h"
#include "guide/GuideEventListener.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/LocalizeKeyConst.h"

namespace game
{

namespace
{

TaskController& Badges()
{
    return Managers().TaskManager().TaskController();
}

// Keeps no copy of the task: each redraw reads the controller, first when the item is set up and
// then at every TaskStateChange.
class TaskContent final : public ItemBase
{
    engine::Ref<engine::Label> _TaskLabel, _TaskDisLabel;
    engine::Ref<engine::ProgressBar> _TaskSlider;
    engine::Ref<engine::Node> _Gift, _CompleteAnim;
    engine::Ref<engine::ClipPlayer> _CompleteAnim2;
    FIELDS(_TaskLabel, _TaskDisLabel, _TaskSlider, _Gift, _CompleteAnim, _CompleteAnim2)

    void OnItemInit() override
    {
        OnClick(Host(),
                []
                {
                    // The whole bar takes the tap, whether or not there are enough badges, so the
                    // check has to be here. Without it, an early tap would complete the task and
                    // send the guide its trigger.
                    if (!Badges().IsCanGetReward())
                        return;
                    // Nothing is redrawn after this; the bar relies on TaskStateChange for that.
                    Badges().CompleteTask();
                    GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickGetTaskRewardInMain);
                });
        Refresh();
        On(MessageName::TaskStateChange, [this] { Refresh(); });
    }

    void Refresh() const
    {
        const auto& task = Badges();
        const bool isOver = task.AllTaskFinished();
        const int held = task.CurrentGoldBadgeNum(), needed = task.NeedGoldBadgeNum();
        _TaskLabel->SetText(isOver ? "" : fmt::format("{}/{}", held, needed));
        // With 3 badges of 4 the bar stands at 0.75; the casts keep the division from giving 0.
        // Once all tasks are finished it is simply full, and the needed number isn't used as a
        // divisor.
        _TaskSlider->SetValue(isOver ? 1 : static_cast<float>(held) / static_cast<float>(needed));
        LocalizationUtil::SetLocalize(*_TaskDisLabel,
                                      isOver ? LocalizeKeyConst::TASK_FINISH_DIS : LocalizeKeyConst::TASK_UPGRADE_DIS);
        // The gift goes only when no task is left, while the two animations follow whether the
        // present one can be collected.
        _Gift->SetActive(!isOver);
        _CompleteAnim->SetActive(task.IsCanGetReward());
        // Played at every refresh, so a bar whose gift has been taken goes back to "rest". Both
        // names must exist as clips.
        _CompleteAnim2->Play(task.IsCanGetReward() ? "reached" : "rest");
    }
};
COMPONENT(TaskContent)

} // namespace

} // namespace game
