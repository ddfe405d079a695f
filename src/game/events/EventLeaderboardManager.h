// Knows from the game server which seasonal event is on, or comes next, and who leads in it.
// MessageName::EventStateChange tells that this has changed, EventTimeChange that a second of it has passed.
#pragma once

#include <optional>
#include <string_view>

#include "config/TaskRecords.h"
#include "foundation/Singleton.h"
#include "foundation/time/TimeManager.h"
#include "foundation/towns/SceneId.h"
#include "net/ServerRecords.h"

namespace game
{

class EventLeaderboardManager : public Singleton<EventLeaderboardManager>
{
public:
    void QueryEvent();

    bool OnWaiting() const { return Is(EventStatus::Waiting); }
    bool OnGoing() const { return Is(EventStatus::OnGoing); }
    SceneId GetEventId() const;               // the map of the event; that of the first while there is none
    std::string_view GetEventNameKey() const; // of the text that names its country
    std::int64_t CountDown() const;           // milliseconds until it begins or ends
    bool HasJustEnded() const;
    bool ShowBottomEventAnim() const; // a new event that the player has not looked at

    // Of the event that is on; MessageName::LeaderboardRefresh tells when the ranks have come. The last score that was
    // posted decides the place, so it is posted whenever the player may be leaving. Does nothing away from its map.
    void PostUserScore() const;
    void RequestRank();
    const Leaderboard& Board() const { return board; }

    // What a place earns on an event map; null when it earns nothing.
    const RewardModel* RewardOf(SceneId map, int rank);

private:
    bool Is(EventStatus status) const { return event && event->status == status; }
    void Hear(const NetworkEventOutputModel& feed);
    void Begin(const EventPojo& next) const;
    void End();
    void PostScore(const BigNumber& earned) const;
    void PromisePrize(SceneId map, int rank);
    void UpdateTime();

    std::optional<EventPojo> event;
    Leaderboard board;
    std::int64_t nextQuery = 0; // the earliest, once the time is over; UTC seconds
    EverySecond tick{[this] { UpdateTime(); }};
};

} // namespace game
