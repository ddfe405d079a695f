// The calendar of daily rewards, and one more gift a day for a video.
#include <fmt/format.h>

#include "config/CsvConfigManager.h"
#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/content/ResourceName.h"
#include "foundation/content/ResourceUtil.h"
#include "foundation/time/TimeUtil.h"
#include "game/boosts/FreeTimesManager.h"
#include "game/daily/DailyBonusManager.h"
#include "guide/GuideEventListener.h"
#include "services/advertisements/VideoUtil.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

// Builds the sheets once, when it opens, and afterwards refreshes the special gift alone; a sheet
// follows changes of its state by itself. BuildDays is therefore not tied to a message: it clears
// nothing first, so a second run would add the sheets again.
class DailyBonusView final : public WindowBase
{
    engine::Ref<engine::Node> _DailyGrid, _LastDay, _VideoBtn, _CountTime;
    engine::Ref<engine::Label> _CountTimeLabel, _SpecialRewardNumLabel;
    engine::Ref<engine::Sprite> _SpecialRewardSpr;
    FIELDS(_DailyGrid, _LastDay, _VideoBtn, _CountTime, _CountTimeLabel, _SpecialRewardNumLabel, _SpecialRewardSpr)

    void OnShowWindow() override
    {
        BuildDays();
        RefreshSpecial();
        // RefreshSpecial shows both the state of the bonus and the countdown, so a change of
        // either has to call it.
        On({MessageName::DailyBonusStatusChange, MessageName::FreeFrequencyTimeChange}, [this] { RefreshSpecial(); });
        OnClick(_VideoBtn,
                []
                {
                    // The gift is given in the callback of the video, not on the click, while the
                    // click itself is logged either way. The argument true asks for this gift; a
                    // sheet of the calendar passes false.
                    VideoUtil::PlayVideo(ShowAdPlace::DailyBonus,
                                         [] { DailyBonusManager::Instance().CheckInDaily(true); });
                    EventLogger::Instance().LogMainEvent("daily_data", "click_ad");
                });
        GuideEventListener::Instance().SendTrigger(GuideTrigger::EnterDailyBonusView);
        EventLogger::Instance().LogOpenPageEvent("daily_bonus_view");
        EventLogger::Instance().LogMainEvent("daily_data", "show");
        BehaviourEventHelper::ShowDailyPage();
    }

    void BuildDays() const
    {
        const auto days = CsvConfigManager::Instance().DailyBonusConfigList().size();
        const auto add = [](std::string_view item, engine::Node& parent, std::size_t day)
        { ResourceUtil::MakeItem(item, parent, {{"day", std::to_string(day)}}); };
        // Days count from 1, and the last is left out here because it has its own template and its
        // own node. With 7 days configured, 1 to 6 go into the grid and 7 into _LastDay.
        for (std::size_t day = 1; day < days; ++day)
            add(ResourceName::DailyBonusItem, *_DailyGrid, day);
        add(ResourceName::DailyBonusLastItem, *_LastDay, days);
    }

    void RefreshSpecial() const
    {
        const auto& bonus = DailyBonusManager::Instance();
        const bool isTaken = bonus.State().reward_special;
        // The button and the countdown take turns: one is active exactly when the other is not.
        _VideoBtn->SetActive(!isTaken);
        _CountTime->SetActive(isTaken);
        const auto reward = RewardInfoUtil::GetRewardModel(bonus.TodayBonusConfig().ExtraRewardInfo);
        ThemeUtil::SetRewardIconSprite(*_SpecialRewardSpr, reward);
        _SpecialRewardNumLabel->SetText(fmt::format("x{}", reward.Num));
        // Nothing here ticks by itself: the text stands still until one of the two messages calls
        // this method again.
        const auto left = static_cast<double>(FreeTimesManager::Instance().FreeCountDown());
        LocalizationUtil::SetLabel(*_CountTimeLabel, TimeUtil::GetTimeStrFromSeconds(left));
    }
};
COMPONENT(DailyBonusView)

} // namespace

} // namespace game
