// The leaderboards of a map.
#pragma once

#include "foundation/SceneId.h"
#include "net/ServerRecords.h"

namespace game
{

// LATER: nothing asks the game server yet.
class LeaderboardManager
{
public:
    explicit LeaderboardManager(SceneId) {}

    void PostUserScore() {}
    void RequestRank() {}
    const LeaderboardInfo* CashLeaderboardInfo() const { return nullptr; } // the player's own place; null: none known
};

} // namespace game
