// Advertisements of one kind from one network, for games that choose among several networks themselves. By itself it
// never has one.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine
{

class AdNetwork
{
public:
    enum class Event
    {
        Loaded,
        Failed,   // to load
        Rewarded, // it was watched to its reward
        Refused,  // it was watched, but the network doesn't grant the reward
        Closed
    };

    virtual ~AdNetwork() = default;

    virtual void SetConsent(bool) {} // of the player, to the use of what is known of him; without a word, there is none
    virtual void Start(std::string_view /*application id*/) {}
    virtual void Load(std::string_view /*placement*/) {}
    virtual void Show(std::string_view /*placement*/) {}
    virtual void Hide() {} // a banner

    // Hears of events on the main thread, never inside one of the calls above.
    std::function<void(Event, const std::string& placement)> listener;
    // The same for a network that tells in words of its own, always of the place that it was asked about last.
    std::function<void(std::string_view message)> onMessage;
};

} // namespace engine
