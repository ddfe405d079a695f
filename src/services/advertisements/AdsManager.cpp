/*
 * Offers videos and page advertisements to the rest of the game and passes their events on to
 * sound and statistics. Videos come from a service that is chosen at first use and kept in
 * Platform; pages have an AdMediation of their own, made when somebody first asks for one.
 * ShowVideo keeps the caller's reward until OnEvent hears that it was earned. On an iPhone the
 * game is silent meanwhile, and an event, a resume or a timer brings the sound back.
 */
#include "services/advertisements/AdsManager.h"

#include <utility>

#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/platform/Platform.h"
#include "engine/services/Device.h"
#include "services/advertisements/AdMediation.h"
#include "services/advertisements/ConsentManager.h"
#include "services/advertisements/HouseFilms.h"
#include "services/connection/CommonDataManager.h"
#include "services/social/ThirdReporter.h"
#include "services/statistics/AdReportUtil.h"
#include "services/statistics/EventLogger.h"
#include "ui/SoundManager.h"

namespace game
{

namespace
{

constexpr float longestSilence = 60; // seconds in which the game runs; under a video it mostly stands still

// What an event tells of its advertisement; nothing when it tells too little.
std::optional<AdReporterModel> DisplayedAd(const std::string& message)
{
    const auto fields = engine::Split<std::string>(message, '@');
    // "VUNGLE@p1@0" yields VUNGLE and p1. "VUNGLE@p1", as AdMediation sends with a reward, has too
    // few fields and yields nothing.
    if (fields.size() < 3 || !engine::ParseNumber<double>(fields[2]))
        return std::nullopt;
    return AdReporterModel{fields[0], fields[1]};
}

void LogDisplay(const char* event, const AdReporterModel& ad)
{
    EventLogger::Instance().LogEventTotal(event, "action",
                                          fmt::format("{}_{}_{}", AdPlace::Default, ad.AdId, ad.Placement));
}

void ReportVideo(const AdReporterModel& ad)
{
    LogDisplay("play_video_platform", ad);
    EventLogger::Instance().LogEventTotal("watch_video", "action", AdPlace::Default);
    AdReportUtil::Instance().ReportAd("video_imp", ad, AdPlace::Default);
}

void ReportInterstitial(const AdReporterModel& ad)
{
    LogDisplay("play_interstitial_platform", ad);
    AdReportUtil::Instance().ReportAd("interstitial_imp", ad, AdPlace::Default);
    ThirdReporter::ReportInterstitial(ad.AdId);
}

// A phone may bring a service that knows where videos are to be had. Otherwise the game looks for them itself.
engine::VideoAds& Ads()
{
    // A reference, so that the service made below stays in Platform and later calls find it.
    auto& ads = engine::Platform::Instance().ads;
    if (!ads && engine::Device::Instance().platform == engine::PlatformKind::Desktop)
        ads = std::make_unique<HouseFilms>();
    else if (!ads)
        ads = std::make_unique<AdMediation>(rewardedVideos);
    return *ads;
}

} // namespace

void AdsManager::Start() const
{
    // Consent comes first, so that the service knows it when it starts.
    TellConsent();
    Ads().Start();
}

void AdsManager::LoadConfig() const
{
    // Reaches the videos only. The pages read the same settings once, when they are made.
    Ads().Configure(CommonDataManager::Instance().VideoConfig.Get());
}

void AdsManager::TellConsent() const
{
    const bool consent = ConsentManager::Instance().HasConsent();
    Ads().SetConsent(consent);
    // Pages that don't exist yet are told when IsCanShowInterstitial makes them.
    if (interstitials)
        interstitials->SetConsent(consent);
}

bool AdsManager::IsCanShow() const
{
    return Ads().CanShow();
}

void AdsManager::ShowVideo(std::function<void()> onWatched)
{
    // Replaces a reward that was never earned, so an older one can't be paid for this video.
    watched = std::move(onWatched);
    Ads().listener = [](engine::VideoAds::Event event, const std::string& message)
    { Instance().OnEvent(event, message); };
    if (engine::Device::Instance().platform == engine::PlatformKind::IPhone)
    {
        SetSilence(true);
        // The number ties the timer to its own video. If video 1 starts at second 0 and video 2 at
        // second 30, the timer of video 1 finds videos at 2 and leaves the silence alone.
        const auto end = [video = ++videos]
        {
            if (Instance().videos == video)
                Instance().SetSilence(false);
        };
        engine::Platform::Instance().Post(end, longestSilence); // should nobody tell how the video ended
    }
    // Comes last, as events may follow at once and need the listener and the reward.
    Ads().Show();
}

bool AdsManager::IsCanShowInterstitial()
{
    if (!interstitials)
    {
        interstitials = std::make_unique<AdMediation>(interstitialPages);
        // Before Configure, which hands the consent to each network ahead of starting it.
        interstitials->SetConsent(ConsentManager::Instance().HasConsent());
        interstitials->Configure(CommonDataManager::Instance().VideoConfig.Get());
    }
    // The first question only sets the loading going, so a page may be ready just for a later one.
    return interstitials->CanShow();
}

void AdsManager::ShowInterstitial(std::function<void()> onClosed)
{
    // When none is ready, onClosed is not called either.
    if (!IsCanShowInterstitial())
        return;
    interstitials->listener =
        [onClosed = std::move(onClosed)](engine::VideoAds::Event event, const std::string& message)
    {
        if (const auto ad = DisplayedAd(message); ad && event == engine::VideoAds::Event::Displayed)
            ReportInterstitial(*ad);
        // The networks for pages count closing as watched, so a closed page arrives here as
        // Rewarded.
        if (event == engine::VideoAds::Event::Rewarded && onClosed)
            onClosed();
    };
    interstitials->Show();
    EventLogger::Instance().LogEventTotal("interstitial_ad_success", "action", "show");
}

void AdsManager::OnPause(bool paused)
{
    Ads().OnPause(paused);
    // Back in the game, the sound returns even if no event told how the video ended.
    if (!paused)
        SetSilence(false);
}

void AdsManager::OnEvent(engine::VideoAds::Event event, const std::string& message)
{
    switch (event)
    {
    case engine::VideoAds::Event::Loaded:
        break;
    case engine::VideoAds::Event::Failed:
        SetSilence(false);
        break;
    case engine::VideoAds::Event::Displayed:
        if (const auto ad = DisplayedAd(message))
            ReportVideo(*ad);
        break;
    case engine::VideoAds::Event::Rewarded:
        // Before the reward, which may start another video that needs the silence again.
        SetSilence(false);
        // Taking the reward out first means a second event pays nothing, and a video started by
        // the reward can store its own. A message without "@" pays nothing and leaves the reward
        // waiting.
        if (const auto reward = message.find('@') != std::string::npos ? std::exchange(watched, {}) : nullptr)
            reward(); // may show the next video
        break;
    }
}

void AdsManager::SetSilence(bool on)
{
    // Only a real change reaches the SoundManager, so the several ways of ending the silence may
    // overlap.
    if (std::exchange(isSilent, on) != on)
        SoundManager::Instance().ChangeAudioSourceState(!on);
}

} // namespace game
