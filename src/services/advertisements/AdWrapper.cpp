/*
 * Drives one network: events, or messages translated into events by the kind's table, fill the set
 * of ready places and set off the next load. Most networks in the table keep a single place
 * loaded, at index current, and move on when it fails; one with loadsAll walks through all its
 * places instead. Loads after the first go through LoadLater, where isWaiting allows one wait at a
 * time. A shared_ptr must own the wrapper before Init, because After holds it weakly, and there
 * must be at least one place.
 */
#include "services/advertisements/AdWrapper.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/platform/Platform.h"
#include "services/connection/DebugLog.h"

namespace game
{

namespace
{

// Seconds. A shorter wait from the settings is raised to this, so 3 becomes 10.
constexpr int leastWait = 10;

using enum engine::AdNetwork::Event;

// The first that fits counts.
constexpr AdNetworkKind::Message videoMessages[] = {
    {"DISPLAYEDINTER", {}},         {"HIDDENREWARDED", Closed},       {"LOADEDREWARDED", Loaded},
    {"LOADREWARDEDFAILED", Failed}, {"REWARDAPPROVEDINFO", Rewarded},
};
// There is no row for a reward, because this kind counts as watched when it is closed.
constexpr AdNetworkKind::Message pageMessages[] = {
    {"DISPLAYEDINTER", {}},
    {"HIDDENINTER", Closed},
    {"LOADEDINTER", Loaded},
    {"LOADINTERFAILED", Failed, true},
};

constexpr AdNetworkKind kinds[] = {
    {.name = "FACEBOOK",
     .applicationId = &AppAdsModel::FacebookId,
     .rewardsOnClose = true,
     .takesTurns = true,
     .servesPages = true},
    {.name = "VUNGLE", .applicationId = &AppAdsModel::VungleId, .loadsAll = true},
    {.name = "APPLOVIN", .applicationId = &AppAdsModel::ApplovinId, .messages = videoMessages},
    {.name = "FACEBOOK_INTERSTITAL",
     .applicationId = &AppAdsModel::FacebookId,
     .rewardsOnClose = true,
     .takesTurns = true},
    {.name = "APPLOVIN_INTERSTITIAL",
     .applicationId = &AppAdsModel::ApplovinId,
     .rewardsOnClose = true,
     .messages = pageMessages},
};

bool HasPlays(const PlacementConfig& placement)
{
    return placement.PlayCount > 0;
}

} // namespace

const AdNetworkKind* AdNetworkKind::Find(const std::string& name)
{
    const auto* kind = std::ranges::find(kinds, name, &AdNetworkKind::name);
    return kind == std::end(kinds) ? nullptr : kind;
}

AdWrapper::AdWrapper(const AdNetworkKind& kind, std::vector<PlacementConfig> placements, Waits waits)
    : kind(kind),
      placements(std::move(placements)),
      waits(waits),
      network(engine::Platform::Instance().makeAdNetwork(kind.name))
{
}

void AdWrapper::Init(const std::string& applicationId)
{
    // Both handlers are in place before Start, so nothing the network says early is lost.
    network->listener = [this](engine::AdNetwork::Event event, const std::string& placement)
    { OnEvent(event, placement); };
    network->onMessage = [this](std::string_view text) { OnMessage(text); };
    network->Start(applicationId);
    if (kind.loadsAll)
        return LoadLater(false);
    TakeTurn();
    network->Load(Placement());
}

void AdWrapper::Show(const std::string& placement, OnResult onResult)
{
    // Stored before the network shows anything, so that an early answer finds it. An older result
    // still unanswered is dropped.
    result = std::move(onResult);
    ready.erase(placement);
    --placements.at(current).PlayCount;
    network->Show(placement);
}

void AdWrapper::OnMessage(std::string_view text)
{
    const auto fits = [text](const AdNetworkKind::Message& message)
    { return message.isWhole ? text == message.text : text.find(message.text) != text.npos; };
    // A row without an event ends the search too, so its text is ignored even if a later row would
    // fit.
    const auto message = std::ranges::find_if(kind.messages, fits);
    if (message != kind.messages.end() && message->event)
        OnEvent(*message->event, Placement());
}

void AdWrapper::OnEvent(engine::AdNetwork::Event event, const std::string& placement)
{
    // Picked by the event's numeric value, so the texts must stand in the order of the
    // enumerators.
    constexpr std::string_view names[] = {"loaded", "failed", "rewarded", "refused", "closed"};
    DebugLog::Ads().Log("{} {}: {}", kind.name, placement, names[static_cast<int>(event)]);
    switch (event)
    {
    case Loaded:
        ready.insert(placement);
        if (kind.loadsAll)
            LoadLater(false);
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
        // Rewarded and Refused have already used up the result, so closing pays only when neither
        // came before it.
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
    if (std::exchange(isWaiting, true))
        return;
    if (kind.loadsAll)
        return LoadAllFrom(0);
    // GoOn sets hasWrapped on returning to the first place. With three places that all fail, the
    // tries go 0, 1, 2 and 0 after the queue wait each, and only the failure of that second 0 is
    // followed by the longer wait, once.
    const int wait = std::exchange(hasWrapped, false) ? waits.next : waits.queue;
    After(std::max(wait, leastWait),
          [this, next]
          {
              // Cleared before Load, so that a failure reported at once can begin the next wait.
              isWaiting = false;
              next ? GoOn() : TakeTurn();
              network->Load(Placement());
              CountPlay();
          });
}

// Those that have nothing to show, one after a while and the others likewise.
void AdWrapper::LoadAllFrom(std::size_t first)
{
    constexpr int hastyRounds = 2, calmWait = 90;
    After(rounds < hastyRounds ? leastWait : calmWait,
          [this, first]
          {
              // Of three places with only the second ready, the first step loads index 0, the next
              // skips 1 and loads 2, and the last finds none and ends the round. isWaiting stays
              // set until then, so events meanwhile start no second walk.
              const auto place = std::find_if(placements.begin() + static_cast<std::ptrdiff_t>(first), placements.end(),
                                              [this](const auto& one) { return !CanShow(one.PlacementId); });
              if (place == placements.end())
              {
                  ++rounds;
                  isWaiting = false;
                  return;
              }
              network->Load(place->PlacementId);
              LoadAllFrom(static_cast<std::size_t>(place - placements.begin()) + 1);
          });
}

void AdWrapper::After(int seconds, std::function<void()> action)
{
    // The action may use the wrapper's bare this, because it runs only while the locked pointer
    // keeps the wrapper alive.
    const auto act = [self = weak_from_this(), action = std::move(action)]
    {
        if (const auto alive = self.lock())
            action();
    };
    engine::Platform::Instance().Post(act, static_cast<float>(seconds));
}

void AdWrapper::GoOn()
{
    current = (current + 1) % placements.size();
    hasWrapped = current == 0;
}

void AdWrapper::TakeTurn()
{
    // The search starts at the front, so the preferred place wins: with plays left of 0, 2 and 1
    // and current at 0, current becomes 1. If none has plays left, it stays.
    const auto next = std::ranges::find_if(placements, HasPlays);
    if (kind.takesTurns && !HasPlays(placements.at(current)) && next != placements.end())
        current = static_cast<std::size_t>(next - placements.begin());
}

// Each load counts as well. When all places have been shown often enough by then, each has two more.
void AdWrapper::CountPlay()
{
    --placements.at(current).PlayCount;
    if (std::ranges::any_of(placements, HasPlays))
        return;
    // Set, not added, so counts that fell below zero are made good as well. These are the
    // wrapper's own copies; the stored counts in AdsConfig don't change.
    for (auto& placement : placements)
        placement.PlayCount = 2;
}

} // namespace game
