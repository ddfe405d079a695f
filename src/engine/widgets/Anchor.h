// Keeps its node at the distance to an edge or corner of the screen that it has in the template, however tall the
// screen is.
#pragma once

#include "engine/widgets/Widget.h"

namespace engine
{

class Anchor final : public Component
{
public:
    void Bind(Fields& fields) override { fields("side", side); }
    void OnCreate() override;
    void OnAnimate() override;

private:
    Pivot side = Pivot::Top;
    float notch = 0;
    Vec2 applied{0, 0}; // how far it was moved so far
};

} // namespace engine
