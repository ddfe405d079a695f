// Tells the social network how far the player has come.
#pragma once

namespace game::ThirdReporter
{

// LATER: nothing is sent yet.
inline void ReportRetention() {}
inline void ReportFirstDayLevel() {}
inline void ReportLevel() {}
inline void ReportOpenShop() {} // many times

} // namespace game::ThirdReporter
