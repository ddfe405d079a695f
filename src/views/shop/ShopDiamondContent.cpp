// Diamonds for nothing but a video, and how long to wait when today's are used up. During a sale a banner says so.
#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Label.h"
#include "foundation/time/TimeManager.h"
#include "foundation/time/TimeUtil.h"
#include "game/building/GameStateManager.h"
#include "game/shop/ShopDiscountManager.h"
#include "game/shop/ShopFreeDiamondController.h"
#include "services/advertisements/VideoUtil.h"
#include "services/statistics/EventLogger.h"
#include "ui/ItemBase.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/ShopViewUtil.h"

namespace game
{

namespace
{

ShopFreeDiamondController& Gifts()
{
    return ShopFreeDiamondController::Instance();
}

// A free function with no item behind it, so the diamonds arrive even if the shop was closed
// during the video.
void OnFreeVideoSuccess()
{
    SoundManager::Instance().PlayAudioClip(AudioClipType::Buy_Diamond);
    Gifts().GetFreeReward();
}

class ShopDiamondContent final : public ItemBase
{
    engine::Ref<engine::Label> _DiamondNumLabel, _FreeNumLabel, _FreeCountDownLabel, _HolidayTimeLabel;
    engine::Ref<engine::Node> _AdBtn, _FreeCountDown, _HolidayTimeObj;
    FIELDS(_DiamondNumLabel, _FreeNumLabel, _FreeCountDownLabel, _HolidayTimeLabel, _AdBtn, _FreeCountDown,
           _HolidayTimeObj)

    std::optional<EverySecond> tick;

    void OnItemInit() override
    {
        Refresh();
        // The texts are put together in Refresh, so a new language needs them written again.
        On({MessageName::FreeDiamondFrequencyChange, MessageName::LanguageChange}, [this] { Refresh(); });
        On(MessageName::ShopStateChange, [this](ShopViewItemType asked) { Answer(asked); });
        // Moves both countdowns on, and brings the button back when the wait is over, without
        // needing a message for it.
        tick.emplace([this] { Refresh(); });
        OnClick(_AdBtn, OnClickItem, {}); // the diamonds are heard
    }

    // Who can't pay is sent here, and may have had it in sight already.
    void Answer(ShopViewItemType asked) const
    {
        // Bumps whichever of the two is in sight, since Refresh shows the countdown in place of
        // the button. Requests for other parts of the shop are ignored.
        if (asked == ShopViewItemType::Diamond)
            engine::Bump(_AdBtn->ActiveSelf() ? *_AdBtn : *_FreeCountDown, 1.2f);
    }

    void Refresh() const
    {
        // Read once, so that button, countdown and text agree. At 0 the video is offered; at 90
        // the button is hidden and the 90 seconds run down in its place.
        const auto wait = Gifts().FreeCountDown();
        _AdBtn->SetActive(wait == 0);
        _FreeCountDown->SetActive(wait > 0);
        const int diamonds = Gifts().FreeDiamondNum(), left = Gifts().TodayFreeFrequency();
        // With 5 diamonds and 3 of 4 videos left, this branch writes x5 and 3/4, the other one 5
        // and 3.
        if (GameStateManager::Instance().IsInCN()) // players there are told more
        {
            _DiamondNumLabel->SetText(fmt::format("x{}", diamonds));
            _FreeNumLabel->SetText(fmt::format("{}/{}", left, Gifts().FreeMaxNumOneDay()));
            LocalizationUtil::SetNextTimeLabel(*_FreeCountDownLabel, wait);
        }
        else
        {
            _DiamondNumLabel->SetText(std::to_string(diamonds));
            _FreeNumLabel->SetText(std::to_string(left));
            _FreeCountDownLabel->SetText(TimeUtil::GetTimeStrFromSeconds(static_cast<double>(wait)));
        }

        const auto& sales = ShopDiscountManager::Instance();
        // Only the banner is switched here; its label is written below in either case, so it has a
        // current text whenever a sale begins.
        _HolidayTimeObj->SetActive(sales.InDiscount());
        LocalizationUtil::SetLabel(*_HolidayTimeLabel,
                                   TimeUtil::GetTimeHourString(static_cast<double>(sales.CountDown())));
    }

    static void OnClickItem()
    {
        // Checked again at the click, because the button is refreshed by the second or by a
        // message and can lag behind the controller.
        if (!Gifts().CanGetReward())
            return;
        VideoUtil::PlayVideo(ShowAdPlace::FreeDiamond, OnFreeVideoSuccess);
        if (!GameStateManager::Instance().IsInCN())
            return; // elsewhere only the films are counted
        EventLogger::Instance().LogMainEvent("freediamond_main_data", "click_ad");
        EventLogger::Instance().LogSceneEvent("freediamond_scene_data", "click_ad");
    }
};
COMPONENT(ShopDiamondContent)

} // namespace

} // namespace game
