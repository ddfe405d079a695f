// How much time passes for something that plays: the frame's time, but none in the frame in which it began.
#pragma once

#include "engine/core/World.h"

namespace engine
{

class Pace
{
public:
    void Begin() { begun = World::Instance().Time().Frame(); }
    float Step() const
    {
        const auto& clock = World::Instance().Time();
        return clock.Frame() == begun ? 0 : clock.Delta();
    }

private:
    std::uint64_t begun = 0;
};

} // namespace engine
