// The area of a node that takes touches: its own, or that of the node's widget. Switched off (SetEnabled), it lets them
// through to what lies below. It stands in the order of drawing with the depth of the node's widget.
#pragma once

#include <optional>

#include "engine/widgets/Widget.h"

namespace engine
{

class Collider : public Component
{
public:
    void SetArea(Vec2 center, Vec2 size);
    Rect Area() const;

    // Makes up for a node that is drawn smaller while it is pressed.
    void SetGrowth(float factor) { growth = factor; }

    // Whether a point of the area (the node's units) is really covered; a mask with holes says no in some places.
    virtual bool Covers(Vec2) const { return true; }

    void Bind(Fields& fields) override;
    void OnDraw(DrawContext& context) override;

private:
    std::optional<Rect> area;
    float growth = 1;
};

Rect AreaOf(const Node& node);   // that takes touches, in the node's units; its widget's when it has no collider
Vec3 MiddleOf(const Node& node); // of that area, in the world

} // namespace engine
