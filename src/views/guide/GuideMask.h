// The dim before the screen while a tutorial speaks. It takes all touches but those on what the player is to touch, and
// none from the moment in which the tutorial is over and it only fades. A light closes in on what the words are about,
// and follows it.
#pragma once

#include <functional>

#include "engine/widgets/Collider.h"
#include "engine/widgets/Dim.h"
#include "engine/widgets/Touch.h"

namespace game
{

class GuideMask final : public engine::Collider, public engine::TouchListener
{
public:
    using Targets = std::vector<engine::Ref<engine::Node>>;

    void FullMask(); // takes all touches; what is dimmed fades
    void TakeTouches(bool on);
    void SetDim(bool on);
    void SetGuideMask(Targets open, double from = 0); // the time at which they begin to take touches

    // The units of the mask. A light that was not there closes in from the whole screen; a static one is dark.
    void SetCircle(engine::Vec2 middle, float size, bool isStatic = false);

    bool IsLit(engine::Vec3 world) const;

    std::function<void()> onTap; // beside what is open

    bool Covers(engine::Vec2 point) const override;
    void OnCreate() override;
    void OnTap() override;
    void OnAnimate() override;

private:
    engine::Ref<engine::Dim> dim;
    Targets holes;
    double openFrom = 0;
    engine::Vec2 center{0, 0};
    float radius = 0; // towards which the light closes in; 0: there is none
    float shown = 0;
    float alpha = 0; // of the dim, when it has come up
    bool takesTouches = true;
    bool isDimmed = false;
    bool isDark = false;
};

} // namespace game
