// Fits the widget and the panel of its node to a screen that shows more than the design area: they keep the distance to
// the screen's edges that they have in the template. Or it fills the widget of the parent node.
#pragma once

#include "engine/core/Fields.h"

namespace engine
{

NAMED_ENUM(StretchTo, Screen, Parent)
NAMED_ENUM(StretchAxes, Both, Width, Height)

class Stretch final : public Component
{
public:
    void Bind(Fields& fields) override;
    void OnCreate() override;
    void OnAnimate() override;

private:
    StretchTo to = StretchTo::Screen;
    StretchAxes axes = StretchAxes::Both;
    Vec2 margin{0, 0}; // to the parent's edges, on each side
    float notch = 0;
    Vec2 applied{0, 0}; // what was added so far
};

} // namespace engine
