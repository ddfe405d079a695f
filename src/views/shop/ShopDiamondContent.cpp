// Diamonds for nothing but a video, and how long to wait when today's are used up.
#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "foundation/TimeManager.h"
#include "game/shop/ShopFreeDiamondController.h"
#include "services/EventLogger.h"
#include "services/VideoUtil.h"
#include "ui/Item.h"
#include "ui/LocalizationUtil.h"

namespace game
{

namespace
{

ShopFreeDiamondController& Gifts()
{
    return ShopFreeDiamondController::Instance();
}

void OnFreeVideoSuccess()
{
    SoundManager::Instance().PlayAudioClip(AudioClipType::Buy_Diamond);
    Gifts().GetFreeReward();
}

class ShopDiamondContent final : public Item
{
    engine::Ref<engine::Label> _DiamondNumLabel, _FreeNumLabel, _FreeCountDownLabel;
    engine::Ref<engine::Node> _AdBtn, _FreeCountDown;
    FIELDS(_DiamondNumLabel, _FreeNumLabel, _FreeCountDownLabel, _AdBtn, _FreeCountDown)

    std::optional<EverySecond> tick;

    void OnItemInit() override
    {
        Refresh();
        On({MessageName::FreeDiamondFrequencyChange, MessageName::LanguageChange}, [this] { Refresh(); });
        tick.emplace([this] { Refresh(); });
        OnClick(_AdBtn, OnClickItem);
    }

    void Refresh() const
    {
        const auto wait = Gifts().FreeCountDown();
        _DiamondNumLabel->SetText(fmt::format("x{}", Gifts().FreeDiamondNum()));
        _AdBtn->SetActive(wait == 0);
        _FreeNumLabel->SetText(std::to_string(Gifts().TodayFreeFrequency()));
        _FreeCountDown->SetActive(wait > 0);
        LocalizationUtil::SetNextTimeLabel(*_FreeCountDownLabel, wait);
    }

    static void OnClickItem()
    {
        if (!Gifts().CanGetReward())
            return;
        VideoUtil::PlayVideo(ShowAdPlace::FreeDiamond, OnFreeVideoSuccess);
        EventLogger::Instance().LogMainEvent("freediamond_main_data", "click_ad");
        EventLogger::Instance().LogSceneEvent("freediamond_scene_data", "click_ad");
    }
};
COMPONENT(ShopDiamondContent)

} // namespace

} // namespace game
