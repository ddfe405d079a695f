/*
 * Decides each frame how dark the dim is and how wide its hole, and for each touch whether the
 * mask takes it. The setters only record the wish; OnAnimate moves alpha and radius towards it.
 * Dimming and touch blocking are separate, so the dark can fade while touches are still taken.
 */
#include "views/guide/GuideMask.h"

#include <algorithm>
#include <cmath>

#include <glm/geometric.hpp>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/widgets/Collider.h"
#include "guide/GuideManager.h"

namespace game
{

namespace
{

constexpr float openRadius = 2500; // no dim can be seen
constexpr float closingSpeed = 8;  // of the way that is left, a second
constexpr float fadeTime = 0.15f;

} // namespace

COMPONENT(GuideMask)

void GuideMask::OnCreate()
{
    dim = Host().Get<engine::Dim>();
    // The alpha set in the layout is kept as the full strength, then the dim starts invisible.
    alpha = dim->Alpha();
    dim->SetAlpha(0);
}

void GuideMask::FullMask()
{
    holes.clear();
    onTap = {};
    takesTouches = true;
    isDimmed = false;
    radius = 0; // the light stays where it is while the dark goes
}

void GuideMask::TakeTouches(bool on)
{
    takesTouches = on;
}

void GuideMask::SetDim(bool on)
{
    isDimmed = on;
    if (on && radius == 0)
        dim->SetHole({0, 0}, 0);
}

void GuideMask::SetGuideMask(Targets open, double from)
{
    holes = std::move(open);
    openFrom = from;
}

void GuideMask::SetCircle(engine::Vec2 middle, float size, bool isStatic)
{
    // A new light starts at 2500, too wide for any dark to show, so the alpha can jump to full
    // without a flash.
    if (radius == 0 && !isStatic)
    {
        shown = openRadius;
        dim->SetAlpha(alpha);
    }
    center = middle;
    radius = size;
    isDark = isStatic;
}

bool GuideMask::IsLit(engine::Vec3 world) const
{
    return glm::distance(engine::Vec2{Host().ToLocal(world)}, center) < radius;
}

bool GuideMask::Covers(engine::Vec2 point) const
{
    const auto world = Host().ToWorld({point, 0});
    const auto isOpen = [&world](const auto& target)
    { return target && engine::AreaOf(*target).Contains(engine::Vec2{target->ToLocal(world)}); };
    // Before openFrom even the holes are covered. Targets that are gone count as closed.
    return takesTouches && GuideManager::Instance().IsGuiding() &&
           (engine::Now() < openFrom || std::ranges::none_of(holes, isOpen));
}

void GuideMask::OnTap()
{
    if (const auto action = onTap) // which may set another one
        action();
}

void GuideMask::OnAnimate()
{
    const float seconds = engine::World::Instance().Time().Delta();
    // A full fade takes 0.15 seconds, so a frame of 0.03 changes a fifth of alpha.
    const float change = seconds / fadeTime * alpha;
    dim->SetAlpha(isDimmed ? std::min(dim->Alpha() + change, alpha) : std::max(dim->Alpha() - change, 0.0f));
    if (radius == 0 || isDark)
        return;
    // The exponential makes the pace independent of the frame rate: after an eighth of a second
    // about 37% of the way is left.
    shown = radius + (shown - radius) * std::exp(-closingSpeed * seconds);
    dim->SetHole(center, shown);
}

} // namespace game
