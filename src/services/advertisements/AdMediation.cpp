/*
 * Builds one AdWrapper for each usable network in the settings and picks among their places in the
 * order of AdsConfig. Configure must come first; until then there are no places and nothing is
 * ready. Show makes a pass that respects the blocks and then one that does not, and ShowAt hands
 * the chosen place to its wrapper. The wrapper's answer comes back through End, which turns it
 * into events for the listener.
 */
#include "services/advertisements/AdMediation.h"

#include <algorithm>

#include "engine/core/World.h"
#include "foundation/content/ResourceUtil.h"
#include "services/connection/CommonDataManager.h"
#include "services/connection/DebugLog.h"
#include "services/connection/ServiceTexts.h"

namespace game
{

namespace
{

// From afar, else those that the game was shipped with.
AppAdsModel ApplicationIds()
{
    if (const auto ids = ServiceTexts::Read<AppAdsModel>(CommonDataManager::Instance().AdkeyConfig.Get()))
        return *ids;
    return ResourceUtil::GetConfig<AppAdsModel>("Adconfig/An_adConfig").value_or(AppAdsModel());
}

} // namespace

AdMediation::AdMediation(const AdKind& kind) : kind(kind), config(kind, "") {}

void AdMediation::SetConsent(bool given)
{
    consent = given;
    for (const auto& wrapper : wrappers)
        wrapper->SetConsent(given);
}

void AdMediation::Configure(std::string_view settings)
{
    config = AdsConfig(kind, settings);
    // Pending loads of the old wrappers lapse with them, since they hold only weak pointers. The
    // set of shown places stays.
    wrappers.clear();
    Dictionary<std::string, std::vector<PlacementConfig>> places;
    for (const auto& placement : config.Placements())
        places[placement.Name].push_back(placement);
    const auto ids = ApplicationIds();
    DebugLog::Ads().IsLog = ids.isDebug;
    for (const auto& [name, placements] : places)
    {
        const auto* network = AdNetworkKind::Find(name);
        // A network without a row in the table or without an application id gets no wrapper, so
        // ReadyAt returns null for its places.
        if (!network || (ids.*network->applicationId).empty())
            continue;
        const AdWrapper::Waits waits{config.QueueWaitTime(), config.NextWaitTime()};
        const auto& wrapper = wrappers.emplace_back(std::make_shared<AdWrapper>(*network, placements, waits));
        // Consent goes in before Init, which starts the network and may load at once.
        wrapper->SetConsent(consent);
        wrapper->Init(ids.*network->applicationId);
    }
}

bool AdMediation::CanShow()
{
    return std::ranges::any_of(config.Placements(), [this](const auto& placement) { return ReadyAt(placement); });
}

void AdMediation::Show()
{
    // Rather than show nothing, the second pass takes a place that has had its share. That is why
    // CanShow need not ask about blocks.
    if (!TryShow(false))
        TryShow(true);
}

bool AdMediation::TryShow(bool ignoreBlocks)
{
    for (const auto& placement : config.Placements())
    {
        if (!ReadyAt(placement) || (!ignoreBlocks && IsBlocked(placement.PlacementId)))
            continue;
        shown.insert(placement.PlacementId);
        config.Reduce(placement.PlacementId);
        ShowAt(placement);
        return true;
    }
    return false;
}

void AdMediation::ShowAt(const PlacementConfig& placement)
{
    DebugLog::Ads().Log("{} shows {}", placement.Name, placement.PlacementId);
    ReadyAt(placement)->Show(placement.PlacementId,
                             [this, advertisement = placement.Name + "@" + placement.PlacementId](bool watched)
                             { End(advertisement, watched); });
}

const PlacementConfig* AdMediation::PlaceForPage() const
{
    const auto place = std::ranges::find_if(config.Placements(),
                                            [this](const auto& placement)
                                            {
                                                const auto* wrapper = ReadyAt(placement);
                                                return wrapper && wrapper->ServesPages();
                                            });
    return place == config.Placements().end() ? nullptr : &*place;
}

bool AdMediation::CanShowAsPage() const
{
    return PlaceForPage();
}

void AdMediation::ShowAsPage()
{
    // Unlike TryShow, this neither lowers the place's count in AdsConfig nor marks it as shown.
    if (const auto* placement = PlaceForPage())
        ShowAt(*placement);
}

void AdMediation::ResetPlayCount(std::string_view network)
{
    for (const auto& placement : config.Placements())
    {
        if (placement.Name == network)
            config.Reset(placement.PlacementId);
    }
}

void AdMediation::End(const std::string& advertisement, bool watched) const
{
    const auto tell = listener; // it may replace itself
    if (!tell)
        return;
    // AdsManager reports a display only if the message has three fields and the last is a number,
    // so "VUNGLE@p1" goes out as "VUNGLE@p1@0".
    tell(Event::Displayed, advertisement + "@0"); // networks don't tell what they pay
    tell(watched ? Event::Rewarded : Event::Failed, advertisement);
}

bool AdMediation::IsBlocked(const std::string& placement) const
{
    // With a queue interval of 300 seconds, a place shown at second 20 is blocked until second
    // 300. From then on only a count below 1 blocks it.
    const bool isQueueing = engine::Now() < config.QueueResetInterval();
    return isQueueing ? shown.contains(placement) : config.CountOf(placement) < 1;
}

AdWrapper* AdMediation::ReadyAt(const PlacementConfig& placement) const
{
    const auto wrapper = std::ranges::find(wrappers, placement.Name, &AdWrapper::Name);
    return wrapper != wrappers.end() && (*wrapper)->CanShow(placement.PlacementId) ? wrapper->get() : nullptr;
}

} // namespace game
