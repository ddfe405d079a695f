// Comes once a second, for what counts down. After a stall it comes once.
#pragma once

#include "engine/core/World.h"

namespace game
{

class SecondTick
{
public:
    // Asked in each frame.
    bool IsDue()
    {
        const float now = engine::World::Instance().Time().Now();
        if (now - last < 1)
            return false;
        last = now;
        return true;
    }

private:
    float last = 0;
};

} // namespace game
