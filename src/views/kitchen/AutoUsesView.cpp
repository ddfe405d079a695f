// Sells the work of a helper in the kitchen, for diamonds or for a video. He begins when the player has left the window
// and has seen what he does.
#include "engine/core/Templates.h"
#include "game/boosts/CutSceneViewData.h"
#include "game/money/CurrencyManager.h"
#include "guide/GuideEventListener.h"
#include "services/advertisements/VideoUtil.h"
#include "services/statistics/EventLogger.h"
#include "ui/look/ColorUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/ToastUtil.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/common/FreeTimes.h"
#include "views/kitchen/HelperUses.h"

namespace game
{

namespace
{

// All in which the two helpers differ, so that one window class can serve both.
struct Helper
{
    Feature feature;
    FreeTimesType freeTimes;
    ShowAdPlace adPlace;
    CutSceneType cutScene;
    GuideTrigger trigger;
    std::string_view page, events; // in the statistics
    PageFrom origin;
};

// OnShowWindow looks up its row by feature and uses it at once, so each feature that this window
// is set to needs a row here.
constexpr Helper helpers[] = {
    {Feature::AutoMerge, FreeTimesType::AutoMerge, ShowAdPlace::AutoMerge, CutSceneType::AutoMerge,
     GuideTrigger::EnterAutoMergeView, "auto_merge_view", "automerge", PageFrom::automerge},
    {Feature::AutoBuy, FreeTimesType::AutoBuy, ShowAdPlace::AutoBuy, CutSceneType::AutoBuy,
     GuideTrigger::EnterAutoBuyView, "auto_buy_view", "autobuy", PageFrom::autobuy},
};

class AutoUsesView final : public WindowBase
{
    Feature _Feature{};
    engine::Ref<engine::ProgressBar> _TimesSlider;
    engine::Ref<engine::Label> _TimesLabel, _DisLabel, _DiaCostLabel;
    engine::Ref<engine::Sprite> _DiamondBtn, _FreeBtn, _FreeIcon;
    std::vector<engine::Ref<engine::Label>> _OnceLabels; // what each button brings
    engine::Ref<engine::Label> _FreeLabel, _FreeNumLabel;
    FIELDS(_Feature, _TimesSlider, _TimesLabel, _DisLabel, _DiaCostLabel, _DiamondBtn, _FreeBtn, _FreeIcon, _OnceLabels,
           _FreeLabel, _FreeNumLabel)

    const Helper* helper = nullptr;
    // Counts packs from diamonds and from videos alike; OnClickClose shows the cut scene only when
    // it is above zero.
    int addedTimes = 0; // while the window is open

    AutoUses& Uses() const { return HelperUses(_Feature); }

    void OnShowWindow() override
    {
        // Has to come first: RefreshTimes below goes on to RefreshFreeTimes, which reads the
        // helper.
        helper = std::ranges::find(helpers, _Feature, &Helper::feature);
        LocalizationUtil::SetLabel(*_DisLabel, std::to_string(Uses().Config().OnceAddNum));
        RefreshTimes();
        RefreshDiamondCost();

        using enum MessageName;
        // The click handlers redraw nothing themselves; the numbers and buttons follow these
        // messages. Either helper's message refreshes the window, whichever one it sells.
        On({AutoMergeTimesChange, AutoBuyFoodTimesChange}, [this] { RefreshTimes(); });
        On(DiamondChange, [this] { RefreshDiamondCost(); });
        On({FreeFrequencyChange, FreeFrequencyTimeChange}, [this] { RefreshFreeTimes(); });
        OnPaidClick(_DiamondBtn, [this] { OnClickDiamond(); });
        OnClick(_FreeBtn, [this] { OnClickFree(); });

        GuideEventListener::Instance().SendTrigger(helper->trigger);
        EventLogger::Instance().LogOpenPageEvent(helper->page);
        LogAction("show");
    }

    // Each action is logged twice: for "automerge" under "automerge_main_data" and
    // "automerge_scene_data".
    void LogAction(std::string_view action) const
    {
        EventLogger::Instance().LogMainEvent(fmt::format("{}_main_data", helper->events), action);
        EventLogger::Instance().LogSceneEvent(fmt::format("{}_scene_data", helper->events), action);
    }

    void RefreshTimes() const
    {
        ShowUses(_Feature, *_TimesSlider, *_TimesLabel);
        for (const auto& label : _OnceLabels)
            label->SetText(fmt::format("+{}", Uses().PackSize()));
        // Grey is only a look: the button still takes clicks, and OnClickDiamond then tells that
        // enough is left.
        _DiamondBtn->SetSprite(Uses().HasRoom() ? "button-blue" : "button-grey");
        // The free button's colour hangs on the same room, so it has to be refreshed along with
        // the times.
        RefreshFreeTimes();
    }

    void RefreshDiamondCost() const
    {
        const int price = Uses().Config().CostNum;
        _DiaCostLabel->SetText(fmt::format("x{}", price));
        ColorUtil::UpdateEnoughColor(*_DiaCostLabel, Managers().CurrencyManager().DiamondEnough(price));
    }

    void RefreshFreeTimes() const
    {
        const int left = FreeTimesManager::Instance().TodayFreeFrequency(helper->freeTimes);
        // The colour tells of room only. With room but no free times left it stays yellow, and
        // OnClickFree answers with a toast.
        _FreeBtn->SetSprite(Uses().HasRoom() ? "button-yellow" : "button-grey");
        LocalizationUtil::SetLabel(*_FreeNumLabel, std::to_string(left));
        ShowFreeTimes(helper->freeTimes, *_FreeIcon, *_FreeLabel);
    }

    void OnClickDiamond()
    {
        LogAction("click_diamond");
        // Room is checked before paying, so that a full helper costs no diamonds and doesn't lead
        // to the shop.
        if (!Uses().HasRoom())
            return ToastUtil::ShowToastView(ToastConst::ENOUGH_LEFT);
        // Read before the purchase changes the uses, so that the sum holds the pack that was on
        // offer at the click.
        const int pack = Uses().PackSize();
        // A purchase that fails leads to the diamond shop, and nothing is added to the sum.
        if (!Uses().BuyTimes())
            return ShopViewUtil::ShowShopView(ShopViewItemType::Diamond, helper->origin);
        addedTimes += pack;
    }

    void OnClickFree()
    {
        LogAction("click_ad");
        // Both checks come before the video, so that nobody watches one for nothing.
        if (!FreeTimesManager::Instance().HasFreeTimes(helper->freeTimes))
            return ToastUtil::ShowToastView(ToastConst::REACH_MAX_FREE_TIMES);
        if (!Uses().HasRoom())
            return ToastUtil::ShowToastView(ToastConst::ENOUGH_LEFT);
        // The reward comes later, when the window may be gone. So the uses are captured apart from
        // the view, and the view only as a reference that is tested.
        VideoUtil::PlayVideo(helper->adPlace,
                             [&uses = Uses(), self = engine::Ref(*this)]
                             {
                                 const int pack = uses.PackSize();
                                 // Stands outside the test of the view: the player gets the uses
                                 // even after closing the window. Only the sum for the cut scene
                                 // needs the view.
                                 uses.AddFreeTimes();
                                 if (self)
                                     self->addedTimes += pack;
                             });
    }

    // After two packs of 10 the cut scene is given the label's text with 20 filled in, in place of
    // the single pack's number. Without any gain the window just closes.
    void OnClickClose() override
    {
        Close();
        if (addedTimes > 0)
            WindowControlUtil::ShowWindow(
                WindowID::CutSceneView,
                CutSceneViewData{helper->cutScene,
                                 LocalizationUtil::GetLocalValueOf(*_DisLabel, std::to_string(addedTimes))});
    }
};
COMPONENT(AutoUsesView)

} // namespace

} // namespace game
