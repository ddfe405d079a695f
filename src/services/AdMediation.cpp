/*
 * Shows advertisements of one kind through one wrapper for each known network. Configure reads the
 * placements, groups them by network and builds the wrappers; before that nothing is ready. Show
 * takes the first ready placement in the configured order, and End reports the outcome to the
 * listener.
 */
#include "services/AdMediation.h"

#include <algorithm>

#include "engine/core/World.h"
#include "foundation/ResourceUtil.h"
#include "services/CommonDataManager.h"
#include "services/ServiceTexts.h"

namespace game
{

namespace
{

// The game's ids at the networks: from afar, else those that it was shipped with.
Json ApplicationIds()
{
    auto ids = FromOutside(CommonDataManager::Instance().AdkeyConfig.Get());
    return ids.is_object() ? ids : ResourceUtil::GetConfig<Json>("Adconfig/An_adConfig").value_or(Json::object());
}

} // namespace

AdMediation::AdMediation(const AdKind& kind) : kind(kind), config(kind, "") {}

void AdMediation::SetConsent(bool given)
{
    // Kept as well, because Configure builds new wrappers that have to be told.
    consent = given;
    for (const auto& wrapper : wrappers)
        wrapper->SetConsent(given);
}

void AdMediation::Configure(std::string_view settings)
{
    config = AdsConfig(kind, settings);
    wrappers.clear();
    Dictionary<std::string, std::vector<std::string>> places;
    for (const auto& placement : config.Placements())
        places[placement.Name].push_back(placement.PlacementId);
    const auto ids = ApplicationIds();
    for (const auto& [name, placements] : places)
    {
        const auto* network = AdNetworkKind::Find(name);
        // Placements of an unknown network get no wrapper, so ReadyAt passes over them.
        if (!network)
            continue;
        const AdWrapper::Waits waits{config.QueueWaitTime(), config.NextWaitTime()};
        const auto& wrapper = wrappers.emplace_back(std::make_shared<AdWrapper>(*network, placements, waits));
        wrapper->SetConsent(consent);
        wrapper->Init(ServiceTexts::Member(ids, network->applicationKey));
    }
}

bool AdMediation::CanShow()
{
    return std::ranges::any_of(config.Placements(), [this](const auto& placement) { return ReadyAt(placement); });
}

void AdMediation::Show()
{
    // Blocks only set an order: if nothing else is ready, a blocked placement is shown after all.
    if (!TryShow(false))
        TryShow(true);
}

bool AdMediation::TryShow(bool ignoreBlocks)
{
    for (const auto& placement : config.Placements())
    {
        auto* wrapper = ReadyAt(placement);
        if (!wrapper || (!ignoreBlocks && IsBlocked(placement.PlacementId)))
            continue;
        // Counted before the outcome is known, so a failed showing uses up a turn too.
        shown.insert(placement.PlacementId);
        config.Reduce(placement.PlacementId);
        // The callback holds its own copy of the name, since Configure may replace the placements
        // meanwhile.
        wrapper->Show(placement.PlacementId, [this, advertisement = placement.Name + "@" + placement.PlacementId](
                                                 bool watched) { End(advertisement, watched); });
        return true;
    }
    return false;
}

void AdMediation::End(const std::string& advertisement, bool watched) const
{
    const auto tell = listener; // it may replace itself
    if (!tell)
        return;
    // Told only at the end, and before a failure as well.
    tell(Event::Displayed, advertisement + "@0"); // networks don't tell what they pay
    tell(watched ? Event::Rewarded : Event::Failed, advertisement);
}

bool AdMediation::IsBlocked(const std::string& placement) const
{
    // During the first interval one showing blocks a placement; later its remaining count decides.
    const bool isQueueing = engine::Now() < static_cast<float>(config.QueueResetInterval());
    return isQueueing ? shown.contains(placement) : config.CountOf(placement) < 1;
}

AdWrapper* AdMediation::ReadyAt(const PlacementConfig& placement) const
{
    const auto wrapper = std::ranges::find(wrappers, placement.Name, &AdWrapper::Name);
    // The wrapper stays owned by the list, so the pointer is good only until the next Configure.
    return wrapper != wrappers.end() && (*wrapper)->CanShow(placement.PlacementId) ? wrapper->get() : nullptr;
}

} // namespace game
