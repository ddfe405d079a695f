// What the game server inside the program keeps of its only player. Days are those of GameDay; 0 is never.
#pragma once

#include <string>

#include "foundation/numbers/BigNumber.h"

namespace game
{

struct ServerState
{
    std::string uid, token, username, avatar;

    // The calendar of daily rewards
    int bonusDay = 1;  // from 1
    int checkedIn = 0; // the day on which the reward was taken
    int rewardedExtra = 0;

    int memberRewarded = 0;
    std::int64_t memberRewardTime = 0; // milliseconds since 1970

    struct Score
    {
        double since = 0; // when the first one came; the rivals have played as long
        double last = 0;
        BigNumber cash, coins;
        JSON_RECORD(Score, since, last, cash, coins)
    };
    Dictionary<std::string, Score> maps; // by their numbers
    std::string eventId;                 // of the last event that the player took part in
    BigNumber eventCash;

    JSON_RECORD(ServerState, uid, token, username, avatar, bonusDay, checkedIn, rewardedExtra, memberRewarded,
                memberRewardTime, maps, eventId, eventCash)
};

} // namespace game
