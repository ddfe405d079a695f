// Chooses among the networks that have an advertisement of one kind: the preferred place first, unless it has been
// shown often enough and another one is ready. For phones without a service that chooses by itself.
#pragma once

#include <memory>
#include <set>

#include "engine/platform/VideoAds.h"
#include "services/AdsConfig.h"
#include "services/AdWrapper.h"

namespace game
{

class AdMediation final : public engine::VideoAds
{
public:
    explicit AdMediation(const AdKind& kind);

    void SetConsent(bool given) override;
    void Configure(std::string_view settings) override; // there is nothing to show before
    bool CanShow() override;
    void Show() override;

private:
    bool IsBlocked(const std::string& placement) const;
    bool TryShow(bool ignoreBlocks);
    AdWrapper* ReadyAt(const PlacementConfig& placement) const;
    void End(const std::string& advertisement, bool watched) const;

    const AdKind& kind;
    AdsConfig config;
    std::vector<std::shared_ptr<AdWrapper>> wrappers;
    std::set<std::string> shown; // since the start
    bool consent = false;
};

} // namespace game
