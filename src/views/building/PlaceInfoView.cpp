// The windows behind the info buttons of the floors: level and worth of a business, the hall or the elevator, the way
// to its next milestone, and what its director does for it. They are opened with the place, and show how things stand
// then.
#include "engine/core/Templates.h"
#include "engine/widgets/ProgressBar.h"
#include "engine/widgets/Sprite.h"
#include "game/building/Place.h"
#include "game/collections/CardManager.h"
#include "game/SingletonManager.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/look/LevelStarItem.h"
#include "ui/look/ThemeUtil.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/LocalizeKeyConst.h"
#include "ui/windows/WindowBase.h"
#include "views/building/PaceText.h"
#include "views/common/ValueChange.h"

namespace game
{

namespace
{

// The inside of the three windows.
class PlaceInfoItem final : public engine::Component
{
    engine::Ref<engine::Label> _LevelLabel;
    ValueChange _Value, _Pace;
    engine::Ref<engine::Label> _DecorateConditionLabel, _DecorateLevelLabel;
    engine::Ref<engine::ProgressBar> _DecorateSlider;
    engine::Ref<engine::Node> _BrushIcon; // the milestone brings a new decoration
    engine::Ref<engine::Node> _Director, _NoDirector;
    engine::Ref<engine::Sprite> _DirectorIcon;
    engine::Ref<engine::Label> _DirectorNameLabel;
    engine::Ref<LevelStarItem> _DirLevelStars;
    ValueChange _DirectorBuff;
    FIELDS(_LevelLabel, _Value, _Pace, _DecorateConditionLabel, _DecorateLevelLabel, _DecorateSlider, _BrushIcon,
           _Director, _NoDirector, _DirectorIcon, _DirectorNameLabel, _DirLevelStars, _DirectorBuff)

public:
    // Level and milestone are read once and passed to the helper, so the label, the bar and the
    // numbers agree.
    void Show(const Place& place) const
    {
        const int level = place.Level();
        const auto milestone = place.NextMilestone();
        _LevelLabel->SetText(fmt::format("Lv.{}", level));
        // The text for level + 1 is made only below the highest level; at the top the next value
        // is an empty string.
        _Value.Show(WorthText(place, level), place.ReachHighestLevel() ? "" : WorthText(place, level + 1));
        // The second pace is the one at the milestone's MaxLevel, so with a milestone at 50 a
        // place on level 30 shows its pace at 30 and at 50.
        _Pace.Show(PaceText(place, level), milestone ? PaceText(place, milestone->MaxLevel) : "");
        ShowMilestone(level, milestone);
        ShowDirector(place.Type());
    }

private:
    void ShowMilestone(int level, const std::optional<MilestoneModel>& milestone) const
    {
        _BrushIcon->SetActive(milestone && milestone->CanDecorate);
        // Without a milestone the bar is full; otherwise Share turns the level into the bar's
        // value.
        _DecorateSlider->SetValue(milestone ? milestone->Share(level) : 1);
        // The milestone is dereferenced after this block, so the return has to stay.
        if (!milestone)
        {
            LocalizationUtil::SetLocalize(*_DecorateConditionLabel, LocalizeKeyConst::DECORATE_MAX);
            return _DecorateLevelLabel->SetText("");
        }
        LocalizationUtil::SetLabel(*_DecorateConditionLabel, std::to_string(milestone->MaxLevel));
        // Counts from the start of the milestone: level 30 between 25 and 50 reads 5/25.
        _DecorateLevelLabel->SetText(
            fmt::format("{}/{}", level - milestone->MinLevel, milestone->MaxLevel - milestone->MinLevel));
    }

    // Show passes a bare BusinessType, which converts to the ThemedBusiness whose theme picks the
    // director controller.
    void ShowDirector(const ThemedBusiness& place) const
    {
        const auto& directors = Managers().CardManager().DirectorController(place.Theme);
        const int level = directors.GetCollectionSaveModel(place.Type).Level;
        _Director->SetActive(level > 0);
        _NoDirector->SetActive(level == 0);
        // With level 0 the _NoDirector node is on, and the widgets of the director keep their old
        // content.
        if (level == 0)
            return;
        ThemeUtil::SetDirectorSprite(*_DirectorIcon, place);
        LocalizationUtil::SetDirectorNameLabel(*_DirectorNameLabel, place);
        _DirLevelStars->InitStars(level);
        // Shows the effect now and, below the top level, the one at level + 1.
        _DirectorBuff.Show(directors.GetDisplayEffectInfo(place.Type),
                           directors.LevelReachMax(place.Type) ? ""
                                                               : directors.GetDisplayEffectInfo(place.Type, level + 1));
    }
};
COMPONENT(PlaceInfoItem)

class PlaceInfoView final : public WindowBase
{
    engine::Ref<PlaceInfoItem> _Info;
    engine::Ref<engine::Label> _TitleLabel;  // of a business
    engine::Ref<engine::Sprite> _BIFoodIcon; // likewise

    void Bind(engine::Fields& fields) override
    {
        Parent::Bind(fields);
        // _Info is required. The other two may be absent from a template, which is why
        // OnShowWindow tests them before use.
        fields("_Info", _Info).Optional("_TitleLabel", _TitleLabel).Optional("_BIFoodIcon", _BIFoodIcon);
    }

    void OnShowWindow() override
    {
        // The window has to be opened with a BusinessType as its data.
        const auto place = DataAs<BusinessType>();
        _Info->Show(Managers().Place(place));
        if (_TitleLabel)
            LocalizationUtil::SetFoodNameLabel(*_TitleLabel, place);
        if (_BIFoodIcon)
            ThemeUtil::SetFoodSprite(*_BIFoodIcon, place);
        EventLogger::Instance().LogOpenPageEvent(place == BusinessType::Hall       ? "lobby_info_view"
                                                 : place == BusinessType::Elevator ? "elevator_info_view"
                                                                                   : "business_info_view");
        // Types that IsBuildingType accepts are reported without details; for the others the
        // type's number and the current level go along, so renumbering BusinessType would change
        // what is reported.
        if (BusinessTypeUtil::IsBuildingType(place))
            BehaviourEventHelper::ShowHEInfoView();
        else
            BehaviourEventHelper::ShowBiInfoView(static_cast<int>(place), Managers().Place(place).Level());
    }
};
COMPONENT(PlaceInfoView)

} // namespace

} // namespace game
