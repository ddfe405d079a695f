/*
 * Places and draws the rectangle that widgets share. Size and pivot give the area around the node,
 * Bind reads the settings, and OnDraw fades the context before it calls Fill, which derived
 * classes override.
 */
#include "engine/widgets/Widget.h"

#include <limits>

#include "engine/core/Templates.h"
#include "engine/draw/VertexColor.h"

namespace engine
{

namespace
{

COMPONENT(Widget)

constexpr float everywhere = std::numeric_limits<float>::infinity();

} // namespace

Rect Widget::Area() const
{
    const auto extent = Size();
    // A centred widget of 100 by 100 has the share 0.5, 0.5, so its corner is -50, -50.
    const auto corner = -ShareOf(pivot) * extent;
    return {corner.x, corner.y, corner.x + extent.x, corner.y + extent.y};
}

void Widget::Bind(Fields& fields)
{
    fields.Optional("width", size.x).Optional("height", size.y).Optional("pivot", pivot);
    fields.Optional("depth", depth).Optional("color", color).Optional("look", look);
    // Comes after the colour, so that an alpha given by itself replaces the colour's own.
    fields.Optional("alpha", color.a);
}

void Widget::OnDraw(DrawContext& context)
{
    context.alpha *= color.a;
    if (context.alpha > 0 && context.Shows(Area()))
        Fill(context, {-everywhere, -everywhere, everywhere, everywhere}, look);
}

SDL_Color Widget::Shade(const DrawContext& context) const
{
    return VertexColor(color, context.alpha);
}

} // namespace engine
