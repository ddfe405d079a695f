/*
 * Loads one banner at a time, and tries again after a fixed wait when it was hidden or failed. The
 * network's events set isLoaded, which CanShow and Show go by. A shared_ptr must own the banner,
 * since the wait holds it weakly, and Init must come first, as it connects the listener.
 */
#include "services/advertisements/AdBanner.h"

#include <stdexcept>
#include <utility>

#include "engine/platform/Platform.h"

namespace game
{

namespace
{

constexpr float secondsBetweenLoads = 50;

} // namespace

AdBanner::AdBanner(std::vector<std::string> places)
    : placements(std::move(places)),
      network(engine::Platform::Instance().makeAdNetwork("Banner_Facebook"))
{
    if (placements.empty())
        throw std::invalid_argument("a banner needs a place");
}

void AdBanner::Init(std::function<void()> loaded)
{
    onLoaded = std::move(loaded);
    network->listener = [this](engine::AdNetwork::Event event, const std::string&) { OnEvent(event); };
    network->Load(Placement());
}

void AdBanner::Show() const
{
    if (isLoaded)
        network->Show(Placement());
}

void AdBanner::Hide()
{
    isLoaded = false;
    network->Hide();
    LoadLater();
}

void AdBanner::OnEvent(engine::AdNetwork::Event event)
{
    isLoaded = event == engine::AdNetwork::Event::Loaded;
    if (isLoaded && onLoaded)
        onLoaded();
    if (event != engine::AdNetwork::Event::Failed)
        return;
    // With two places, failures take current from 0 to 1 to 2, and the remainder in Placement
    // makes 2 the first place again.
    ++current;
    LoadLater();
}

void AdBanner::LoadLater()
{
    if (std::exchange(isWaiting, true))
        return;
    const auto load = [self = weak_from_this()]
    {
        const auto banner = self.lock();
        if (!banner)
            return;
        banner->isWaiting = false;
        // The place is looked up only now, so a failure during the wait still changes what is
        // loaded.
        banner->network->Load(banner->Placement());
    };
    engine::Platform::Instance().Post(load, secondsBetweenLoads);
}

} // namespace game
