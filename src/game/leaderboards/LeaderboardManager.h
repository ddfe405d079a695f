// The leaderboards of a map: who has earned most, in cash and in coins. While the map is played, its main screen
// reports the player's totals and asks anew every few minutes; MessageName::LeaderboardRefresh tells what has come.
#pragma once

#include "foundation/CurrencyType.h"
#include "foundation/towns/SceneId.h"
#include "net/ServerRecords.h"

namespace game
{

class LeaderboardManager
{
public:
    explicit LeaderboardManager(SceneId map) : map(map) {}

    void PostUserScore() const; // of the map in play
    void RequestRank() const;

    // Empty until the first answer.
    const Leaderboard& Board(CurrencyType total) const { return total == CurrencyType::Coin ? coins : cash; }

private:
    void Store(const NetworkUserLeaderboard& reply); // coins that it says nothing of stay as they were

    const SceneId map;
    Leaderboard cash, coins;
};

} // namespace game
