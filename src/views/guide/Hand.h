// The glove that taps at something. It comes from below, or from above where there is no room, and from the side with
// more of it.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/Math.h"

namespace game
{

class Hand final : public engine::Component
{
public:
    struct Reach
    {
        float Low, High;
    };

    // In the units of its parent. Of something tall it touches the edge, so that what stands there can be read. Returns
    // what the glove covers.
    Reach PointAt(engine::Vec2 place, float height = 0);
    engine::Vec2 Tip() const { return tip; }

private:
    engine::Vec2 tip{0, 0};
};

} // namespace game
