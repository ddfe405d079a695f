// The reward of the day.
#pragma once

#include "foundation/Singleton.h"

namespace game
{

// LATER: the game server is not asked yet.
class DailyBonusManager : public Singleton<DailyBonusManager>
{
public:
    void RequestDaily() {}
};

} // namespace game
