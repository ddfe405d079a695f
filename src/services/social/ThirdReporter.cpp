/*
 * Turns milestones of play into events for the social network, which go out through
 * SocialReports::Send. Some are sent at each call; those for advertisements and launches first
 * pass CountTo, which raises a count and holds the event back until a threshold is reached. The
 * event names do not describe the moment of play, so the parameters have to tell it.
 */
#include "services/social/ThirdReporter.h"

#include "engine/platform/Platform.h"
#include "foundation/time/TimeUtil.h"
#include "services/connection/CommonDataManager.h"
#include "services/social/SocialReports.h"

namespace game
{

namespace
{

constexpr int manyAds = 20;

// One more; true from so many on. Nothing is counted before the network has started.
bool CountTo(int many, ServiceValue<int>& count)
{
    if (!engine::Platform::Instance().social->IsStarted())
        return false;
    // Counts before it compares: with many at 20, a count of 19 becomes 20 and gives true, and so
    // does each later call.
    count.Set(count.Get() + 1);
    return count.Get() >= many;
}

} // namespace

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
    if (CountTo(manyAds, CommonDataManager::Instance().ReportWatchInter))
        SocialReports::Send("fb_mobile_tutorial_completion", std::nullopt,
                            {{"fb_content_id", network}, {"fb_success", 1}});
}

void ThirdReporter::ReportWatch()
{
    constexpr int manyOnFirstDay = 25;
    auto& saved = CommonDataManager::Instance();
    if (!CountTo(manyAds, saved.ReportWatchInter)) // videos and pages together
        return;
    // While the count is 20 to 24 only the last event goes out; from 25 on, this one goes before
    // it if the installation is still within its day. CountTo has already raised the count, so it
    // is only read here.
    if (saved.ReportWatchInter.Get() >= manyOnFirstDay &&
        TimeUtil::IsWithinDay(TimeUtil::GetCurrentUTCSeconds(), saved.FirstInstallTime.Get()))
        SocialReports::Send("fb_mobile_search", 1, {{"fb_description", "firstDay"}});
    SocialReports::Send("fb_mobile_add_to_wishlist", std::nullopt, {{"fb_content_id", "watchads"}});
}

void ThirdReporter::ReportLaunch(const std::string& description)
{
    constexpr int manyLaunches = 21;
    if (CountTo(manyLaunches, CommonDataManager::Instance().LaunchCount))
        SocialReports::Send("fb_mobile_search", 1, {{"fb_description", description}});
}

} // namespace game
