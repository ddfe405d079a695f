// What every floor of the building has: the button that buys levels and goes on buying while it is held, the way to the
// next milestone, the director, and the ways to what there is to know about the floor. The kinds of floor say what
// their levels are and do.
#pragma once

#include <optional>

#include "engine/core/Routine.h"
#include "engine/motion/Particles.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "game/economy/LevelUpModel.h"
#include "scene/DirectorSkeletonAnim.h"
#include "ui/ItemBase.h"
#include "ui/ThemedBusiness.h"
#include "views/common/LevelStarItem.h"

namespace game
{

class BuildingItem : public ItemBase
{
public:
    BusinessType Type() const { return businessType; }

    void Bind(engine::Fields& fields) override;
    void HandleMessage(const MessageBody& message) override;

protected:
    explicit BuildingItem(BusinessType type = {}) : businessType(type) {}

    std::vector<MessageName> AddMessage() override;
    void OnItemInit() override;
    void OnItemUpdate() override;

    // Before anything is shown.
    virtual void InitItem() = 0;

    virtual int Level() const = 0;
    virtual std::optional<LevelUpModel> NextStep() const = 0; // of the size that the player has chosen; none at the top
    virtual std::optional<MilestoneModel> NextMilestone() const = 0;
    virtual void LevelUp(const LevelUpModel& step) = 0;

    void UpdateData(); // what the next level-up is and costs
    void UpdateMilestoneSlider();
    void UpdateDirector();
    virtual void UpdateSpeedUpPartic();

    bool HasDirector() const;
    engine::Node& LevelUpButton() const { return *_LevelUpBtn; }

    BusinessType businessType;

private:
    void UpdateEnoughLabel();
    void UpdateDirectorStars();
    void ClickLevelUpBtn();
    void OnLevelUpPress(bool down);
    void OnDirectorClick() const;
    void OnInfoClick() const;
    void OnWindowClose();

    engine::Routine MoveSlider(float target) const;
    engine::Routine FillSlider(float target, int steps) const;
    engine::Routine ShowNewDirector() const;

    engine::Ref<engine::ProgressBar> _DecorateSlider;
    engine::Ref<engine::Particles> _LevelUpParticle;
    engine::Ref<engine::Node> _SpeedUpParti, _UnlockNewCharacter;
    engine::Ref<engine::Label> _BiCostLabel, _PlusBiLevelLabel, _CurBiLevelLabel;
    engine::Ref<engine::Node> _EmployIcon, _BrushIcon;
    engine::Ref<LevelStarItem> _DirLevelStars;
    engine::Ref<DirectorSkeletonAnim> _DirectorSkeletonAnim;
    engine::Ref<engine::Node> _BiLevelUpAnimObj; // over the button, while the player can pay
    engine::Ref<engine::Node> _LevelUpBtn, _MaxLevelObj, _DirectorBtn, _BiInfoBtn;

    std::optional<LevelUpModel> levelUpModel; // on the button
    std::optional<bool> shownEnough;
    bool pressed = false; // the button is held, and still buys
    float repeatInterval = 0;
    float nextRepeat = 0;
    float lastCashRefresh = 0;
    engine::RoutineId sliderRoutine;
};

} // namespace game
