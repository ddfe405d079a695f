/*
 * Starts the outside services and holds back the report tracks until device facts, attribution and
 * remote settings are all there. Each answer sets its flag and calls CheckStartTracker, so they
 * may come in any order and the last one starts the tracks. Flushing the reports does not wait for
 * that: it happens each minute and whenever the game resumes.
 */
#include "services/ThirdManager.h"

#include <utility>

#include "engine/platform/Platform.h"
#include "foundation/saves/CommonDataHandle.h"
#include "services/advertisements/AdsManager.h"
#include "services/connection/CommonDataManager.h"
#include "services/connection/DeviceInfo.h"
#include "services/connection/InsideServices.h"
#include "services/connection/NetLinkManager.h"
#include "services/connection/ServiceConfig.h"
#include "services/social/SocialReports.h"
#include "services/statistics/AdReportUtil.h"
#include "services/statistics/AttributionManager.h"

namespace game
{

namespace
{

constexpr float secondsBetweenFlushes = 60;

} // namespace

void ThirdManager::OnCreate()
{
    InsideServices::StandIn();
    // Comes before the other two requests: without a key it sets its flag but checks nothing, so
    // the flag must be in place when their answers are checked.
    AskForAttribution();
    DeviceInfo::Instance().StartFetch(
        [self = engine::Ref(*this)]
        {
            if (self)
                self->OnDeviceInfoFetched();
        });
    SocialReports::Start();
    NetLinkManager::RequestAppConfig(
        [self = engine::Ref(*this)](bool answered)
        {
            // Done even when the request failed, since both work from saved values.
            AdsManager::Instance().LoadConfig();
            AttributionManager::Instance().PostPending();
            // After a failed request the flag stays false, so the tracks do not start and Group
            // remains -1.
            if (!self || !answered)
                return;
            self->hasRemoteConfig = true;
            self->CheckStartTracker();
        });
    AdsManager::Instance().Start();
    StartRoutine(FlushNowAndThen());
}

void ThirdManager::AskForAttribution()
{
    const auto& app = ServiceConfig::Instance().app;
    hasAttribution = app.AppsFlyer.empty(); // there is nothing to wait for
    if (hasAttribution)
        return;
    const auto onAnswer = [self = engine::Ref(*this)](const std::string& conversion)
    {
        // Handed on before the check, so the conversion is kept even if this component is gone.
        AttributionManager::Instance().OnConversionDataReceived(conversion);
        if (!self)
            return;
        self->hasAttribution = true;
        self->CheckStartTracker();
    };
    engine::Platform::Instance().attribution->Start(app.AppsFlyer, app.AppId, onAnswer);
}

void ThirdManager::OnPause(bool paused)
{
    AdsManager::Instance().OnPause(paused);
    if (!paused)
        AdReportUtil::Instance().Flush();
}

int ThirdManager::Group() const
{
    // A group saved in an earlier run does not count until the settings have arrived in this one.
    return hasRemoteConfig ? CommonDataManager::Instance().NetWorkGroupId.Get() : -1;
}

void ThirdManager::OnDeviceInfoFetched()
{
    auto& saved = CommonDataManager::Instance();
    const auto& device = DeviceInfo::Instance();
    // An id that is already saved stays, and an empty one is not written.
    if (saved.AdvertiseId.Get().empty() && !device.AdvertiseId().empty())
        saved.AdvertiseId.Set(device.AdvertiseId());
    if (auto& country = CommonDataHandle::Instance().UserCountry; country.Get().empty())
        country.Set(device.Facts().CountryCode);
    hasDeviceInfo = true;
    CheckStartTracker();
}

void ThirdManager::CheckStartTracker()
{
    // The exchange is reached when all three flags are set, so an early check does not mark the
    // tracks as started, and a repeated answer does not start them twice.
    if (hasDeviceInfo && hasAttribution && hasRemoteConfig && !std::exchange(isTrackerStarted, true))
        AdReportUtil::Instance().InitTracks();
}

engine::Routine ThirdManager::FlushNowAndThen()
{
    for (;;)
    {
        // The wait comes first, so the first flush is a minute after creation.
        co_await engine::Seconds{secondsBetweenFlushes};
        AdReportUtil::Instance().Flush();
    }
}

} // namespace game
