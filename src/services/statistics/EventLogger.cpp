/*
 * Spreads one event over several services. Init decides by platform whether analytics, the social
 * network and attribution take part; the event stream is offered what passes through LogEventTotal
 * in either case. The main, scene, day, page and guide methods choose a key or an event name and
 * end in LogEventTotal, while LogEventValue, StartLevel and EndLevel do nothing unless isStarted
 * is set. The services are called through Tell, so that a failure in one leaves the rest to run.
 */
#include "services/statistics/EventLogger.h"

#include <algorithm>

#include "engine/core/World.h"
#include "engine/platform/Platform.h"
#include "engine/services/Device.h"
#include "services/connection/DebugLog.h"
#include "services/connection/ServiceConfig.h"
#include "services/social/SocialReports.h"
#include "services/statistics/AdReportUtil.h"
#include "services/statistics/BehaviourEventHelper.h"

namespace game
{

namespace
{

std::string CleanLevelName(std::string_view level)
{
    std::string clean(level);
    std::erase_if(clean, [](char letter) { return letter == ' ' || letter == '.'; });
    return clean;
}

std::string CleanEventKey(std::string_view key)
{
    // Spaces and dots go first, then colons are replaced: "Shop: No. 3" becomes "Shop_No3".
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
    // Both fields are set before anything is told: LogEventTotal reads isStarted, and the scene
    // and day events call mapId. Until Init has run, isStarted is false and mapId gives "1".
    mapId = std::move(currentMap);
    isStarted = engine::Device::Instance().platform != engine::PlatformKind::Desktop;
    if (isStarted)
        StartServices(channel);
    LogEventTotal("game_open", "action", "1");
}

// The attribution service has been started before.
void EventLogger::StartServices(std::string_view channel) const
{
    TellAnalytics([&](auto& analytics) { analytics.Start(ServiceConfig::Instance().app.Umengid, channel); });
    Tell("the social network", SocialReports::Start);
}

void EventLogger::TellAnalytics(const std::function<void(engine::Analytics&)>& event) const
{
    // StartServices passes through here as well, so with an empty key analytics is neither started
    // nor called.
    if (!ServiceConfig::Instance().app.Umengid.empty())
        Tell("analytics", [&] { event(*engine::Platform::Instance().analytics); });
}

void EventLogger::TellAttribution(std::string_view event, std::string_view key, std::string_view value) const
{
    if (!ServiceConfig::Instance().app.AppsFlyer.empty())
        Tell("attribution", [&] { engine::Platform::Instance().attribution->LogEvent(event, key, value); });
}

void EventLogger::LogEventTotal(std::string_view event, std::string_view givenKey, std::string_view value, bool keepKey)
{
    const auto key = keepKey ? std::string(givenKey) : CleanEventKey(givenKey);
    if (isStarted)
    {
        TellAnalytics([&](auto& analytics) { analytics.LogEvent(event, key, value); });
        Tell("the social network", [&] { SocialReports::Send(event, 1, {{key, value}}); });
        TellAttribution(event, key, value);
    }
    DebugLog::Library().Log("eventName :{}----key : {} -----value : {}", event, key, value);
    // This stands outside the isStarted block, so events from a desktop or from before Init get
    // here too; ReportCustomEvent then applies its own conditions.
    Tell("the event stream", [&] { AdReportUtil::Instance().ReportCustomEvent(event, key, value); });
}

void EventLogger::LogEventValue(std::string_view event, std::string_view givenKey, std::string_view value, int amount)
{
    if (!isStarted)
        return;
    const auto key = CleanEventKey(givenKey);
    TellAnalytics([&](auto& analytics) { analytics.LogAmount(event, key, value, amount); });
    // The amount takes the place of the 1 that LogEventTotal sends; attribution gets the event
    // without it.
    Tell("the social network", [&] { SocialReports::Send(event, static_cast<float>(amount), {{key, value}}); });
    TellAttribution(event, key, value);
}

void EventLogger::StartLevel(std::string_view givenLevel)
{
    if (!isStarted)
        return;
    const auto level = CleanLevelName(givenLevel);
    TellAnalytics([&](auto& analytics) { analytics.StartLevel(level); });
    Tell("the social network", [&] { SocialReports::Send("fb_mobile_activate_app", 1, {{"fb_level", level}}); });
    TellAttribution("level_start", "action", level);
}

void EventLogger::EndLevel(std::string_view givenLevel, bool won)
{
    if (!isStarted)
        return;
    const auto level = CleanLevelName(givenLevel);
    // Only analytics learns whether the level was won; attribution gets the same level_end for
    // both.
    TellAnalytics([&](auto& analytics) { won ? analytics.FinishLevel(level) : analytics.FailLevel(level); });
    TellAttribution("level_end", "action", level);
}

void EventLogger::LogMainEvent(std::string_view event, std::string_view value)
{
    LogEventTotal(event, "Main", value);
}

void EventLogger::LogSceneEvent(std::string_view event, std::string_view value)
{
    // The map is asked for at each event, so the key follows the player: map "3" gives "theme_3"
    // here and "Theme_3" in LogDayEvent.
    LogEventTotal(event, "theme_" + mapId(), value);
}

void EventLogger::LogDayEvent(std::string_view event, std::string_view value)
{
    LogEventTotal(event, "Theme_" + mapId(), value);
}

void EventLogger::LogOpenPageEvent(std::string_view page)
{
    LogMainEvent("open_page_main", page);
    LogSceneEvent("open_page_scene", page);
}

void EventLogger::LogGuideEvent(std::string_view step)
{
    LogMainEvent("guide_action", step);
    BehaviourEventHelper::GuideEvent(step);
}

std::string EventLogger::GetDeviceInfo()
{
    return engine::Platform::Instance().analytics->DeviceInfo();
}

std::string_view EventLogger::GetNetworkState()
{
    const bool isReachable = engine::Device::Instance().Network() != engine::Reachability::NotReachable;
    return isReachable ? "has_network" : "No_network";
}

} // namespace game
