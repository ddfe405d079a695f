// Keeps advertisements of one network loaded, and shows them. A place that has nothing to show makes room for the next
// one after a while. What differs between the networks is a row of a table. A
// desktop has no networks.
#pragma once

#include <functional>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/platform/AdNetwork.h"

namespace game
{

struct AdNetworkKind
{
    const char* name;           // in the settings
    const char* applicationKey; // in the list of the game's ids at the networks
    bool rewardsOnClose;        // who closes it has seen it, unless the network refuses the reward
    bool loadsAll;              // every place at once, not one after the other

    static const AdNetworkKind* Find(const std::string& name);
};

class AdWrapper : public std::enable_shared_from_this<AdWrapper>
{
public:
    struct Waits
    {
        int queue, next; // seconds before the next try to load; the second one when all places have been tried
    };
    using OnResult = std::function<void(bool watched)>;

    AdWrapper(const AdNetworkKind& kind, std::vector<std::string> placements, Waits waits);

    void SetConsent(bool given) const { network->SetConsent(given); }
    void Init(const std::string& applicationId);
    const char* Name() const { return kind.name; }
    bool CanShow(const std::string& placement) const { return ready.contains(placement); }
    void Show(const std::string& placement, OnResult onResult); // told at most once

private:
    void OnEvent(engine::AdNetwork::Event event, const std::string& placement);
    void Finish(bool watched);
    void LoadLater(bool next);
    void Load();

    const AdNetworkKind& kind;
    const std::vector<std::string> placements;
    const Waits waits;
    const std::unique_ptr<engine::AdNetwork> network;
    std::set<std::string> ready;
    std::size_t current = 0; // the place that is loaded, for a network that loads one at a time
    bool isWaiting = false;
    OnResult result;
};

} // namespace game
