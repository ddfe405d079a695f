// The moments of play of which records of behaviour can tell, with what is known in each. Whoever wants to hear of a
// moment fills in its function.
#pragma once

#include <cstdint>
#include <string_view>

#include "foundation/CurrencyType.h"
#include "foundation/numbers/BigNumber.h"
#include "services/statistics/BehaviourReporter.h"

namespace game::BehaviourEventHelper
{

using Text = std::string_view;

// Starts
enum class AppLaunchSource
{
    origin,
    background
};
inline void TrackAppLaunch(AppLaunchSource) {}
inline void TrackLaunch() {}
inline void TrackFirstLaunch() {}

// The building
inline void TrackUnlockBusiness(int /*business*/) {}
inline void ShowBiInfoView(int /*business*/, int /*level*/) {}
inline void ShowHEInfoView() {} // hall and elevator
inline void UnlockFood(int /*level*/) {}
inline void ClickPlusBtn() {}
inline void ShowMapPage() {}

// Directors
inline void ShowManagerPage() {}
inline void ShowManagerInfoPage(Text /*id*/, int /*level*/, int /*cards*/, int /*cards needed*/, int /*diamonds*/,
                                int /*diamonds with those for missing cards*/)
{
}
inline void UpgradeManager(Text /*id*/, int /*former level*/, int /*level*/, int /*cards*/, int /*diamonds*/) {}

// Boosts and time away
inline void ShowOfflinePage(std::int64_t /*seconds*/, const BigNumber& /*cash*/, const BigNumber& /*coins*/) {}
inline void GetOfflineReward(int /*multiplier*/, std::int64_t /*seconds*/, const BigNumber& /*cash, once*/,
                             const BigNumber& /*coins, once*/)
{
}
inline void ShowSpeedUpPage() {}
inline void GetSpeedUpReward(bool /*by video*/) {}

// The shop
inline void GetIncomePropReward(int /*id*/, bool /*by video*/, int /*diamonds*/, bool /*free one*/) {}
inline void GetSkipPropReward(int /*id*/, bool /*by video*/, int /*price of a free one without video*/,
                              bool /*free one*/, const BigNumber& /*cash*/, const BigNumber& /*coins*/)
{
}
inline void GetFreeDiamondReward() {}
inline void ShowRandomBoxPage(CurrencyType, int /*count*/, const BigNumber& /*amount*/) {}

// Days, tasks and boards; rewards are told as their tables have them
inline void ShowDailyPage() {}
inline void FinishDailyTask(Text /*id*/, int /*type*/, int /*score*/, Text /*reward*/) {}
inline void GetDailyActivityReward(Text /*id*/, Text /*rewards*/) {}
inline void GetWeeklyActivityReward(Text /*id*/, Text /*rewards*/) {}
inline void ShowRankPage(int /*rank; 0: none yet*/) {}

// Settings and tutorials
inline void ShowSettingPage() {}
inline void ChangeSound() {}
inline void ChangeMusic() {}
inline void ChangeLanguage() {}
inline void GuideEvent(Text /*step*/) {}

// Further moments
inline void LogEvent(const Json& record)
{
    BehaviourReporter::AddBehaviourEvent(record);
}
inline void ShowIncomePropPage() {}
inline void ShowManagerBoxPage() {}
inline void ShowFreeDiamondPage() {}
inline void ShowTimeSkipPage() {}
inline void FinishTask(Text, int, Text, Text) {}
inline void GetDailyReward(int, Text, bool, int, int, Text) {}
inline void TrackSuccessMilestoneHE(int, int) {}
inline void TrackSuccessMilestoneBusiness(int, int, int) {}
inline void TrackSuccessLoading(int) {}
inline void GetRandomBoxReward(Text, CurrencyType, int, const BigNumber&, Text, bool) {}
inline void GetDirectorBoxReward(Text, bool, int, Text, int, bool) {}

} // namespace game::BehaviourEventHelper
