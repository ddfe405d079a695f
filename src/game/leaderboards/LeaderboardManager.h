// The leaderboards of a map.
#pragma once

#include "foundation/SceneId.h"

namespace game
{

// A player's place.
struct LeaderboardInfo
{
    int Rank = 0;
};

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
