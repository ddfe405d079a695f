/*
 * Sets up the draw context for its layer: order and depth replace the outer values, while alpha
 * multiplies and the clip can only narrow.
 */
#include "engine/widgets/Panel.h"

#include <limits>

#include "engine/core/Templates.h"

namespace engine
{

COMPONENT(Panel)

Rect Panel::Window() const
{
    const auto half = size / 2.0f;
    return {clipOffset.x - half.x, clipOffset.y - half.y, clipOffset.x + half.x, clipOffset.y + half.y};
}

void Panel::Bind(Fields& fields)
{
    fields.Optional("sorting-order", sortingOrder).Optional("depth", depth).Optional("alpha", alpha);
    fields.Optional("clip", clips).Optional("width", size.x).Optional("height", size.y);
}

void Panel::OnDraw(DrawContext& context)
{
    context.sortingOrder = sortingOrder;
    context.panelDepth = depth;
    context.alpha *= alpha;
    if (clips)
        context.clip = context.clip.Cut(context.matrix.Bounds(Window()));
    // The lowest possible depth puts the ground beneath the panel's widgets. It comes after the
    // clip, so the context passed on is already cut.
    if (ground && ground->Enabled())
        context.list.Touch(context, std::numeric_limits<int>::min(), *ground, Window());
}

} // namespace engine
