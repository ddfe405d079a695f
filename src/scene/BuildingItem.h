// What every floor of the building has: the button that buys levels and goes on buying while it is held, the way to the
// next milestone, the director, and the ways to what there is to know about the floor.
#pragma once

#include <optional>

#include "engine/core/Routine.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Particles.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/ProgressBar.h"
#include "game/building/Place.h"
#include "scene/BusinessWeakGuideItem.h"
#include "scene/DirectorSkeletonAnim.h"
#include "ui/ItemBase.h"
#include "ui/look/LevelStarItem.h"

namespace game
{

class BuildingItem : public ItemBase
{
public:
    using Parent = BuildingItem;

    BusinessType Type() const { return businessType; }

protected:
    explicit BuildingItem(BusinessType type = {}) : businessType(type) {}

    void OnItemInit() override; // the kinds of floor show themselves before
    void OnItemUpdate() override;

    void Refresh();    // after a level-up
    void UpdateData(); // what the next level-up is and costs
    virtual void UpdateSpeedUpParticle();

    game::Place& Place() const;
    engine::Node& LevelUpButton() const { return *_LevelUpBtn; }
    virtual engine::Ref<engine::Node> UnlockButton() const { return {}; }

    BusinessType businessType;

private:
    void UpdateEnoughLabel();
    void OnCashChange();
    void UpdateDirector();
    bool HasDirector() const;
    void ClickLevelUpBtn();
    void OnLevelUpPress(bool down);
    bool IsCovered() const; // the button
    void OnDirectorClick() const;
    void OnInfoClick() const;
    void PointOutNewDirector();

    engine::Routine MoveSlider(float target) const;
    engine::Routine FillSlider(float target, int steps) const;
    engine::Routine ShowNewDirector() const;

    engine::Ref<engine::ProgressBar> _DecorateSlider;
    engine::Ref<engine::Particles> _LevelUpParticle;
    engine::Ref<engine::ClipPlayer> _LevelUpAnim;
    engine::Ref<engine::Label> _GainedLevelLabel;
    engine::Ref<engine::Node> _SpeedUpParticle, _UnlockNewCharacter;
    engine::Ref<engine::Label> _BiCostLabel, _PlusBiLevelLabel, _CurBiLevelLabel;
    engine::Ref<engine::Node> _EmployIcon, _BrushIcon;
    engine::Ref<LevelStarItem> _DirLevelStars;
    engine::Ref<DirectorSkeletonAnim> _DirectorSkeletonAnim;
    engine::Ref<engine::Node> _BiLevelUpAnimObj; // over the button, while the player can pay
    engine::Ref<engine::Node> _LevelUpBtn, _MaxLevelObj, _DirectorBtn, _BiInfoBtn;
    engine::Ref<BusinessWeakGuideItem> _WeakGuide;

protected:
    FIELDS_AFTER(ItemBase, _DecorateSlider, _LevelUpParticle, _LevelUpAnim, _GainedLevelLabel, _SpeedUpParticle,
                 _UnlockNewCharacter, _BiCostLabel, _PlusBiLevelLabel, _CurBiLevelLabel, _EmployIcon, _BrushIcon,
                 _DirLevelStars, _DirectorSkeletonAnim, _BiLevelUpAnimObj, _LevelUpBtn, _MaxLevelObj, _DirectorBtn,
                 _BiInfoBtn, _WeakGuide)

private:
    std::optional<LevelUpModel> levelUpModel; // on the button
    std::optional<bool> shownEnough;
    bool pressed = false; // the button is held, and still buys
    float repeatInterval = 0;
    double nextRepeat = 0;
    double lastCashRefresh = 0;
    bool cashIsNew = false; // since then
    engine::RoutineId sliderRoutine;
};

} // namespace game
