// The calendar of daily rewards. The game server knows which day it is and what has been taken; the rewards are handed
// out here, once it has agreed.
#pragma once

#include <optional>

#include "config/TaskRecords.h"
#include "foundation/Singleton.h"
#include "net/ServerRecords.h"

namespace game
{

class DailyBonusManager : public Singleton<DailyBonusManager>
{
public:
    void RequestDaily();
    bool DailyBonusReady() const { return state.has_value(); } // the server has answered

    // Once it has.
    const DailyBonusServerModel& State() const { return *state; }
    const DailyBonusConfig& TodayBonusConfig() const;
    void CheckInDaily(bool special); // takes what is left of the day's reward; and the extra one, for a video

    bool ShowGlowEffect() const { return state && !state->checked_in; } // the day's reward waits

private:
    void OnDailyStateReply(const std::optional<DailyBonusServerModel>& reply);
    void GrantCheckIn(bool special);

    std::optional<DailyBonusServerModel> state;
    int checkIns = 0;        // that the server hasn't answered
    bool isOutdated = false; // the state, since the server has named another one meanwhile
};

} // namespace game
