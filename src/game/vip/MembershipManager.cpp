/*
 * Keeps the membership and its daily gift in step between the save and the game server. Join makes
 * the player a member in the save and then reports it, while the gift hangs on one saved flag,
 * CheckedIn. The reply to VIPCheckIn sets that flag, and VIPCheckInState clears it when the server
 * has a new gift. Both go through SetCheckedIn, so a change is saved and announced in one place.
 */
#include "game/vip/MembershipManager.h"

#include "config/CsvConfigManager.h"
#include "foundation/saves/CommonDataHandle.h"
#include "foundation/time/TimeManager.h"
#include "game/features/Features.h"
#include "game/rewards/RewardViewUtil.h"
#include "net/Client.h"
#include "net/UserBasicInfo.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/ToastUtil.h"

namespace game
{

MembershipManager::MembershipManager()
    : model(CommonDataHandle::Instance().DailyEnterModelStr.GetJson<MemberSaveModel>(
          {.DailyEnterTime = TimeManager::CurrentUtcSeconds()}))
{
    CommonDataHandle::Instance().DailyEnterModelStr.SetJson(model); // it tells of the first start, not the first gift
    On(MessageName::UnlockAction, [this] { Join(); });
}

const MemberShipConfig& MembershipManager::MembershipConfig() const
{
    return CsvConfigManager::Instance().CommonConfig().MemberShipConfig;
}

void MembershipManager::Join()
{
    if (!Features::Instance().IsOpen(Feature::MemberShip))
        return;
    auto& saved = CommonDataHandle::Instance();
    if (!saved.IsVip.Get())
    {
        saved.IsVip.Set(true);
        // Cleared together with the new membership, so the request below goes out in this same
        // call. Until the server has accepted it, a further Join sends it again, though IsVip is
        // already set.
        saved.IsUserVipStateUpdated.Set(false);
        MessageManager::Instance().SendMessage(MessageName::VipStateChange);
    }
    if (!saved.IsUserVipStateUpdated.Get())
        Client::UpdateUserVipState(true, [](bool accepted)
                                   { CommonDataHandle::Instance().IsUserVipStateUpdated.Set(accepted); });
}

void MembershipManager::VIPCheckInState()
{
    if (!Features::Instance().IsOpen(Feature::MemberShip))
        return;
    Client::RequestVipCheckState(
        [this](const auto& state)
        {
            // An empty reply changes nothing. Without the last check, a query could save and
            // announce a state that holds already.
            if (state && state->can_get_reward && model.CheckedIn)
                SetCheckedIn(false);
        });
}

void MembershipManager::VIPCheckIn()
{
    if (UserBasicInfo::GetUID().empty()) // the server would not answer
        return ToastUtil::ShowToastView(ToastConst::NETWORK_ERROR);
    // The first call finds false and sends; further ones find true and do nothing until the reply
    // has come.
    if (!std::exchange(isCheckingIn, true))
        Client::CheckInVip([this](bool accepted) { OnVipCheckInReply(accepted); });
}

void MembershipManager::OnVipCheckInReply(bool accepted)
{
    isCheckingIn = false;
    SetCheckedIn(true); // if it was refused, the server says when there is a new one
    if (!accepted)
        return ToastUtil::ShowToastView(ToastConst::COOL_DOWN);
    const auto& config = MembershipConfig();
    RewardViewUtil::ShowRewardView({config.BoxRewardModel(), RewardInfoUtil::Diamonds(config.RewardDiamond)},
                                   RewardPlace::MemberShip);
}

void MembershipManager::SetCheckedIn(bool on)
{
    model.CheckedIn = on;
    CommonDataHandle::Instance().DailyEnterModelStr.SetJson(model);
    // Sent last, so that a listener who asks CanGetReward sees the new state.
    MessageManager::Instance().SendMessage(MessageName::VipCheckInStateChange);
}

} // namespace game
