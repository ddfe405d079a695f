// Tells the event stream what players do and which advertisements they saw: two tracks of records, one for starts and
// advertisements, one for everything else. Silent until the services know the player.
#pragma once

#include <string>
#include <string_view>

#include "foundation/Singleton.h"
#include "services/statistics/EventTrack.h"

namespace game
{

// An advertisement that was on the screen.
struct AdReporterModel
{
    std::string AdId;      // who served it
    std::string Placement; // its place there
};

class AdReportUtil : public Singleton<AdReportUtil>
{
public:
    void InitTracks();      // once it is known who the player is and how he came
    void InitCustomTrack(); // only the second one, unless it has started
    void ReportAd(const std::string& kind, const AdReporterModel& ad, std::string_view place);
    void ReportCustomEvent(std::string_view event, std::string_view action, std::string_view value);
    void Flush();

private:
    void StartCustomTrack(const std::string& country);
    void ReportIncome(std::string_view event, const AdReporterModel& ad = {}, std::string_view place = {});

    EventTrack incomeTrack{"ad_event_local_key_v2"};
    EventTrack customTrack{"custom_event_local_key_v2"};
    Json identity; // what all records say of the player; null before the start
};

} // namespace game
