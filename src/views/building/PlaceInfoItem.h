// What there is to know about a business, the hall or the elevator: its level, the way to the next milestone, and what
// its director does for it. It is the inside of the three info windows, which say what their places are like.
#pragma once

#include <optional>
#include <string>

#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"
#include "game/economy/LevelUpModel.h"
#include "ui/ThemedBusiness.h"
#include "views/common/LevelStarItem.h"
#include "views/common/ValueChange.h"

namespace game
{

struct PlaceInfo
{
    BusinessType Floor;
    int Level;
    std::optional<MilestoneModel> Milestone;
    std::string Value, NextValue; // of this level and the next; no next one at the top
};

class PlaceInfoItem final : public engine::Component
{
public:
    void Show(const PlaceInfo& info) const;

    void Bind(engine::Fields& fields) override;

private:
    void ShowMilestone(const PlaceInfo& info) const;
    void ShowDirector(const ThemedBusiness& place) const;

    engine::Ref<engine::Label> _LevelLabel;
    ValueChange _Value, _Pace;

    engine::Ref<engine::Label> _DecorateConditionLabel, _DecaroteLevelLabel;
    engine::Ref<engine::ProgressBar> _DecorateSlider;
    engine::Ref<engine::Node> _BrushIcon; // the milestone brings a new decoration

    engine::Ref<engine::Node> _Director, _NoDirector;
    engine::Ref<engine::Sprite> _DirectorIcon;
    engine::Ref<engine::Label> _DirectorNameLabel;
    engine::Ref<LevelStarItem> _DirLevelStars;
    ValueChange _DirectorBuff;
};

} // namespace game
