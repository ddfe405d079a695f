// The leaderboards of a map.
#pragma once

#include "foundation/SceneId.h"

namespace game
{

// LATER: nothing asks the game server yet.
class LeaderboardManager
{
public:
    explicit LeaderboardManager(SceneId) {}

    void RequestRank() {}
};

} // namespace game
