#include "views/offline/OfflineView.h"

#include "config/CsvConfigManager.h"
#include "engine/core/Templates.h"
#include "engine/widgets/Button.h"
#include "foundation/CommonDataHandle.h"
#include "game/currency/CurrencyManager.h"
#include "game/currency/DiamondSumManager.h"
#include "game/daily/DailyTaskManager.h"
#include "game/state/SingletonManager.h"
#include "game/state/SoundManager.h"
#include "services/EventLogger.h"
#include "services/VideoUtil.h"
#include "ui/ColorUtil.h"
#include "ui/LocalizationUtil.h"
#include "ui/WindowControlUtil.h"

namespace game
{

namespace
{

const engine::ComponentType<OfflineView> offlineView("OfflineView");

const CommonConfig& Config()
{
    return CsvConfigManager::Instance().CommonConfig();
}

bool IsVip()
{
    return CommonDataHandle::Instance().IsVip.Get();
}

int VideoRate()
{
    return IsVip() ? Config().MemberShipConfig.AdOfflineRate : Config().OfflineConfig.VideoRate;
}

int DiamondRate()
{
    return IsVip() ? Config().MemberShipConfig.DiaOfflineRate : Config().OfflineConfig.DiamondRate;
}

bool CanPay()
{
    return SingletonManager::Instance().CurrencyManager().DiamondEnough(Config().OfflineConfig.CostNum);
}

void LogEvent(std::string_view label)
{
    EventLogger::Instance().LogMainEvent("offline_main_data", label);
    EventLogger::Instance().LogSceneEvent("offline_scene_data", label);
}

} // namespace

void OfflineView::Bind(engine::Fields& fields)
{
    WindowBase::Bind(fields);
    fields("_CoinRow", _CoinRow)("_Vip", _Vip)("_CloseBtn", _CloseBtn)("_FreeBtn", _FreeBtn);
    fields("_DiamondBtn", _DiamondBtn)("_FreeRateLabel", _FreeRateLabel)("_DiamondRateLabel", _DiamondRateLabel);
    fields("_DiamondCostNumLabel", _DiamondCostNumLabel)("_CashNumberLabel", _CashNumberLabel);
    fields("_CoinsNumberLabel", _CoinsNumberLabel)("_TimeLabel", _TimeLabel);
}

void OfflineView::OnShowWindow(BaseWindowContextData* context)
{
    data = DataAs<OfflineViewData>(context).OfflineDataModel;
    _CashNumberLabel->SetText(data.CashNumber.ToString());
    _CoinsNumberLabel->SetText(data.CoinsNumber.ToString());
    _CoinRow->SetActive(data.CoinsNumber > 0); // never on an event map
    _DiamondCostNumLabel->SetText(fmt::format("x{}", Config().OfflineConfig.CostNum));
    TimeUtil::SetLabelDHMS(*_TimeLabel, data.OfflineTime);

    engine::Button::Of(*_CloseBtn).SetClick([this](auto&) { CloseView(1); });
    engine::Button::Of(*_FreeBtn).SetClick([this](auto&) { OnClickFree(); });
    engine::Button::Of(*_DiamondBtn).SetClick([this](auto&) { OnClickDiamond(); });
    RefreshCostColor();
    RefreshVip();

    EventLogger::Instance().LogOpenPageEvent("offline_view");
    LogEvent("show");
}

std::vector<MessageName> OfflineView::AddMessage()
{
    return {MessageName::DiamondChange, MessageName::VipStateChange};
}

void OfflineView::HandleMessage(const MessageBody& message)
{
    if (message.name == MessageName::DiamondChange)
        RefreshCostColor();
    else
        RefreshVip();
}

void OfflineView::RefreshVip() const
{
    _Vip->SetActive(IsVip());
    _FreeRateLabel->SetText(fmt::format("x{}", VideoRate()));
    _DiamondRateLabel->SetText(fmt::format("x{}", DiamondRate()));
}

void OfflineView::RefreshCostColor() const
{
    ColorUtil::UpdateEnoughColor(*_DiamondCostNumLabel, CanPay());
}

void OfflineView::OnClickFree() const
{
    SoundManager::Instance().PlayBtnClip();
    VideoUtil::PlayVideo(ShowAdPlace::Offline,
                         [self = engine::Ref(*this)]
                         {
                             if (self)
                                 self->CloseView(VideoRate());
                         });
    LogEvent("click_ad");
}

void OfflineView::OnClickDiamond() const
{
    SoundManager::Instance().PlayBtnClip();
    if (CanPay())
    {
        const int cost = Config().OfflineConfig.CostNum;
        SingletonManager::Instance().CurrencyManager().DiamondChange(cost, false, DiamondPlace::Offline);
        DiamondSumManager::Instance().AddMinusDiamondNum(UseDiamondSum::Offline_Sum, cost);
        CloseView(DiamondRate());
    }
    LogEvent("click_diamond");
}

void OfflineView::CloseView(int rewardRate) const
{
    SoundManager::Instance().PlayEarnRewardSound();
    SingletonManager::Instance().OfflineManager().GetOfflineReward(data, rewardRate);
    WindowControlUtil::CloseWindow(ID());
    if (rewardRate != 1)
        DailyTaskManager::Instance().DoDailyTask(DailyTaskType::GetOfflineTimes, 1);
}

} // namespace game
