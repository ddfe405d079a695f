/*
 * Fetches the state of the daily calendar, sends check-ins and grants their rewards when they are
 * accepted. The count of open check-ins guards the state: a daily reply that arrives meanwhile is
 * dropped and marked as outdated. Once a check-in is answered, the outdated state is asked for
 * again. TodayBonusConfig and State need a state, so DailyBonusReady has to be true before they
 * are called.
 */
#include "game/daily/DailyBonusManager.h"

#include "config/CsvConfigManager.h"
#include "game/features/Features.h"
#include "game/rewards/RewardViewUtil.h"
#include "net/Client.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/ToastUtil.h"

namespace game
{

void DailyBonusManager::RequestDaily()
{
    if (Features::Instance().IsOpen(Feature::DailyBonus))
        Client::RequestDaily([this](const auto& reply) { OnDailyStateReply(reply); });
}

void DailyBonusManager::OnDailyStateReply(const std::optional<DailyBonusServerModel>& reply)
{
    const auto days = static_cast<int>(CsvConfigManager::Instance().DailyBonusConfigList().size());
    // Days count from 1 and index the table after subtracting 1. With 7 rows, 1 to 7 are accepted,
    // which keeps the lookup in TodayBonusConfig within range.
    if (!reply || reply->check_in_day < 1 || reply->check_in_day > days)
        return;
    isOutdated = checkIns > 0; // it may know already of one whose reward is still to come
    if (isOutdated)
        return;
    state = reply;
    MessageManager::Instance().SendMessage(MessageName::DailyBonusStatusChange);
}

const DailyBonusConfig& DailyBonusManager::TodayBonusConfig() const
{
    return CsvConfigManager::Instance().DailyBonusConfigList().at(static_cast<std::size_t>(state->check_in_day - 1));
}

void DailyBonusManager::CheckInDaily(bool special)
{
    // A second tap before the answer asks for nothing new; a video has been watched and always does.
    if (!state || (checkIns > 0 && !special))
        return;
    ++checkIns;
    Client::DailyCheckIn(*state, special,
                         [this, special](bool accepted)
                         {
                             // Has to come before RequestDaily, whose reply is dropped as long as
                             // a check-in is counted as open.
                             --checkIns;
                             if (accepted)
                                 GrantCheckIn(special);
                             else
                                 ToastUtil::ShowToastView(ToastConst::NETWORK_ERROR);
                             if (isOutdated)
                                 RequestDaily();
                         });
}

void DailyBonusManager::GrantCheckIn(bool special)
{
    const auto& today = TodayBonusConfig();
    std::vector<RewardModel> rewards;
    // The exchange sets the flag and returns its old value, so a later accepted check-in on the
    // same state doesn't pay this part again. The special reward below works the same way.
    if (!std::exchange(state->checked_in, true))
        rewards = RewardInfoUtil::GetRewardModelList(today.VipBonusInfo); // members or not, all get this one
    if (special && !std::exchange(state->reward_special, true))
        rewards.push_back(RewardInfoUtil::GetRewardModel(today.ExtraRewardInfo));
    if (!rewards.empty())
        RewardViewUtil::ShowRewardView(rewards, RewardPlace::DailyBonus);
    MessageManager::Instance().SendMessage(MessageName::DailyBonusStatusChange);
}

} // namespace game
