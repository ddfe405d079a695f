// A new storey rises out of the one below it. The floors, the roof that rides on them and the shaft beside them all
// follow this one way.
#pragma once

#include <functional>

#include <glm/common.hpp>

#include "engine/core/Routine.h"
#include "engine/core/World.h"

namespace game
{

// Shows each frame how high the storey stands, from 0 to its full height 1.
inline engine::Routine GrowStorey(std::function<void(float)> show)
{
    constexpr float duration = 0.4f;
    const auto& clock = engine::World::Instance().Time();
    const double start = clock.Now();
    for (float share = 0; share < 1; co_await engine::NextFrame{})
    {
        share = std::min(clock.Since(start) / duration, 1.0f);
        show(glm::smoothstep(0.0f, 1.0f, share));
    }
}

} // namespace game
