/*
 * Fills the widgets that describe one place from a PlaceInfo snapshot. Show writes level, value
 * and pace, then hands the milestone part and the director part to two helpers. Level, value and
 * milestone come from the snapshot, while the director's level and effect are read from the
 * managers at the time of the call. Bind has to connect the widgets first, since they are
 * dereferenced without a check.
 */
#include "views/building/PlaceInfoItem.h"

#include "engine/core/Templates.h"
#include "game/directors/CardManager.h"
#include "game/state/SingletonManager.h"
#include "ui/LocalizationUtil.h"
#include "ui/LocalizeKeyConst.h"
#include "ui/ThemeUtil.h"
#include "views/building/PaceText.h"

namespace game
{

namespace
{

const engine::ComponentType<PlaceInfoItem> placeInfoItem("PlaceInfoItem");

} // namespace

void PlaceInfoItem::Bind(engine::Fields& fields)
{
    fields("_LevelLabel", _LevelLabel)("_Value", _Value)("_Pace", _Pace);
    fields("_DecorateConditionLabel", _DecorateConditionLabel)("_DecaroteLevelLabel", _DecaroteLevelLabel);
    fields("_DecorateSlider", _DecorateSlider)("_BrushIcon", _BrushIcon);
    fields("_Director", _Director)("_NoDirector", _NoDirector)("_DirectorIcon", _DirectorIcon);
    fields("_DirectorNameLabel", _DirectorNameLabel)("_DirLevelStars", _DirLevelStars)("_DirectorBuff", _DirectorBuff);
}

void PlaceInfoItem::Show(const PlaceInfo& info) const
{
    _LevelLabel->SetText(fmt::format("Lv.{}", info.Level));
    _Value.Show(info.Value, info.NextValue);
    // Pace is compared with the milestone's MaxLevel, not with the next level as the value above
    // is.
    _Pace.Show(PaceText(info.Floor, info.Level), info.Milestone ? PaceText(info.Floor, info.Milestone->MaxLevel) : "");
    ShowMilestone(info);
    ShowDirector(info.Floor);
}

void PlaceInfoItem::ShowMilestone(const PlaceInfo& info) const
{
    const auto& milestone = info.Milestone;
    _BrushIcon->SetActive(milestone && milestone->CanDecorate);
    if (!milestone)
    {
        LocalizationUtil::SetLocalize(*_DecorateConditionLabel, LocalizeKeyConst::DECORATE_MAX);
        _DecorateSlider->SetValue(1);
        return _DecaroteLevelLabel->SetText("");
    }
    // Level 30 between 25 and 50 gives done 5 and way 25: the bar stands at 0.2 and the label
    // reads 5/25.
    const int done = info.Level - milestone->MinLevel;
    const int way = milestone->MaxLevel - milestone->MinLevel;
    LocalizationUtil::SetLabel(*_DecorateConditionLabel, std::to_string(milestone->MaxLevel));
    _DecorateSlider->SetValue(static_cast<float>(done) / static_cast<float>(way));
    _DecaroteLevelLabel->SetText(fmt::format("{}/{}", done, way));
}

void PlaceInfoItem::ShowDirector(const ThemedBusiness& place) const
{
    const auto& directors = SingletonManager::Instance().CardManager().DirectorController(place.Theme);
    const int level = directors.GetCollectionSaveModel(place.Type).Level;
    _Director->SetActive(level > 0);
    _NoDirector->SetActive(level == 0);
    // Level 0 means there is no director, so the details below are left as they were.
    if (level == 0)
        return;
    ThemeUtil::SetDirectorSprite(*_DirectorIcon, place);
    LocalizationUtil::SetDirectorNameLabel(*_DirectorNameLabel, place);
    _DirLevelStars->InitStars(level);
    // The effect of level + 1 is asked for only below the top level.
    _DirectorBuff.Show(directors.GetDisplayEffectInfo(place.Type),
                       directors.LevelReachMax(place.Type) ? ""
                                                           : directors.GetDisplayEffectInfo(place.Type, level + 1));
}

} // namespace game
