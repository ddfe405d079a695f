// Sends the game server notes about what players do: all that wait at once, as soon as there are five, one request at a
// time. They are saved until they have arrived.
#pragma once

#include <string>

#include "engine/core/Routine.h"
#include "foundation/Json.h"
#include "foundation/Singleton.h"

namespace game
{

// From whom and from where a note comes.
struct BehaviourSender
{
    std::string uid, app_pkg, app_id, app_version, platform, country, gaid, idfa, idfv, android_id, language, timezone,
        timestamp_milli, category, ad_local_place;
    JSON_RECORD(BehaviourSender, uid, app_pkg, app_id, app_version, platform, country, gaid, idfa, idfv, android_id,
                language, timezone, timestamp_milli, category, ad_local_place)
};

class BehaviourReporter : public Singleton<BehaviourReporter>
{
public:
    void Init();
    void AddEvent(const std::string& note); // goes out as it is

    static void AddBehaviourEvent(const Json& /*record*/) {} // records are not kept

private:
    engine::Routine CheckNowAndThen();
    void CheckBatch();

    bool isSending = false;
};

} // namespace game
