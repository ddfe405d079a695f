// Everything that only the machine around the game can do, in one place. The desktop's versions are there from the
// start; a phone or a test puts its own in their place:
//
//     Platform::Instance().ads = std::make_unique<PhoneAds>();
#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/platform/AdNetwork.h"
#include "engine/platform/Analytics.h"
#include "engine/platform/Attribution.h"
#include "engine/platform/CrashReports.h"
#include "engine/platform/Notifications.h"
#include "engine/platform/Phone.h"
#include "engine/platform/SocialNetwork.h"
#include "engine/platform/VideoAds.h"

namespace engine
{

// None of these is ever null, but for the videos.
struct PlatformServices
{
    std::unique_ptr<Phone> phone = std::make_unique<Phone>();
    std::unique_ptr<Notifications> notifications = std::make_unique<Notifications>();
    std::unique_ptr<VideoAds> ads; // none: the game finds its own
    std::unique_ptr<SocialNetwork> social = std::make_unique<SocialNetwork>();
    std::unique_ptr<Analytics> analytics = std::make_unique<Analytics>();
    std::unique_ptr<Attribution> attribution = std::make_unique<Attribution>();
    std::unique_ptr<CrashReports> crashReports = std::make_unique<CrashReports>();
    std::function<std::unique_ptr<AdNetwork>(std::string_view name)> makeAdNetwork = [](std::string_view)
    { return std::make_unique<AdNetwork>(); };
};

class Platform : public PlatformServices
{
public:
    static Platform& Instance();

    // Runs the action on the main thread, in a later Update, after so much game time. Any thread may call this: it is
    // the way in for what the machine has to say.
    void Post(std::function<void()> action, float seconds = 0);

    // Once a frame, after the clock.
    void Update();

private:
    struct Posted
    {
        std::function<void()> action;
        float seconds;
    };

    Platform();

    std::mutex lock;
    std::vector<Posted> posted;
};

} // namespace engine
