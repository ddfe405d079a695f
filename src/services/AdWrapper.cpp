/*
 * Turns the events of one network into a set of placements that can be shown and an answer for
 * whoever asked for the show. Init takes the listener, starts the network and loads; OnEvent then
 * updates the set, answers through Finish or plans another load through LoadLater, which returns
 * to Load after a wait. The waiting flag keeps it to one planned load at a time.
 */
#include "services/AdWrapper.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/platform/Platform.h"

namespace game
{

namespace
{

constexpr int leastWait = 10;

constexpr AdNetworkKind kinds[] = {
    {"FACEBOOK", "FacebookId", true, false},
    {"VUNGLE", "VungleId", false, true},
    {"APPLOVIN", "ApplovinId", false, false},
    {"FACEBOOK_INTERSTITAL", "FacebookId", true, false},
    {"APPLOVIN_INTERSTITIAL", "ApplovinId", true, false},
};

} // namespace

const AdNetworkKind* AdNetworkKind::Find(const std::string& name)
{
    const auto* kind = std::ranges::find(kinds, name, &AdNetworkKind::name);
    return kind == std::end(kinds) ? nullptr : kind;
}

AdWrapper::AdWrapper(const AdNetworkKind& kind, std::vector<std::string> placements, Waits waits)
    : kind(kind),
      placements(std::move(placements)),
      waits(waits),
      network(engine::Platform::Instance().makeAdNetwork(kind.name))
{
}

void AdWrapper::Init(const std::string& applicationId)
{
    network->listener = [this](engine::AdNetwork::Event event, const std::string& placement)
    { OnEvent(event, placement); };
    network->Start(applicationId);
    Load();
}

void AdWrapper::Show(const std::string& placement, OnResult onResult)
{
    result = std::move(onResult);
    // The placement counts as used from here, so CanShow denies it until the network reports it
    // loaded again.
    ready.erase(placement);
    network->Show(placement);
}

void AdWrapper::OnEvent(engine::AdNetwork::Event event, const std::string& placement)
{
    using enum engine::AdNetwork::Event;
    switch (event)
    {
    case Loaded:
        ready.insert(placement);
        break;
    case Failed:
        ready.erase(placement);
        LoadLater(true);
        break;
    case Rewarded:
        Finish(true);
        break;
    case Refused:
        Finish(false);
        break;
    case Closed:
        // If Rewarded or Refused came before, Finish has already emptied the callback and this
        // call does nothing.
        if (kind.rewardsOnClose)
            Finish(true);
        LoadLater(false);
        break;
    }
}

void AdWrapper::Finish(bool watched)
{
    if (const auto tell = std::exchange(result, {})) // it may show the next one
        tell(watched);
}

void AdWrapper::LoadLater(bool next)
{
    // Calls during a wait return before current moves, so several failures in one wait advance it
    // by one place.
    if (std::exchange(isWaiting, true))
        return;
    int wait = waits.queue;
    // With three placements, a failure at 0 moves on to 1 after waits.queue; a failure at 2 makes
    // 3, so it starts over at 0 after waits.next.
    if (next && ++current == placements.size())
    {
        current = 0;
        wait = waits.next;
    }
    // A weak pointer, so that a planned load does not keep the wrapper alive; the wrapper must be
    // owned by a shared_ptr, or this stays empty and nothing is loaded.
    const auto load = [self = weak_from_this()]
    {
        const auto wrapper = self.lock();
        if (!wrapper)
            return;
        // Cleared before loading, so that a failure during Load can plan the next wait.
        wrapper->isWaiting = false;
        wrapper->Load();
    };
    // A wait of 3 seconds becomes 10, one of 30 stays.
    engine::Platform::Instance().Post(load, static_cast<float>(std::max(wait, leastWait)));
}

void AdWrapper::Load()
{
    if (!kind.loadsAll)
        return network->Load(placements.at(current));
    for (const auto& placement : placements)
    {
        if (!ready.contains(placement))
            network->Load(placement);
    }
}

} // namespace game
