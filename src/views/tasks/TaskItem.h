// A row in a list of tasks: what is to be done, how far it has come, and the reward, which a tap collects. Each kind of
// task says where its own lie.
#pragma once

#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"
#include "game/tasks/TaskSaveModel.h"
#include "ui/ItemBase.h"

namespace game
{

struct RewardModel;

class TaskItem : public ItemBase
{
public:
    using Parent = TaskItem;

protected:
    std::string _Id;
    engine::Ref<engine::Sprite> _RewardSpr, _SliderFill;
    engine::Ref<engine::Label> _RewardNumLabel, _TaskDisLabel, _SliderLabel;
    engine::Ref<engine::ProgressBar> _Slider;
    engine::Ref<engine::Node> _RewardInfoBtn, _ClaimBtn, _ItemBtn; // the whole row collects, too
    std::vector<engine::Ref<engine::Node>> _RewardOnObjs;          // while it can be collected
    engine::Ref<engine::Node> _GoingObj, _FinishMaskObj;
    FIELDS_AFTER(ItemBase, _Id, _RewardSpr, _SliderFill, _RewardNumLabel, _TaskDisLabel, _SliderLabel, _Slider,
                 _RewardInfoBtn, _ClaimBtn, _ItemBtn, _RewardOnObjs, _GoingObj, _FinishMaskObj)

    void OnItemInit() override;

private:
    virtual const TaskSaveModel& Task() const = 0;
    virtual const RewardModel& Reward() const = 0;
    virtual std::string TextKey() const = 0;
    virtual void Finish() const = 0;

    void ShowAmount() const; // of the reward; it may be worth a time of income
    void Refresh() const;
};

} // namespace game
