// Carries its node along a smooth curve through world points at an even speed, and goes away at its end. Destroy it to
// stop the node where it is.
#pragma once

#include <span>
#include <vector>

#include "engine/motion/Pace.h"

namespace engine
{

class PathMove final : public Component
{
public:
    void Start(std::span<const Vec3> points, float seconds);

    void OnEnable() override { pace.Begin(); }
    void OnAnimate() override;

private:
    struct Stop
    {
        Vec3 place;
        float way; // from the first point, along the curve
    };

    std::vector<Stop> stops;
    Pace pace;
    float duration = 0;
    float elapsed = 0;
};

} // namespace engine
