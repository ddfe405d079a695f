// How the world lies on the screen. The design area is 1080 x 1920 units with the origin in its centre; it always fits
// in whole, and a taller or wider window shows more of the world around it. One world unit is half the design height.
#pragma once

#include <algorithm>

#include "engine/core/Math.h"

namespace engine
{

struct Screen
{
    static constexpr float designWidth = 1080;
    static constexpr float designHeight = 1920;
    static constexpr float unitsPerWorld = designHeight / 2;

    int width = 1080, height = 1920; // pixels
    int detail = 1;                  // samples to a pixel, along each side; texts are made for them
    float notch = 0;                 // units at the upper edge that a phone's camera covers

    // The window that shows the game. Whoever opens or resizes it says so here.
    static Screen& Current()
    {
        static Screen screen;
        return screen;
    }

    float PixelsPerUnit() const
    {
        return std::min(static_cast<float>(width) / designWidth, static_cast<float>(height) / designHeight);
    }
    // The visible size in design units: at least the design area.
    Vec2 UnitSize() const { return Vec2(width, height) / PixelsPerUnit(); }
    Vec2 BeyondDesign() const { return UnitSize() - Vec2{designWidth, designHeight}; }

    // World to pixels (y down).
    Affine WorldToPixels() const
    {
        const float scale = PixelsPerUnit() * unitsPerWorld;
        return {{scale, 0}, {0, -scale}, {static_cast<float>(width) / 2, static_cast<float>(height) / 2}};
    }
    Vec3 PixelsToWorld(Vec2 pixel) const { return {WorldToPixels().Inverse().Point(pixel), 0}; }
};

} // namespace engine
