// Tells the social network how far the player has come. Nobody hears it while that is not started.
#pragma once

#include <string>

namespace game::ThirdReporter
{

void ReportRetention();     // he plays on the fourth day after his first
void ReportFirstDayLevel(); // a high floor on the first day
void ReportLevel();
void ReportOpenShop();                               // many times
void ReportInterstitial(const std::string& network); // from the twentieth on
void ReportWatch();                                  // of videos, from the twentieth on
void ReportLaunch(const std::string& description);   // from the twenty-first on

} // namespace game::ThirdReporter
