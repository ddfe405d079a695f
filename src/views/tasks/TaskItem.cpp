/*
 * Fills a task's row and keeps it up to date. OnItemInit() draws it once and then listens: a
 * change of the effects rewrites only the amount, while a change of a task's status redraws the
 * whole row. What is drawn comes from the derived row's Task(), Reward() and TextKey(), and both
 * buttons that collect end in its Finish().
 */
#include "views/tasks/TaskItem.h"

#include <fmt/format.h>

#include "game/rewards/RewardInfoUtil.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"

namespace game
{

void TaskItem::OnItemInit()
{
    const auto& reward = Reward();
    ThemeUtil::SetRewardIconSprite(*_RewardSpr, reward);
    Refresh();
    // An amount given as a time of income can change with the effects while the task itself stays
    // as it is.
    On(MessageName::EffectsChange, [this] { ShowAmount(); });
    On({MessageName::DailyTaskStatusChange, MessageName::EventTaskStatusChange}, [this] { Refresh(); });
    for (const auto& button : {_ClaimBtn, _ItemBtn})
        OnClick(button, [this] { Finish(); });
    OnClick(_RewardInfoBtn,
            [this, type = reward.Type, id = reward.Id]
            {
                // The place is read at the tap, since the row may have been scrolled after it was
                // set up.
                MessageManager::Instance().SendMessage(MessageName::TaskRewardToast, _RewardSpr->Host().WorldPosition(),
                                                       type, id);
            });
}

void TaskItem::ShowAmount() const
{
    const auto& reward = Reward();
    if (reward.IsTimeValue && Task().IsFinish)
        return _RewardNumLabel->SetText(""); // it would be worth more by now than it has paid
    // Currency goes through GetNumber(), which works out the amount to show; other rewards show
    // their plain count.
    _RewardNumLabel->SetText(reward.Type == RewardType::Currency ? RewardInfoUtil::GetNumber(reward).ToString()
                                                                 : fmt::format("{}", reward.Num));
}

void TaskItem::Refresh() const
{
    const auto& task = Task();
    const bool canClaim = task.IsOnRewarding();
    ShowAmount();
    for (const auto& object : _RewardOnObjs)
        object->SetActive(canClaim);
    _ClaimBtn->SetActive(canClaim);
    // Three states exclude each other here: ready to collect shows the button, not ready and
    // unfinished shows this object, and finished shows the mask.
    _GoingObj->SetActive(!canClaim && !task.IsFinish);
    _FinishMaskObj->SetActive(task.IsFinish);
    LocalizationUtil::SetLabel(TextKey(), *_TaskDisLabel, task.TargetText());
    _SliderLabel->SetText(fmt::format("{}/{}", task.DoneText(), task.TargetText()));
    _Slider->SetValue(static_cast<float>(task.Share()));
    _SliderFill->SetSprite(task.IsReached() ? "bar-green" : "bar-yellow");
}

} // namespace game
