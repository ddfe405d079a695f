// Chooses among the networks that have an advertisement of one kind: the preferred place first, unless it has been
// shown often enough and another one is ready. For phones without a service that chooses by itself.
#pragma once

#include <memory>
#include <set>

#include "engine/platform/VideoAds.h"
#include "services/advertisements/AdsConfig.h"
#include "services/advertisements/AdWrapper.h"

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

    // A video in the place of a page, from a network that allows it.
    bool CanShowAsPage() const;
    void ShowAsPage();

    void ResetPlayCount(std::string_view network); // when it has new advertisements

private:
    bool IsBlocked(const std::string& placement) const;
    bool TryShow(bool ignoreBlocks);
    AdWrapper* ReadyAt(const PlacementConfig& placement) const;
    const PlacementConfig* PlaceForPage() const;
    void ShowAt(const PlacementConfig& placement);
    void End(const std::string& advertisement, bool watched) const;

    const AdKind& kind;
    AdsConfig config;
    std::vector<std::shared_ptr<AdWrapper>> wrappers;
    std::set<std::string> shown; // since the start
    bool consent = false;
};

} // namespace game
