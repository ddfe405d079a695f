// Knows from the game server which seasonal event is on.
#pragma once

#include "foundation/SceneId.h"
#include "foundation/Singleton.h"

namespace game
{

// LATER: the game server is not asked yet, so there is never an event.
class EventLeaderboardManager : public Singleton<EventLeaderboardManager>
{
public:
    SceneId GetEventId() const { return SceneId::Event1; } // also while there is none
    bool OnGoing() const { return false; }
    bool ShowBottomEventAnim() const { return false; } // a new event that the player has not looked at

    void QueryEvent() {}
    void PostUserScore() {}
    void RequestRank() {}
};

} // namespace game
