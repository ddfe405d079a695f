// Keeps advertisements of one network loaded, and shows them. A place that has nothing to show makes room for the next
// one after a while. What differs between the networks is a row of a table. A desktop has no networks.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <set>
#include <span>
#include <string>
#include <vector>

#include "engine/platform/AdNetwork.h"
#include "services/advertisements/AdsConfig.h"

namespace game
{

// The game's ids at the networks: "Adconfig/An_adConfig", or from afar.
struct AppAdsModel
{
    std::string AdmobId, VungleId, IronSourceId, FacebookId, ApplovinId, EngineAdsId;
    bool isDebug = false; // notes for developers are written
    JSON_RECORD(AppAdsModel, AdmobId, VungleId, IronSourceId, FacebookId, ApplovinId, EngineAdsId, isDebug)
};

struct AdNetworkKind
{
    // What a network says in words of its own.
    struct Message
    {
        std::string_view text;
        std::optional<engine::AdNetwork::Event> event; // none: nothing of interest
        bool isWhole = false;                          // else it may stand among others
    };

    const char* name; // in the settings
    std::string AppAdsModel::* applicationId;
    bool rewardsOnClose = false; // who closes it has seen it, unless the network refuses the reward
    bool loadsAll = false;       // all places, one by one; else one place at a time
    bool takesTurns = false;     // a place that was shown often enough makes room for the next, too
    bool servesPages = false;    // its videos may stand in the place of a page
    std::span<const Message> messages{};

    static const AdNetworkKind* Find(const std::string& name);
};

class AdWrapper : public std::enable_shared_from_this<AdWrapper>
{
public:
    struct Waits
    {
        int queue, next; // seconds before the next try to load; the second one once when all places have been tried
    };
    using OnResult = std::function<void(bool watched)>;

    AdWrapper(const AdNetworkKind& kind, std::vector<PlacementConfig> placements, Waits waits);

    void SetConsent(bool given) const { network->SetConsent(given); }
    void Init(const std::string& applicationId);
    const char* Name() const { return kind.name; }
    bool ServesPages() const { return kind.servesPages; }
    bool CanShow(const std::string& placement) const { return ready.contains(placement); }
    void Show(const std::string& placement, OnResult onResult); // told at most once

private:
    void OnEvent(engine::AdNetwork::Event event, const std::string& placement);
    void OnMessage(std::string_view text);
    void Finish(bool watched);
    void LoadLater(bool next);
    void LoadAllFrom(std::size_t first);
    void After(int seconds, std::function<void()> action);
    void GoOn();
    void TakeTurn();
    void CountPlay();
    const std::string& Placement() const { return placements.at(current).PlacementId; }

    const AdNetworkKind& kind;
    std::vector<PlacementConfig> placements;
    const Waits waits;
    const std::unique_ptr<engine::AdNetwork> network;
    std::set<std::string> ready;
    std::size_t current = 0; // the place that is loaded, for a network that loads one at a time
    int rounds = 0;          // in which all places were loaded, for one that loads them all
    bool hasWrapped = false;
    bool isWaiting = false;
    OnResult result;
};

} // namespace game
