// Which networks the advertisements of one kind come from, in which order, and how often each place may be shown before
// others are preferred. The counts survive the program and begin anew after some hours.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "foundation/Json.h"

namespace game
{

struct PlacementConfig
{
    std::string Name; // of the network
    std::string PlacementId;
    int PlayCount = 0; // that were left when the settings were read
};

// Where the settings and counts of a kind lie.
struct AdKind
{
    const char* placements; // in the settings
    const char* counts;     // in the store
    const char* resetTime;
};
inline constexpr AdKind rewardedVideos{"/placement_config/global", "video_cap_time", "video_Reset_time"};
inline constexpr AdKind interstitialPages{"/interstitial_ads_config/placement_config/global", "inter_cap_time",
                                          "inter_reset_time"};

class AdsConfig
{
public:
    // Faulty settings are logged and name no places; a faulty place is logged and left out.
    AdsConfig(const AdKind& kind, std::string_view settings);

    const std::vector<PlacementConfig>& Placements() const { return placements; } // the preferred ones first
    int CountOf(const std::string& placement) const;                              // that are left
    void Reduce(const std::string& placement);
    void Reset(const std::string& placement); // two are left again

    std::int64_t CapResetInterval() const { return capResetInterval; }
    std::int64_t QueueResetInterval() const { return queueResetInterval; }
    int QueueWaitTime() const { return queueWaitTime; }
    int NextWaitTime() const { return nextWaitTime; }

private:
    void Read(const Json& settings);
    void ReadPlace(const std::string& entry);
    void BeginPeriod();

    const AdKind* kind;
    std::vector<PlacementConfig> placements;
    Dictionary<std::string, int> counts;
    // Seconds
    std::int64_t capResetInterval = 0;   // after which the counts begin anew
    std::int64_t queueResetInterval = 0; // so long after the start, each place is shown once before any is shown again
    int queueWaitTime = 10;              // before the next try to load
    int nextWaitTime = 120;              // the same when all places have been tried
};

} // namespace game
