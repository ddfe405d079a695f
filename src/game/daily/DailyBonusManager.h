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
    bool ShowGlowEffect() const { return false; } // it waits to be collected
};

} // namespace game
