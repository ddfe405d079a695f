// For tests: takes the place of the platform's services for as long as it lives, and writes down what the program asks
// of them, one line a call:
//
//     PlatformRecorder platform;
//     ...
//     EXPECT_EQ(platform.calls, (std::vector<std::string>{"cancel notifications", "notify 18000 Title: Message"}));
//
// What a service has to say is said by the test: Platform::Instance().ads->listener(VideoAds::Event::Rewarded,
// "ad@place").
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/platform/Platform.h"

namespace engine
{

class PlatformRecorder
{
public:
    PlatformRecorder();
    ~PlatformRecorder();
    PlatformRecorder(const PlatformRecorder&) = delete;
    PlatformRecorder& operator=(const PlatformRecorder&) = delete;

    std::vector<std::string> calls;

    // How the services answer.
    bool videoReady = true;
    bool socialStarts = true;
    bool loginWorks = true;
    std::string socialReply = "{}";
    std::string advertisingId; // refused while empty

    std::function<void(const std::string&)> tellConversion; // what the attribution service would call

    std::map<std::string, AdNetwork*, std::less<>> adNetworks; // the latest of each name

private:
    PlatformServices former;
};

} // namespace engine
