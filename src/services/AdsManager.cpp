/*
 * Hands the game's video requests to the platform's ads and turns their events into reports, a
 * reward and the return of the sound. ShowVideo stores the callback and takes the listener before
 * it asks for the video, so that an event finds both in place. On an iPhone the sound goes off
 * with the request and comes back with a failure, a reward, a resumed game or the time limit,
 * whichever is first.
 */
#include "services/AdsManager.h"

#include <utility>

#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/platform/Platform.h"
#include "engine/services/Device.h"
#include "services/AdReportUtil.h"
#include "services/CommonDataManager.h"
#include "services/ConsentManager.h"
#include "services/EventLogger.h"
#include "ui/SoundManager.h"

namespace game
{

namespace
{

constexpr const char* defaultPlace = "default";
constexpr float longestSilence = 60; // seconds in which the game runs; under a video it mostly stands still

void ReportDisplay(const AdReporterModel& ad)
{
    auto& log = EventLogger::Instance();
    log.LogEventTotal("play_video_platform", "action", fmt::format("{}_{}_{}", defaultPlace, ad.AdId, ad.Placement));
    log.LogEventTotal("watch_video", "action", defaultPlace);
    AdReportUtil::Instance().ReportRewardVideo(ad, defaultPlace);
}

engine::VideoAds& Ads()
{
    return *engine::Platform::Instance().ads;
}

} // namespace

void AdsManager::Start() const
{
    // The consent is passed on first, so that the ads know it when they start.
    Ads().SetConsent(ConsentManager::Instance().HasConsent());
    Ads().Start();
}

void AdsManager::LoadConfig() const
{
    Ads().Configure(CommonDataManager::Instance().VideoConfig.Get());
}

bool AdsManager::IsCanShow() const
{
    return Ads().CanShow();
}

void AdsManager::ShowVideo(std::function<void()> onWatched)
{
    watched = std::move(onWatched);
    Ads().listener = [](engine::VideoAds::Event event, const std::string& message)
    { Instance().OnEvent(event, message); };
    if (engine::Device::Instance().platform == engine::PlatformKind::IPhone)
    {
        SetSilence(true);
        // Each video has its own number, so a late timer cannot end the silence of a later one:
        // when the timer of video 1 fires during video 2, the numbers differ and nothing happens.
        const auto end = [video = ++videos]
        {
            if (Instance().videos == video)
                Instance().SetSilence(false);
        };
        engine::Platform::Instance().Post(end, longestSilence); // should nobody tell how the video ended
    }
    Ads().Show();
}

void AdsManager::OnPause(bool paused)
{
    Ads().OnPause(paused);
    if (!paused)
        SetSilence(false);
}

void AdsManager::OnEvent(engine::VideoAds::Event event, const std::string& message)
{
    const auto fields = engine::Split<std::string>(message, '@');
    switch (event)
    {
    case engine::VideoAds::Event::Loaded:
        break;
    case engine::VideoAds::Event::Failed:
        SetSilence(false);
        break;
    case engine::VideoAds::Event::Displayed:
        if (fields.size() >= 3 && engine::ParseNumber<double>(fields[2]))
            ReportDisplay({fields[0], fields[1]});
        break;
    case engine::VideoAds::Event::Rewarded:
        SetSilence(false);
        // With fewer than two fields nothing is paid and the callback stays. Otherwise it is taken
        // out before the call, so that a video started inside it can store its own.
        if (const auto reward = fields.size() >= 2 ? std::exchange(watched, {}) : nullptr)
            reward(); // may show the next video
        break;
    }
}

void AdsManager::SetSilence(bool on)
{
    // Several events can end the same silence; the sound manager hears of a change, not of a
    // repetition.
    if (std::exchange(isSilent, on) != on)
        SoundManager::Instance().ChangeAudioSourceState(!on);
}

} // namespace game
