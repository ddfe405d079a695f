// Greets a player who was away and shows what the building has earned meanwhile. It is taken as it is, or more of it
// for a video or some diamonds.
#include "config/CsvConfigManager.h"
#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "foundation/saves/CommonDataHandle.h"
#include "game/money/CurrencyManager.h"
#include "game/money/Pay.h"
#include "game/offline/OfflineManager.h"
#include "game/SingletonManager.h"
#include "services/advertisements/VideoUtil.h"
#include "services/statistics/BehaviourEventHelper.h"
#include "services/statistics/EventLogger.h"
#include "ui/look/ColorUtil.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"
#include "views/common/RunningNumber.h"

namespace game
{

namespace
{

// By how much the earnings are multiplied; plain collecting uses 1 and needs no entry here.
struct Rates
{
    int video, diamonds;
};

// Members get more.
Rates CurrentRates()
{
    const auto& config = CsvConfigManager::Instance().CommonConfig();
    // Read afresh on each call, so a membership that begins while the window is open counts from
    // then on.
    return CommonDataHandle::Instance().IsVip.Get()
               ? Rates{config.MemberShipConfig.AdOfflineRate, config.MemberShipConfig.DiaOfflineRate}
               : Rates{config.OfflineConfig.VideoRate, config.OfflineConfig.DiamondRate};
}

int Price()
{
    return CsvConfigManager::Instance().CommonConfig().OfflineConfig.CostNum;
}

void LogEvent(std::string_view label)
{
    EventLogger::Instance().LogMainEvent("offline_main_data", label);
    EventLogger::Instance().LogSceneEvent("offline_scene_data", label);
}

// ShowEarned, RefreshRates and RefreshPrice each fill their own part, and messages or the frame
// update call them again. All three buttons end in Take and differ there only by the rate: 1 for
// plain collecting, otherwise one from CurrentRates.
class OfflineView final : public WindowBase
{
    engine::Ref<engine::Node> _Balances, _CoinRow, _Vip, _CollectBtn, _FreeBtn, _DiamondBtn;
    engine::Ref<engine::Label> _FreeRateLabel, _DiamondRateLabel, _DiamondCostNumLabel, _TimeLabel;
    engine::Ref<RunningNumber> _CashNumberLabel, _CoinsNumberLabel;
    FIELDS(_Balances, _CoinRow, _Vip, _CollectBtn, _FreeBtn, _DiamondBtn, _FreeRateLabel, _DiamondRateLabel,
           _DiamondCostNumLabel, _CashNumberLabel, _CoinsNumberLabel, _TimeLabel)

    std::int64_t shownTime = 0;

    void OnShowWindow() override
    {
        // Leaves before the handlers are set and before the opening is logged, so a window whose
        // offer is over is not counted as shown.
        if (Managers().OfflineManager().IsOfferOver())
        {
            Host().SetActive(false); // nobody sees it go
            return Close();
        }
        // RunningNumber shows its first value at once and runs only to later ones, so this zero
        // must come before ShowEarned.
        for (const auto& number : {_CashNumberLabel, _CoinsNumberLabel})
            number->SetValue(0); // from which it counts up
        ShowEarned();
        RefreshRates();
        RefreshPrice();
        On(MessageName::VipStateChange, [this] { RefreshRates(); });
        On(MessageName::DiamondChange, [this] { RefreshPrice(); });

        OnClick(_CollectBtn, [this] { Take(1); }, {});
        OnClick(_FreeBtn, [this] { OnClickFree(); });
        OnPaidClick(_DiamondBtn, [this] { OnClickDiamond(); });
        EventLogger::Instance().LogOpenPageEvent("offline_view");
        const auto& earned = Managers().OfflineManager().Offered();
        BehaviourEventHelper::ShowOfflinePage(earned.OfflineTime, earned.CashNumber, earned.CoinsNumber);
        LogEvent("show");
    }

    // Meanwhile a festival may end, and there is more after another absence.
    void OnWindowUpdate() override
    {
        if (Managers().OfflineManager().IsOfferOver())
            return Close();
        ShowEarned();
    }

    void ShowEarned()
    {
        const auto& earned = Managers().OfflineManager().Offered();
        // Asked in each window update, so it goes on only when the absence has grown: with 600
        // shown, 600 again changes nothing, while 900 sets the numbers running from where they
        // stand.
        if (earned.OfflineTime <= shownTime)
            return;
        shownTime = earned.OfflineTime;
        _CashNumberLabel->SetValue(earned.CashNumber);
        _CoinsNumberLabel->SetValue(earned.CoinsNumber);
        _CoinRow->SetActive(earned.CoinsNumber > 0); // never on an event map
        TimeUtil::SetLabelDHMS(*_TimeLabel, earned.OfflineTime);
    }

    void RefreshRates() const
    {
        _Vip->SetActive(CommonDataHandle::Instance().IsVip.Get());
        _FreeRateLabel->SetText(fmt::format("x{}", CurrentRates().video));
        _DiamondRateLabel->SetText(fmt::format("x{}", CurrentRates().diamonds));
    }

    void RefreshPrice() const
    {
        _DiamondCostNumLabel->SetText(fmt::format("x{}", Price()));
        // The colour hangs on the balance, which is why DiamondChange calls this although the
        // price itself comes from the config.
        ColorUtil::UpdateEnoughColor(*_DiamondCostNumLabel, Managers().CurrencyManager().DiamondEnough(Price()));
    }

    void OnClickFree()
    {
        LogEvent("click_ad");
        // The window may be gone when the video ends, so the callback holds a Ref and asks it
        // first. The rate is read only then, not at the click.
        VideoUtil::PlayVideo(ShowAdPlace::Offline,
                             [self = engine::Ref(*this)]
                             {
                                 if (self)
                                     self->Take(CurrentRates().video);
                             });
    }

    void OnClickDiamond()
    {
        LogEvent("click_diamond");
        // Take follows only when Pay reports success; otherwise nothing is collected.
        if (Pay(Purpose::Offline, Price()))
            Take(CurrentRates().diamonds);
    }

    void Take(int rate) const
    {
        _Balances->SetActive(false); // the money flies to those of the building
        // After this no member of the window is touched, only managers; steps that need the window
        // belong above.
        Close();
        SoundManager::Instance().PlayEarnRewardSound();
        Managers().OfflineManager().GetOfflineReward(rate);
        // Only a raised reward counts for the daily task. The rate decides, not the button, so a
        // video rate of 1 in the config would not count.
        if (rate != 1)
            MessageManager::Instance().SendMessage(MessageName::PlayerDid, DailyTaskType::GetOfflineTimes,
                                                   BigNumber(1));
    }
};
COMPONENT(OfflineView)

} // namespace

} // namespace game
