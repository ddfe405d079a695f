// One of the event's cash goals: how far it has come, and its prize, which a tap on the row collects.
#include "engine/core/Templates.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"
#include "game/events/EventTaskManager.h"
#include "ui/Item.h"
#include "ui/LocalizationUtil.h"
#include "ui/MessageManager.h"
#include "ui/ThemeUtil.h"

namespace game
{

namespace
{

class EventTaskItem final : public Item
{
    std::string _Id;
    engine::Ref<engine::Sprite> _RewardSpr;
    engine::Ref<engine::Node> _RewardOnObj, _RewardInfoBtn, _Rays, _ClaimBtn, _CannotClaimObj, _FinishMaskObj;
    engine::Ref<engine::Label> _RewardNumLabel, _TaskDisLabel, _SliderLabel;
    engine::Ref<engine::ProgressBar> _Slider;
    FIELDS(_Id, _RewardSpr, _RewardOnObj, _RewardInfoBtn, _Rays, _ClaimBtn, _CannotClaimObj, _FinishMaskObj,
           _RewardNumLabel, _TaskDisLabel, _SliderLabel, _Slider)

    void OnItemInit() override
    {
        const auto& reward = EventTaskManager::Instance().RewardOf(_Id);
        ThemeUtil::SetRewardIconSprite(*_RewardSpr, reward);
        _RewardNumLabel->SetText(fmt::format("x{:g}", reward.Num));
        Refresh();
        On(MessageName::EventTaskStatusChange, [this] { Refresh(); });
        OnClick(_ClaimBtn, [this] { EventTaskManager::Instance().FinishTask(_Id); });
        OnClick(_RewardInfoBtn,
                [this, &reward]
                {
                    MessageManager::Instance().SendMessage(MessageName::TaskRewardToast,
                                                           _RewardSpr->Host().WorldPosition(), reward.Type, reward.Id);
                });
    }

    void Refresh() const
    {
        const auto& task = EventTaskManager::Instance().Task(_Id);
        const bool canClaim = task.IsOnRewarding();
        for (const auto& object : {_RewardOnObj, _Rays, _ClaimBtn})
            object->SetActive(canClaim);
        _CannotClaimObj->SetActive(!canClaim && !task.IsFinish);
        _FinishMaskObj->SetActive(task.IsFinish);
        LocalizationUtil::SetLabel("task_info_total_cash", *_TaskDisLabel, task.TargetNumber.ToString());
        _SliderLabel->SetText(fmt::format("{}/{}", task.DoNumber.ToString(), task.TargetNumber.ToString()));
        _Slider->SetValue(static_cast<float>(task.DoNumber / task.TargetNumber));
    }
};
COMPONENT(EventTaskItem)

} // namespace

} // namespace game
