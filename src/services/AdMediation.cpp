#include "services/AdMediation.h"

#include <algorithm>

#include "engine/core/World.h"
#include "foundation/ResourceUtil.h"
#include "services/CommonDataManager.h"
#include "services/ConsentManager.h"

namespace game
{

namespace
{

// The game's ids at the networks: from afar, else those that it was shipped with.
Json ApplicationIds()
{
    auto ids = Json::parse(CommonDataManager::Instance().AdkeyConfig.Get(), nullptr, false);
    return ids.is_object() ? ids : ResourceUtil::GetConfig<Json>("Adconfig/An_adConfig").value_or(Json::object());
}

} // namespace

AdMediation::AdMediation(const AdKind& kind, std::string_view settings) : config(kind, settings)
{
    Dictionary<std::string, std::vector<std::string>> places;
    for (const auto& placement : config.Placements())
        places[placement.Name].push_back(placement.PlacementId);
    const auto ids = ApplicationIds();
    for (const auto& [name, placements] : places)
    {
        const auto* network = AdNetworkKind::Find(name);
        if (!network)
            continue;
        const AdWrapper::Waits waits{config.QueueWaitTime(), config.NextWaitTime()};
        wrappers.push_back(std::make_shared<AdWrapper>(*network, placements, waits));
        wrappers.back()->Init(ids.value(network->applicationKey, ""), ConsentManager::Instance().HasConsent());
    }
}

bool AdMediation::IsCanShow() const
{
    return std::ranges::any_of(config.Placements(), [this](const auto& placement) { return ReadyAt(placement); });
}

void AdMediation::ShowAd(AdWrapper::OnResult onResult)
{
    if (!TryShow(onResult, false))
        TryShow(onResult, true);
}

bool AdMediation::TryShow(const AdWrapper::OnResult& onResult, bool ignoreBlocks)
{
    for (const auto& placement : config.Placements())
    {
        auto* wrapper = ReadyAt(placement);
        if (!wrapper || (!ignoreBlocks && IsBlocked(placement.PlacementId)))
            continue;
        shown.insert(placement.PlacementId);
        config.Reduce(placement.PlacementId);
        wrapper->Show(placement.PlacementId, onResult);
        return true;
    }
    return false;
}

bool AdMediation::IsBlocked(const std::string& placement) const
{
    const bool isQueueing = engine::World::Instance().Time().Now() < static_cast<float>(config.QueueResetInterval());
    return isQueueing ? shown.contains(placement) : config.CountOf(placement) < 1;
}

AdWrapper* AdMediation::ReadyAt(const PlacementConfig& placement) const
{
    const auto wrapper = std::ranges::find(wrappers, placement.Name, &AdWrapper::Name);
    return wrapper != wrappers.end() && (*wrapper)->CanShow(placement.PlacementId) ? wrapper->get() : nullptr;
}

} // namespace game
