// How far the map in play has come: a grade for what it earns, one for the boosts that run, and one for all places,
// with a row for each. A tap on anything leads to where it is raised.
#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "engine/widgets/ProgressBar.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "game/building/BusinessDataManager.h"
#include "game/kitchen/KitchenViewUtil.h"
#include "game/rating/RatingSystemController.h"
#include "game/SingletonManager.h"
#include "guide/GuideEventListener.h"
#include "services/statistics/EventLogger.h"
#include "ui/ItemBase.h"
#include "ui/look/ButtonUtil.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/LocalizeKeyConst.h"
#include "ui/windows/CollectionViewUtil.h"
#include "ui/windows/ToastUtil.h"
#include "ui/windows/WindowBase.h"
#include "views/common/GradeBadge.h"
#include "views/common/PageUtil.h"

namespace game
{

namespace
{

// The hall and the elevator have titles of their own; any other place goes by the name of its
// food.
std::string NameOf(BusinessType place)
{
    return BusinessTypeUtil::IsHall(place)       ? LocalizationUtil::GetLocalValue("HallInfoView/Title")
           : BusinessTypeUtil::IsElevator(place) ? LocalizationUtil::GetLocalValue("ElevatorInfoView/Title")
                                                 : LocalizationUtil::GetFoodName(place);
}

// The kitchen, or the level or the staff of a place.
class RatingItem final : public ItemBase
{
    // Lead switches on the one icon that suits the row and never switches one off, so a row is
    // meant to be filled once. CreateRows makes a new one for each entry.
    engine::Ref<engine::Sprite> _KitchenIcon, _BiIcon, _DirectorIcon;
    engine::Ref<engine::Label> _DisLabel, _SliderLabel;
    engine::Ref<engine::ProgressBar> _RatingSlider;
    engine::Ref<engine::Sprite> _SliderFill;
    engine::Ref<GradeBadge> _RatingLabel;
    FIELDS(_KitchenIcon, _BiIcon, _DirectorIcon, _DisLabel, _SliderLabel, _RatingSlider, _SliderFill, _RatingLabel)

public:
    void ShowKitchen() const
    {
        ShowScore(RatingSystemController::GetKitchenScore());
        LocalizationUtil::SetLocalize(*_DisLabel, LocalizeKeyConst::RATING_FOOD_DIS);
        Lead(*_KitchenIcon, KitchenViewUtil::ShowKitchen);
    }

    void ShowPlace(const RatingModel& model) const
    {
        ShowScore(model.Score);
        const auto place = model.BusinessType;
        // The key of the text is the common prefix followed by the number of the rating type, so
        // each type needs its own entry in the texts; the name of the place is filled into it.
        const auto what = fmt::format("{}{}", LocalizeKeyConst::RATING_DIS, static_cast<int>(model.RatingType));
        LocalizationUtil::SetLabel(what, *_DisLabel, NameOf(place));
        // The setter hands back the sprite that it has filled, which Lead then makes visible.
        if (model.RatingType == RatingType::BiLevel)
            Lead(ThemeUtil::SetBIIcon(*_BiIcon, place), [place] { ShowFloor(place); });
        else
            Lead(ThemeUtil::SetDirectorSprite(*_DirectorIcon, place),
                 [] { CollectionViewUtil::ShowCollectionView(PageFrom::rating); });
    }

private:
    // Takes the score in percent: 87.5 fills the bar to 0.875 and reads "87.5%". The colour
    // follows the grade and not the score, so the bounds of the grades stay in
    // RatingSystemController alone.
    void ShowScore(float score) const
    {
        const auto grade = RatingSystemController::RatingBi(score);
        _RatingSlider->SetValue(score / 100);
        _SliderFill->SetSprite(grade.starts_with('S') ? "bar-green" : "bar-yellow");
        _SliderLabel->SetText(fmt::format("{:.1f}%", score));
        _RatingLabel->Show(grade);
    }

    // The click goes on the whole row, not on the icon, so a tap anywhere in it leads on.
    void Lead(const engine::Sprite& icon, std::function<void()> lead) const
    {
        icon.Host().SetActive(true);
        OnClick(Host(), std::move(lead));
    }

    static void ShowFloor(BusinessType place)
    {
        PageUtil::ShowBuilding();
        // The hall and the elevator are below the first business. What isn't built yet begins with the next floor.
        const auto next = static_cast<BusinessType>(Managers().BiDataManager().MaxUnlockBiId() + 1);
        // With 4 as the highest unlocked id, next is 5: place 7 leads to 5, place 3 to itself, and
        // the hall to Bi_1. The clamp needs next to be no lower than Bi_1.
        MessageManager::Instance().SendMessage(MessageName::UpdateBusinessPosToCenter,
                                               std::clamp(place, BusinessType::Bi_1, next));
    }
};
COMPONENT(RatingItem)

// One of the boosts: whether it runs, and the way to start it.
class ExtraBonusItem final : public ItemBase
{
    // Filled through FIELDS like the nodes, so one class serves every boost and the template says
    // which one it is.
    Feature _Feature{};
    engine::Ref<engine::Node> _Icon, _Active, _Inactive;
    FIELDS(_Feature, _Icon, _Active, _Inactive)

    void OnItemInit() override
    {
        OnClick(Host(),
                [this]
                {
                    // Asked at each tap and not once at the start, so a feature that becomes
                    // offered while the window is open works at once.
                    if (!Features::Instance().IsOffered(_Feature))
                        return ToastUtil::ShowToastView(ToastConst::FUNCTION_UNOPEN);
                    Features::Instance().Show(_Feature, PageFrom::rating);
                });
    }

public:
    // Draws the state only when RatingSystemView asks for it; the item listens to no messages
    // itself.
    void Refresh() const
    {
        const bool isRunning = RatingSystemController::IsRunning(_Feature);
        ButtonUtil::SetSpriteState(*_Icon, isRunning);
        _Active->SetActive(isRunning);
        _Inactive->SetActive(!isRunning);
    }
};
COMPONENT(ExtraBonusItem)

class RatingSystemView final : public WindowBase
{
    engine::Ref<engine::Label> _MapName, _PerProfitLabel;
    engine::Ref<GradeBadge> _OverallRatingLabel, _ExtraBonusLabel, _DetailRatingLabel;
    engine::Ref<engine::Node> _ExtraBonus, _DeGrid;
    FIELDS(_MapName, _PerProfitLabel, _OverallRatingLabel, _ExtraBonusLabel, _DetailRatingLabel, _ExtraBonus, _DeGrid)

    void OnShowWindow() override
    {
        LocalizationUtil::SetLocalize(*_MapName, "MapItem/" + ThemeUtil::ThemeId());
        // The overall grade, the detail grade and the rows are worked out once, on opening. The
        // messages below renew only the profit and the boosts, so a level gained meanwhile shows
        // in the rows at the next opening.
        _OverallRatingLabel->Show(RatingSystemController::RatingPerProfit());
        _DetailRatingLabel->Show(RatingSystemController::RatingTotalDetail());
        CreateRows();
        RefreshProfitPerSecond();
        RefreshExtraBonus();

        using enum MessageName;
        // The profit hangs on businesses, effects and customers, the boosts on their own switches,
        // so each group of messages redraws just its part.
        On({UnlockNewBusiness, LevelUpBusiness, EffectsChange, BiCustomerStateChange},
           [this] { RefreshProfitPerSecond(); });
        On({AutoMergeStateChange, AutoBuyFoodStateChange, ShopIncomePropBuffStateChange, SpeedUpStateChange},
           [this] { RefreshExtraBonus(); });
        GuideEventListener::Instance().SendTrigger(GuideTrigger::EnterRatingSystemView);
        EventLogger::Instance().LogOpenPageEvent("rating_system_view");
    }

    // The kitchen first, then the best.
    void CreateRows() const
    {
        // Makes one more row under the grid at each call. The return type is spelled out because a
        // lambda would otherwise return the item by value.
        const auto add = [this]() -> RatingItem&
        { return *ResourceUtil::MakeItem(ResourceName::RatingItem, *_DeGrid).Get<RatingItem>(); };
        add().ShowKitchen();
        auto models = RatingSystemController::GetBiRatingModels();
        // The order comes from RatingModel's own operator<, which has to put the better model
        // first; changing it there changes the rows here.
        std::ranges::sort(models, std::less<>());
        for (const auto& model : models)
            add().ShowPlace(model);
    }

    void RefreshProfitPerSecond() const
    {
        auto& managers = Managers();
        // The customers are handed in because the profit of the moment depends on them too, which
        // is why BiCustomerStateChange redraws it.
        const auto cash = managers.BiDataManager().GetOngoingTotalProfitPerSec(managers.CustomerManager());
        LocalizationUtil::SetLabel(*_PerProfitLabel, cash.ToString());
    }

    void RefreshExtraBonus() const
    {
        _ExtraBonusLabel->Show(RatingSystemController::RatingExtraBonus());
        // The items are looked up under their parent, so a boost added to the template is
        // refreshed without a change here.
        for (const auto* boost : _ExtraBonus->AllInChildren<ExtraBonusItem>())
            boost->Refresh();
    }
};
COMPONENT(RatingSystemView)

} // namespace

} // namespace game
