// Keeps one banner of a network at the lower edge of the screen. A place that has none makes room for the next.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/platform/AdNetwork.h"

namespace game
{

class AdBanner : public std::enable_shared_from_this<AdBanner>
{
public:
    explicit AdBanner(std::vector<std::string> placements); // throws when there is none

    void Init(std::function<void()> onLoaded);
    bool CanShow() const { return isLoaded; }
    void Show() const; // nothing while none is loaded
    void Hide();       // the next one comes after a while

private:
    const std::string& Placement() const { return placements[current % placements.size()]; }
    void OnEvent(engine::AdNetwork::Event event);
    void LoadLater();

    const std::vector<std::string> placements;
    const std::unique_ptr<engine::AdNetwork> network;
    std::function<void()> onLoaded;
    std::size_t current = 0;
    bool isLoaded = false;
    bool isWaiting = false;
};

} // namespace game
