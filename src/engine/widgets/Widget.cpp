#include "engine/widgets/Widget.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Templates.h"

namespace engine
{

namespace
{

const ComponentType<Widget> widget("Widget");

constexpr float everywhere = std::numeric_limits<float>::infinity();

Uint8 Byte(float share)
{
    return static_cast<Uint8>(std::lround(std::clamp(share, 0.0f, 1.0f) * 255));
}

} // namespace

Rect Widget::Area() const
{
    const auto extent = Size();
    const auto corner = -ShareOf(pivot) * extent;
    return {corner.x, corner.y, corner.x + extent.x, corner.y + extent.y};
}

void Widget::Bind(Fields& fields)
{
    fields.Optional("width", size.x).Optional("height", size.y).Optional("pivot", pivot);
    fields.Optional("depth", depth).Optional("color", color).Optional("look", look);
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
    return {Byte(color.r), Byte(color.g), Byte(color.b), Byte(context.alpha)};
}

} // namespace engine
