// Lets everything on the map go faster for a while: free after a video, some times a day, or for diamonds.
#include "config/TaskRecords.h"
#include "engine/core/Templates.h"
#include "engine/motion/ClipPlayer.h"
#include "foundation/time/TimeUtil.h"
#include "game/boosts/CutSceneViewData.h"
#include "game/boosts/SpeedUpManager.h"
#include "game/money/CurrencyManager.h"
#include "game/money/Pay.h"
#include "game/SingletonManager.h"
#include "guide/GuideManager.h"
#include "services/advertisements/VideoUtil.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/look/ColorUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/texts/LocalizeKeyConst.h"
#include "ui/windows/ShopViewUtil.h"
#include "ui/windows/ToastUtil.h"
#include "ui/windows/WindowBase.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"
#include "views/common/FreeTimes.h"
#include "views/common/SlidingBar.h"

namespace game
{

namespace
{

// Sells or gives portions of speed-up time and keeps the window in step with what is left. A video
// and diamonds both go through Grant, which adds the time and reports it; in the tutorial the
// window only sends a trigger. All three ways end in Celebrate, which sums up the seconds, and
// OnClickClose turns the sum into a single cut scene. The click handlers don't touch the labels
// themselves: these follow the messages to which OnShowWindow subscribes.
constexpr std::string_view gainKey = "Split/SpeedUpView/Gain";

SpeedUpManager& Turbo()
{
    return Managers().SpeedUpManager();
}

// Whole minutes, rounded down: 90 seconds give "1", and less than 60 give "0".
std::string Minutes(int seconds)
{
    return std::to_string(seconds / 60);
}

// Each action is logged twice, once as a main event and once as a scene event, so both must know
// its name.
void LogSpeedUpAction(std::string_view action)
{
    EventLogger::Instance().LogMainEvent("speedup_main_data", action);
    EventLogger::Instance().LogSceneEvent("speedup_scene_data", action);
}

// Also for a player who has closed the window during the video. Returns the seconds that it has brought.
int Grant(bool byVideo)
{
    // Asked before the time is added, since the size may change with the time that is left;
    // UpdateTime asks for it anew after each change for the same reason.
    const int portion = Turbo().PortionSize();
    Turbo().AddSpeedUpTime(byVideo);
    BehaviourEventHelper::GetSpeedUpReward(byVideo);
    // Counts one use for the daily task, whatever the size of the portion and the way it was paid.
    MessageManager::Instance().SendMessage(MessageName::PlayerDid, DailyTaskType::SpeedUpTimes, BigNumber(1));
    return portion;
}

class SpeedUpView final : public WindowBase
{
    engine::Ref<engine::Label> _DisLabel, _TimeLabel, _Factor, _FreeLabel, _FreeNumLabel, _CostLabel, _VideoGain,
        _DiamondGain, _GuideGain;
    engine::Ref<SlidingBar> _TimeSlider;
    engine::Ref<engine::ClipPlayer> _Motion;
    engine::Ref<engine::Sprite> _VideoBtn, _FreeIcon, _DiamondBtn;
    engine::Ref<engine::Node> _VideoGuideBtn; // stands in for the video's while that is a gift
    FIELDS(_DisLabel, _TimeLabel, _Factor, _FreeLabel, _FreeNumLabel, _CostLabel, _VideoGain, _DiamondGain, _TimeSlider,
           _GuideGain, _Motion, _VideoBtn, _FreeIcon, _VideoGuideBtn, _DiamondBtn)

    int addedSeconds = 0; // since the window was opened

    void OnShowWindow() override
    {
        // Factor, cost and description are set once; what can change while the window is open is
        // left to the update methods below.
        _Factor->SetText(fmt::format("x{}", Turbo().SpeedUpConfig().HallEnterRate));
        _CostLabel->SetText(fmt::format("x{}", Turbo().SpeedUpConfig().CostNum));
        LocalizationUtil::SetLabel(Managers().HasKitchen() ? LocalizeKeyConst::SPEED_UP_DIS
                                                           : LocalizeKeyConst::SPEED_UP_NO_KITCHEN_DIS,
                                   *_DisLabel, Minutes(Turbo().SpeedUpConfig().OnceAddTime));
        // The messages tell only of changes, so the first state is filled in by hand. UpdateTime
        // includes RefreshFreeState, which therefore needs no call of its own.
        UpdateTime();
        UpdateCostColor();
        UpdateVideoButtons();
        using enum MessageName;
        On(SpeedUpTimeChange, [this] { UpdateTime(); });
        On(DiamondChange, [this] { UpdateCostColor(); });
        On({FreeFrequencyChange, FreeFrequencyTimeChange}, [this] { RefreshFreeState(); });
        On(SpeedUpGuideEnd, [this] { UpdateVideoButtons(); });
        OnClick(_VideoBtn, [this] { OnClickVideo(); });
        // Both buttons share a handler, which asks at the tap whether the tutorial is running.
        OnClick(_VideoGuideBtn, [this] { OnClickVideo(); });
        OnPaidClick(_DiamondBtn, [this] { OnClickDiamond(); });
        EventLogger::Instance().LogOpenPageEvent("speed_up_view");
        LogSpeedUpAction("show");
        BehaviourEventHelper::ShowSpeedUpPage();
        GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickMainSpeedUpBtn);
    }

    void UpdateTime() const
    {
        const auto& config = Turbo().SpeedUpConfig();
        const int left = static_cast<int>(Turbo().CountDown());
        _TimeLabel->SetText(TimeUtil::GetTimeStrFromSeconds(left));
        // Divided as floats: 1800 seconds left of a maximum of 7200 put the bar at 0.25, where
        // whole numbers would give 0 until it is full.
        _TimeSlider->SetValue(static_cast<float>(left) / static_cast<float>(config.MaxTime));
        for (const auto& label : {_VideoGain, _GuideGain, _DiamondGain})
            LocalizationUtil::SetLabel(gainKey, *label, Minutes(Turbo().PortionSize()));
        // Grey is only a look. The button still takes taps, and OnClickDiamond answers them with a
        // toast when there is no room.
        _DiamondBtn->SetSprite(Turbo().HasRoom() ? "button-green" : "button-grey");
        // The colour of the video's button hangs on HasRoom too, so it has to follow each change
        // of the time.
        RefreshFreeState();
    }

    void UpdateCostColor() const
    {
        ColorUtil::UpdateEnoughColor(*_CostLabel,
                                     Managers().CurrencyManager().DiamondEnough(Turbo().SpeedUpConfig().CostNum));
    }

    void RefreshFreeState() const
    {
        _VideoBtn->SetSprite(Turbo().HasRoom() ? "button-yellow" : "button-grey");
        LocalizationUtil::SetLabel(
            *_FreeNumLabel, std::to_string(FreeTimesManager::Instance().TodayFreeFrequency(FreeTimesType::SpeedUp)));
        ShowFreeTimes(FreeTimesType::SpeedUp, *_FreeIcon, *_FreeLabel);
    }

    static bool IsInSpeedUpGuide() { return GuideManager::Instance().IsInCurGroupGuiding(GuideGroup::SpeedUpOpen); }

    // Shows exactly one of the two buttons. It runs at the opening and again when the tutorial
    // reports its end.
    void UpdateVideoButtons() const
    {
        _VideoBtn->Host().SetActive(!IsInSpeedUpGuide());
        _VideoGuideBtn->SetActive(IsInSpeedUpGuide());
    }

    void OnClickVideo()
    {
        // The tutorial gives the time itself, without a video.
        if (IsInSpeedUpGuide())
        {
            // Read before the trigger, on which the tutorial may add the time at once, for the
            // same reason as in Grant.
            const int portion = Turbo().PortionSize();
            GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickSpeedUpGuideBtn);
            return Celebrate(portion);
        }
        LogSpeedUpAction("click_ad");
        // Comes before the question of room: a player who lacks both is told about the free times.
        // The tap has been logged by then, also when it is refused.
        if (!FreeTimesManager::Instance().HasFreeTimes(FreeTimesType::SpeedUp))
            return ToastUtil::ShowToastView(ToastConst::REACH_MAX_FREE_TIMES);
        if (!Turbo().HasRoom())
            return ToastUtil::ShowToastView(ToastConst::ENOUGH_LEFT);
        // The window may be gone when the video ends. Grant needs no window and runs in either
        // case; only Celebrate does, so it is reached through a Ref that can be tested. A bare
        // this could dangle here.
        VideoUtil::PlayVideo(ShowAdPlace::SpeedUp,
                             [self = engine::Ref(*this)]
                             {
                                 const int portion = Grant(true);
                                 if (self)
                                     self->Celebrate(portion);
                             });
    }

    void OnClickDiamond()
    {
        LogSpeedUpAction("click_diamond");
        if (!Turbo().HasRoom())
            return ToastUtil::ShowToastView(ToastConst::ENOUGH_LEFT);
        // Room is checked first, so that no diamonds go for time that doesn't fit. When Pay fails,
        // nothing is granted and the shop opens at the diamonds.
        if (!Pay(Purpose::SpeedUp, Turbo().SpeedUpConfig().CostNum))
            return ShopViewUtil::ShowShopView(ShopViewItemType::Diamond, PageFrom::speedup);
        Celebrate(Grant(false));
    }

    // Adds up over several portions: two of 1800 seconds make 3600, and the cut scene then speaks
    // of 60 minutes.
    void Celebrate(int seconds)
    {
        addedSeconds += seconds;
        _Motion->Play("go");
    }

    void OnClickClose() override
    {
        Close();
        // Without a gain there is nothing to celebrate. The record carries only type and text, as
        // the amounts of cash and coins are shown for skips alone. The trigger below is sent in
        // both cases.
        if (addedSeconds > 0)
            WindowControlUtil::ShowWindow(
                WindowID::CutSceneView,
                CutSceneViewData{CutSceneType::SpeedUp,
                                 fmt::format("{} {}", LocalizationUtil::GetLocalValue("LeftItems/SpeedUp"),
                                             LocalizationUtil::GetLocalValue(gainKey, Minutes(addedSeconds)))});
        GuideEventListener::Instance().SendTrigger(GuideTrigger::ClickSpeedUpCloseBtn);
    }
};
COMPONENT(SpeedUpView)

} // namespace

} // namespace game
