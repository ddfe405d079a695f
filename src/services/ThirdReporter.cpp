/*
 * Sends the player's milestones to the social network through SocialReports, each as an event name
 * with parameters. Only page advertisements have conditions: they are tallied in CommonDataManager
 * and reported from the twentieth on.
 */
#include "services/ThirdReporter.h"

#include "engine/platform/Platform.h"
#include "services/CommonDataManager.h"
#include "services/SocialReports.h"

namespace game
{

void ThirdReporter::ReportRetention()
{
    SocialReports::Send("fb_mobile_content_view", 1, {{"fb_description", "Retention"}});
}

void ThirdReporter::ReportFirstDayLevel()
{
    SocialReports::Send("fb_mobile_add_to_cart", 1, {{"fb_description", "firstDay_Watch"}});
}

void ThirdReporter::ReportLevel()
{
    SocialReports::Send("fb_mobile_complete_registration", 1, {{"fb_description", "level"}});
}

void ThirdReporter::ReportOpenShop()
{
    SocialReports::Send("fb_mobile_achievement_unlocked", std::nullopt,
                        {{"fb_level", std::to_string(CommonDataManager::Instance().ClaimTotalNumber.Get())}});
}

void ThirdReporter::ReportInterstitial(const std::string& network)
{
    constexpr int first = 20;
    auto& count = CommonDataManager::Instance().ReportWatchInter;
    // What is shown before the social network has started is not tallied.
    if (!engine::Platform::Instance().social->IsStarted())
        return;
    count.Set(count.Get() + 1);
    // A tally of 18 becomes 19 and sends nothing; the next call makes it 20 and reports, as does
    // each later one.
    if (count.Get() >= first)
        SocialReports::Send("fb_mobile_tutorial_completion", std::nullopt,
                            {{"fb_content_id", network}, {"fb_success", 1}});
}

} // namespace game
