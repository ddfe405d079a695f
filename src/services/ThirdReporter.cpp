#include "services/ThirdReporter.h"

#include "services/CommonDataManager.h"
#include "services/SocialReports.h"

namespace game
{

void ThirdReporter::ReportRetention()
{
    SocialReports::Send("fb_mobile_content_view", 1, "fb_description", "Retention");
}

void ThirdReporter::ReportFirstDayLevel()
{
    SocialReports::Send("fb_mobile_add_to_cart", 1, "fb_description", "firstDay_Watch");
}

void ThirdReporter::ReportLevel()
{
    SocialReports::Send("fb_mobile_complete_registration", 1, "fb_description", "level");
}

void ThirdReporter::ReportOpenShop()
{
    SocialReports::Send("fb_mobile_achievement_unlocked", std::nullopt, "fb_level",
                        std::to_string(CommonDataManager::Instance().ClaimTotalNumber.Get()));
}

} // namespace game
