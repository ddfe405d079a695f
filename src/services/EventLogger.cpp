/*
 * Spreads game events over analytics, the social network and attribution, and sends those of
 * LogEventTotal to the game's own event stream too. Init must come first: it decides by the
 * platform whether the three outside services take part, and it stores the function that names the
 * current map. Main, scene, page and guide events are shorthands that end in LogEventTotal. Each
 * service is told in a call of its own through Tell.
 */
#include "services/EventLogger.h"

#include <algorithm>

#include "engine/core/World.h"
#include "engine/platform/Platform.h"
#include "engine/services/Device.h"
#include "foundation/CommonConfigLoader.h"
#include "services/AdReportUtil.h"
#include "services/SocialReports.h"

namespace game
{

namespace
{

// Drops spaces and dots: "Level 1.2" becomes "Level12".
std::string CleanLevelName(std::string_view level)
{
    std::string clean(level);
    std::erase_if(clean, [](char letter) { return letter == ' ' || letter == '.'; });
    return clean;
}

std::string CleanEventKey(std::string_view key)
{
    // Colons are replaced, not dropped: "shop: item.1" becomes "shop_item1".
    auto clean = CleanLevelName(key);
    std::ranges::replace(clean, ':', '_');
    return clean;
}

// One that fails must not silence the others.
void Tell(std::string_view service, const std::function<void()>& event)
{
    engine::Contain("the statistics", service, event);
}

} // namespace

void EventLogger::Init(std::string_view channel, MapId currentMap)
{
    mapId = std::move(currentMap);
    isStarted = engine::Device::Instance().platform != engine::PlatformKind::Desktop;
    // The services start before the first event below, so that they receive it as well.
    if (isStarted)
        StartServices(channel);
    LogEventTotal("game_open", "action", "1");
}

void EventLogger::StartServices(std::string_view channel) const
{
    Tell("analytics",
         [&] { engine::Platform::Instance().analytics->Start(CommonConfigLoader::Instance().UmengId(), channel); });
    Tell("the social network", SocialReports::Start);
}

void EventLogger::LogEventTotal(std::string_view event, std::string_view givenKey, std::string_view value, bool keepKey)
{
    // With keepKey the key goes out unchanged, with its spaces, dots and colons; the value is not
    // cleaned in either case.
    const auto key = keepKey ? std::string(givenKey) : CleanEventKey(givenKey);
    if (isStarted)
    {
        const auto& platform = engine::Platform::Instance();
        Tell("analytics", [&] { platform.analytics->LogEvent(event, key, value); });
        Tell("the social network", [&] { SocialReports::Send(event, 1, {{key, value}}); });
        Tell("attribution", [&] { platform.attribution->LogEvent(event, key, value); });
    }
    // Outside the check above, so events from a desktop reach the stream too.
    Tell("the event stream", [&] { AdReportUtil::Instance().ReportCustomEvent(event, key, value); });
}

void EventLogger::LogEventValue(std::string_view event, std::string_view givenKey, std::string_view value, int amount)
{
    // The event stream is not told of amounts, so on a desktop such an event leaves no trace.
    if (!isStarted)
        return;
    const auto key = CleanEventKey(givenKey);
    const auto& platform = engine::Platform::Instance();
    Tell("analytics", [&] { platform.analytics->LogAmount(event, key, value, amount); });
    Tell("the social network", [&] { SocialReports::Send(event, static_cast<float>(amount), {{key, value}}); });
    // Attribution gets the value without the amount, unlike the two before it.
    Tell("attribution", [&] { platform.attribution->LogEvent(event, key, value); });
}

void EventLogger::StartLevel(std::string_view givenLevel)
{
    if (!isStarted)
        return;
    const auto level = CleanLevelName(givenLevel);
    const auto& platform = engine::Platform::Instance();
    Tell("analytics", [&] { platform.analytics->StartLevel(level); });
    // The social network hears of a level's start under this event name; EndLevel tells it
    // nothing.
    Tell("the social network", [&] { SocialReports::Send("fb_mobile_activate_app", 1, {{"fb_level", level}}); });
    Tell("attribution", [&] { platform.attribution->LogEvent("level_start", "action", level); });
}

void EventLogger::EndLevel(std::string_view givenLevel, bool won)
{
    if (!isStarted)
        return;
    const auto level = CleanLevelName(givenLevel);
    const auto& platform = engine::Platform::Instance();
    Tell("analytics", [&] { won ? platform.analytics->FinishLevel(level) : platform.analytics->FailLevel(level); });
    // The same for a win and a loss; of these services only analytics learns the outcome.
    Tell("attribution", [&] { platform.attribution->LogEvent("level_end", "action", level); });
}

void EventLogger::LogMainEvent(std::string_view event, std::string_view value)
{
    LogEventTotal(event, "Main", value);
}

void EventLogger::LogSceneEvent(std::string_view event, std::string_view value)
{
    // The map is asked for at each event, so the key follows the player. It is cleaned like other
    // keys: a map "sea.2" gives "theme_sea2".
    LogEventTotal(event, "theme_" + mapId(), value);
}

void EventLogger::LogOpenPageEvent(std::string_view page)
{
    // One opened page makes two events, one over all maps and one for the current map.
    LogMainEvent("open_page_main", page);
    LogSceneEvent("open_page_scene", page);
}

void EventLogger::LogGuideEvent(std::string_view step)
{
    LogMainEvent("guide_action", step);
}

} // namespace game
