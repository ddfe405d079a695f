// Tells the statistics what players do: the analytics service, the social network, the attribution service, and the
// event stream. A desktop tells only the last; what has no key is told nothing. What fails there is logged, and never
// reaches the one who tells.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/platform/Analytics.h"
#include "foundation/Singleton.h"

namespace game
{

class EventLogger : public Singleton<EventLogger>
{
public:
    using MapId = std::function<std::string()>;

    void Init(std::string_view channel, MapId currentMap);

    void LogEventTotal(std::string_view event, std::string_view key, std::string_view value, bool keepKey = false);
    // The same with an amount.
    void LogEventValue(std::string_view event, std::string_view key, std::string_view value, int amount);

    // For parts of the game that are won or lost
    void StartLevel(std::string_view level);
    void EndLevel(std::string_view level, bool won);

    void LogMainEvent(std::string_view event, std::string_view value);  // under the key "Main"
    void LogSceneEvent(std::string_view event, std::string_view value); // under that of the map in play
    void LogDayEvent(std::string_view event, std::string_view value);   // the same for the day's tasks, in a capital
    void LogOpenPageEvent(std::string_view page);
    void LogGuideEvent(std::string_view step);

    static std::string GetDeviceInfo();
    static std::string_view GetNetworkState();

private:
    void StartServices(std::string_view channel) const;
    void TellAnalytics(const std::function<void(engine::Analytics&)>& event) const;
    void TellAttribution(std::string_view event, std::string_view key, std::string_view value) const;

    bool isStarted = false;
    MapId mapId = [] { return "1"; };
};

} // namespace game
