/*
 * Builds records of starts, advertisements and other events and puts them on two EventTracks.
 * InitTracks fills the shared identity, starts both tracks and reports the start; InitCustomTrack
 * fills it and starts the custom track alone. A record is the event name, then the identity, then
 * the fields of the moment. Both report methods return while their track is off, and the identity
 * is filled before either track starts, so no record is built from a null one.
 */
#include "services/statistics/AdReportUtil.h"

#include <algorithm>
#include <limits>

#include "engine/services/Device.h"
#include "foundation/time/TimeUtil.h"
#include "services/connection/CommonDataManager.h"
#include "services/connection/DeviceInfo.h"
#include "services/connection/ServiceConfig.h"
#include "services/statistics/AttributionManager.h"

namespace game
{

namespace
{

constexpr const char* userActionRoute = "/k5p/v2/userAction";

Json Identity(const std::string& country)
{
    const auto& saved = CommonDataManager::Instance();
    const auto& device = engine::Device::Instance();
    const auto& info = DeviceInfo::Instance();
    return {{"app_name", ServiceConfig::Instance().events.AndroidClientName},
            {"app_version", device.programVersion},
            {"country_code", country},
            {"user_id", saved.UserID.Get()},
            {"bundle_id", device.programId},
            {"idfv", info.DeviceId()},
            {"idfa", info.AdvertiseId()},
            {"android_id", info.DeviceId()},
            {"gaid", info.AdvertiseId()},
            {"appsflyer", saved.AppflyerInfo.Get()},
            {"media_source", AttributionManager::Instance().Info().UserCategory}};
}

// The time of the first record of this installation.
std::string InitTime()
{
    auto& stored = CommonDataManager::Instance().InitTime;
    if (stored.Get().empty())
        stored.Set(TimeUtil::GetCurrentTimeString());
    return stored.Get();
}

// Milliseconds since then, as far as they can be told.
int StayTime()
{
    // A clock that was set back makes this negative, which becomes 0. The upper bound, 2147483647
    // ms, is a little under 25 days; a longer stay is told as that number.
    const auto since = TimeUtil::GetCurrentUTCMilliSeconds() - TimeUtil::ParseTimeString(InitTime());
    return static_cast<int>(std::clamp<std::int64_t>(since, 0, std::numeric_limits<int>::max()));
}

Json Begin(std::string_view event, const Json& identity)
{
    Json record = {{"event_name", event}};
    record.update(identity);
    return record;
}

} // namespace

void AdReportUtil::InitTracks()
{
    auto& saved = CommonDataManager::Instance();
    if (saved.UserID.Get().empty())
        return;
    const auto& config = ServiceConfig::Instance().events;
    const auto& domain = config.isDebug ? config.domain_development : config.domain_production;
    const auto country = saved.UserCountry.Get();
    // This must come before incomeTrack starts, since ReportIncome reads the identity that is
    // filled here. The saved country goes first; the device's facts fill in when it is empty.
    StartCustomTrack(country.empty() ? DeviceInfo::Instance().Facts().CountryCode : country);
    incomeTrack.Start(domain.empty() ? "" : domain + "/" + config.AndroidClientRoute, config.AndroidClientName);
    if (!incomeTrack.IsOn())
        return;
    // ReportIncome stores InitTime as a side effect, so this test has to come before the report of
    // launch. When no time is stored yet, first_launch and launch both go out, in that order;
    // afterwards only launch does.
    if (saved.InitTime.Get().empty())
        ReportIncome("first_launch");
    ReportIncome("launch");
    if (saved.AppflyerInfo.Get().empty() || !saved.ConfirmChannel.Get().empty())
        return;
    // Once this is set, later starts return above, so channel_confirm is reported a single time.
    saved.ConfirmChannel.Set("confirmed");
    ReportIncome("channel_confirm");
    ReportCustomEvent("channel_confirm", "action", "first");
}

void AdReportUtil::InitCustomTrack()
{
    // A null identity means that StartCustomTrack has not run yet. A later InitTracks still
    // replaces what is set here, with the country that it finds.
    if (identity.is_null())
        StartCustomTrack(CommonDataManager::Instance().UserCountry.Get());
}

void AdReportUtil::StartCustomTrack(const std::string& country)
{
    const auto& config = ServiceConfig::Instance().events;
    identity = Identity(country);
    customTrack.Start(config.domain_user_action.empty() ? "" : config.domain_user_action + userActionRoute,
                      config.AndroidClientName);
}

void AdReportUtil::ReportAd(const std::string& kind, const AdReporterModel& ad, std::string_view place)
{
    if (ad.Placement.empty())
        return;
    ReportIncome(kind, ad, place);
    // One advertisement gives two records: a kind of "show" goes to the income track as "show" and
    // to the custom track as "AD_show", with AdId as the action and Placement as the value.
    ReportCustomEvent("AD_" + kind, ad.AdId, ad.Placement);
}

void AdReportUtil::ReportCustomEvent(std::string_view event, std::string_view action, std::string_view value)
{
    if (!customTrack.IsOn() || CommonDataManager::Instance().UserID.Get().empty())
        return;
    auto record = Begin(event, identity);
    record.update({{"country", ""},
                   {"pkgname", ""},
                   {"init_time", InitTime()},
                   {"stay_time", StayTime()},
                   {"time", TimeUtil::GetCurrentTimeString()},
                   {"action", action},
                   {"values", value},
                   {"groups", std::to_string(CommonDataManager::Instance().NetWorkGroupId.Get())}});
    customTrack.Add(std::move(record));
}

void AdReportUtil::ReportIncome(std::string_view event, const AdReporterModel& ad, std::string_view place)
{
    if (!incomeTrack.IsOn())
        return;
    auto record = Begin(event, identity);
    record.update({{"country", identity["country_code"]},
                   {"pkgname", identity["bundle_id"]},
                   {"init_time", InitTime()},
                   {"stay_time", StayTime()},
                   {"time", TimeUtil::GetCurrentTimeString()},
                   {"currency_code", ""},
                   {"product_id", ""},
                   {"product_name", ""},
                   {"price", 0.0},
                   {"ad_platform", ad.AdId},
                   {"placement_key", place},
                   {"placement_id", ad.Placement},
                   {"order_id", ""}});
    const bool isStart = event == "launch" || event == "first_launch";
    // Has to follow the update above, whose stay_time and time it replaces.
    if (isStart)
        record.update({{"stay_time", 0}, {"time", InitTime()}}); // starts carry the time of the installation
    incomeTrack.Add(std::move(record));
}

void AdReportUtil::Flush()
{
    incomeTrack.Flush();
    customTrack.Flush();
}

} // namespace game
