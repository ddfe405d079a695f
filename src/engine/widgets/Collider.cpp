/*
 * Finds the rectangle of a node that takes touches and enters it in the list of touchable areas.
 * An area set by code or fields goes before that of the widget; with neither, the rectangle is
 * empty.
 */
#include "engine/widgets/Collider.h"

#include "engine/core/Templates.h"

namespace engine
{

COMPONENT(Collider)

void Collider::SetArea(Vec2 center, Vec2 size)
{
    const auto half = size / 2.0f;
    area = Rect{center.x - half.x, center.y - half.y, center.x + half.x, center.y + half.y};
}

Rect Collider::Area() const
{
    if (area)
        return *area;
    const auto* widget = Host().Get<Widget>();
    return widget ? widget->Area() : Rect{};
}

void Collider::Bind(Fields& fields)
{
    Vec2 center{0, 0}, size{0, 0};
    fields.Optional("x", center.x).Optional("y", center.y).Optional("width", size.x).Optional("height", size.y);
    // Without a size the widget's area stays in force, even if x or y is given.
    if (size != Vec2{0, 0})
        SetArea(center, size);
}

void Collider::OnDraw(DrawContext& context)
{
    // Colliders have nothing to draw, so they join in just when touch areas are collected.
    if (!context.touchOnly)
        return;
    const auto* widget = Host().Get<Widget>();
    const auto rest = Area();
    context.list.Touch(context, widget ? widget->Depth() : 0, *this,
                       {rest.left * growth, rest.bottom * growth, rest.right * growth, rest.top * growth});
}

Rect AreaOf(const Node& node)
{
    const auto* collider = node.Get<Collider>();
    const auto* widget = node.Get<Widget>();
    return collider ? collider->Area() : widget ? widget->Area() : Rect{};
}

Vec3 MiddleOf(const Node& node)
{
    const auto area = AreaOf(node);
    return node.ToWorld({(area.left + area.right) / 2, (area.bottom + area.top) / 2, 0});
}

} // namespace engine
