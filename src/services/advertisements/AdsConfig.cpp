/*
 * Turns the settings' JSON text into an ordered list of places and keeps the number of showings
 * left for each. The constructor reads the intervals, then takes over or clears the stored counts,
 * then reads the places. Afterwards Reduce writes the counts to the store, under keys that belong
 * to the kind.
 */
#include "services/advertisements/AdsConfig.h"

#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "engine/services/Store.h"
#include "foundation/numbers/ConvertUtils.h"
#include "foundation/time/TimeUtil.h"

namespace game
{

AdsConfig::AdsConfig(const AdKind& kind, std::string_view settings) : kind(&kind)
{
    if (settings.empty())
        return;
    const bool isSound = engine::Contain("the advertisements", "their settings",
                                         [&]
                                         {
                                             const auto root = FromOutside(settings);
                                             if (!root.is_object())
                                                 throw std::invalid_argument("they are no JSON object");
                                             Read(root);
                                         });
    if (!isSound)
        placements.clear();
}

void AdsConfig::Read(const Json& settings)
{
    int minutes = 0, hours = 0;
    ReadMember(settings, "queue_reset_interval", minutes);
    ReadMember(settings, "queue_load_interval", queueWaitTime);
    ReadMember(settings, "queue_over_interval", nextWaitTime);
    ReadMember(settings, "cap_reset_interval", hours);
    // Widened before multiplying, so that a large number of minutes can't overflow an int.
    queueResetInterval = std::int64_t{minutes} * 60;
    capResetInterval = std::int64_t{hours} * 3600;
    // Has to come before the places are read, since ReadPlace keeps a count that is there already.
    BeginPeriod();
    constexpr int mostPlaces = 100; // more would only hold up the start
    int places = 0;
    for (const auto& entry : settings.at(Json::json_pointer(kind->placements)))
    {
        // Faulty entries use up the limit too.
        if (++places > mostPlaces)
            break;
        engine::Contain("the advertisements", "one of their places", [&] { ReadPlace(entry.get<std::string>()); });
    }
}

// "NETWORK#placement#3"
void AdsConfig::ReadPlace(const std::string& entry)
{
    const auto fields = engine::Split<std::string>(entry, '#');
    if (fields.size() < 2)
        return;
    // With 1 stored for "p", the entry "NETWORK#p#3" keeps 1; without a stored count it begins at
    // 3. A missing third field throws, and Read leaves that place out.
    const auto count = counts.emplace(fields[1], ConvertUtils::RoundedInt(fields.at(2))).first;
    placements.push_back({fields[0], fields[1], count->second});
}

void AdsConfig::BeginPeriod()
{
    auto& store = engine::Store::Instance();
    const auto now = TimeUtil::GetCurrentUTCSeconds();
    const auto begin = store.Text(kind->resetTime);
    // Without a stored time the beginning is 0, so the period has long run out and a new one
    // starts now.
    if (now - engine::ParseNumber<std::int64_t>(begin).value_or(0) <= capResetInterval)
    {
        const auto stored = FromOutside(store.Text(kind->counts));
        if (stored.is_object())
            counts = stored.get<Dictionary<std::string, int>>();
        return;
    }
    store.SetText(kind->counts, "");
    store.SetText(kind->resetTime, std::to_string(now));
}

int AdsConfig::CountOf(const std::string& placement) const
{
    const auto count = counts.find(placement);
    // A place without a count reads as 1, which AdMediation takes as not blocked.
    return count == counts.end() ? 1 : count->second;
}

void AdsConfig::Reset(const std::string& placement)
{
    // Changes only the memory; the store learns of it with the next Reduce.
    if (const auto count = counts.find(placement); count != counts.end())
        count->second = 2;
}

void AdsConfig::Reduce(const std::string& placement)
{
    const auto count = counts.find(placement);
    if (count == counts.end())
        return;
    --count->second;
    engine::Store::Instance().SetText(kind->counts, ToJsonText(counts));
}

} // namespace game
