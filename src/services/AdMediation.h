// Chooses among the networks that have an advertisement of one kind: the preferred place first, unless it has been
// shown often enough and another one is ready. For phones without a service that chooses by itself.
#pragma once

#include <memory>
#include <set>

#include "services/AdsConfig.h"
#include "services/AdWrapper.h"

namespace game
{

class AdMediation
{
public:
    AdMediation(const AdKind& kind, std::string_view settings);

    bool IsCanShow() const;
    // The function is called at most once, and not at all when there is nothing to show.
    void ShowAd(AdWrapper::OnResult onResult);

private:
    bool IsBlocked(const std::string& placement) const;
    bool TryShow(const AdWrapper::OnResult& onResult, bool ignoreBlocks);
    AdWrapper* ReadyAt(const PlacementConfig& placement) const;

    AdsConfig config;
    std::vector<std::shared_ptr<AdWrapper>> wrappers;
    std::set<std::string> shown; // since the start
};

} // namespace game
