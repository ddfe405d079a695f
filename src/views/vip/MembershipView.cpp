// What members get each day, with the button to take it or the time until the next.
#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "foundation/time/TimeUtil.h"
#include "game/boosts/FreeTimesManager.h"
#include "game/vip/MembershipManager.h"
#include "ui/look/ThemeUtil.h"
#include "ui/messages/MessageName.h"
#include "ui/texts/LocalizationUtil.h"
#include "ui/windows/WindowBase.h"

namespace game
{

namespace
{

class MembershipView final : public WindowBase
{
    engine::Ref<engine::Node> _ClaimBtn, _TimeObj;
    engine::Ref<engine::Label> _DiamondDisLabel, _DiamondLabel, _RewardBoxDisLabel, _CountTimeLabel;
    engine::Ref<engine::Sprite> _RewardBoxSpr;
    FIELDS(_ClaimBtn, _TimeObj, _DiamondDisLabel, _DiamondLabel, _RewardBoxDisLabel, _CountTimeLabel, _RewardBoxSpr)

    void OnShowWindow() override
    {
        auto& member = MembershipManager::Instance();
        ShowRewards();
        RefreshClaimState();
        // The view has no timer of its own; the remaining time moves on only when one of these
        // messages arrives.
        On({MessageName::VipCheckInStateChange, MessageName::FreeFrequencyTimeChange}, [this] { RefreshClaimState(); });
        // The reference is to the singleton and not to a local object, so it still holds after
        // this method returns. The button isn't switched here but by RefreshClaimState(), once the
        // message comes.
        OnClick(_ClaimBtn, [&member] { member.VIPCheckIn(); });
        // Comes after the listener is set, so that a VipCheckInStateChange it may bring about is
        // not missed.
        member.VIPCheckInState();
    }

    void ShowRewards() const
    {
        const auto& config = MembershipManager::Instance().MembershipConfig();
        // Used twice: a reward of 50 is put as "50" into the localized text and shown as "x50"
        // beside it.
        const auto diamonds = std::to_string(config.RewardDiamond);
        LocalizationUtil::SetLabel(*_DiamondDisLabel, diamonds);
        _DiamondLabel->SetText("x" + diamonds);
        LocalizationUtil::SetLabel(*_RewardBoxDisLabel, fmt::format("{}", config.BoxRewardModel().Num));
        ThemeUtil::SetRewardIconSprite(*_RewardBoxSpr, config.BoxRewardModel());
    }

    // The button and the countdown take turns, so exactly one of the two is set active. It runs
    // once at the start, since the messages only tell of later changes.
    void RefreshClaimState() const
    {
        const bool canClaim = MembershipManager::Instance().CanGetReward();
        _ClaimBtn->SetActive(canClaim);
        _TimeObj->SetActive(!canClaim);
        // Written even while the countdown is hidden, so the text is already there when the button
        // gives way to it.
        const auto left = static_cast<double>(FreeTimesManager::Instance().FreeCountDown());
        LocalizationUtil::SetLabel(*_CountTimeLabel, TimeUtil::GetTimeStrFromSeconds(left));
    }
};
COMPONENT(MembershipView)

} // namespace

} // namespace game
