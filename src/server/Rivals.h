// The invented people on the leaderboards. Each goes his own way through a map: some have just begun, some are months
// ahead, and nobody is as quick as somebody who plays much every day. So a newcomer meets equals and overtakes people
// each day, and the first places are hard to reach.
#pragma once

#include <vector>

#include "foundation/CurrencyType.h"
#include "foundation/towns/SceneId.h"
#include "net/ServerRecords.h"

namespace game::Rivals
{

// Their rows without ranks, in no order, so many days after the player came to the map. In an event all begin together,
// look in now and then, and rest before the end; others are the quick ones each time.
std::vector<LeaderboardInfo> OnMap(SceneId map, CurrencyType total, double days);
std::vector<LeaderboardInfo> InEvent(SceneId map, int number, double days);

} // namespace game::Rivals
