// A plain colour over its rectangle: behind a window, or over everything but a round hole with a white rim.
#pragma once

#include "engine/widgets/Widget.h"

namespace engine
{

class Dim final : public Widget
{
public:
    // The middle of the hole in the node's units. A radius of 0 leaves no hole.
    void SetHole(Vec2 middle, float size)
    {
        center = middle;
        radius = size;
    }

protected:
    void Fill(const DrawContext& context, const Rect& window, engine::Look look) override;

private:
    Vec2 center{0, 0};
    float radius = 0;
};

} // namespace engine
