// The bridge to the rewarded videos that the phone's advertising service plays. By itself it never has one.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine
{

class VideoAds
{
public:
    enum class Event
    {
        Loaded,    // free text
        Failed,    // free text
        Displayed, // "<ad id>@<placement>@<earnings of a thousand views>"
        Rewarded   // "<ad id>@<placement>": the view was watched to its reward
    };

    virtual ~VideoAds() = default;

    virtual void SetConsent(bool) {} // of the player, to the use of what is known of him; without a word, there is none
    virtual void Start() {}
    virtual void Configure(std::string_view /*json*/) {}
    virtual bool CanShow() { return false; }
    virtual void Show() {}
    virtual void OnPause(bool) {} // the game went to the background or came back

    // Hears of events on the main thread, never inside one of the calls above.
    std::function<void(Event, const std::string& message)> listener;
};

} // namespace engine
