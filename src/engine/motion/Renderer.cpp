/*
 * Combines a renderer's own order and colour with those of the context it is drawn in.
 */
#include "engine/motion/Renderer.h"

#include "engine/draw/VertexColor.h"

namespace engine
{

void Renderer::Bind(Fields& fields)
{
    fields.Optional("depth", depth).Optional("color", color).Optional("sorting-order", sortingOrder);
}

DrawContext Renderer::Sorted(DrawContext context) const
{
    context.sortingOrder = sortingOrder.value_or(context.sortingOrder);
    return context;
}

SDL_Color Renderer::Shade(const DrawContext& context, const engine::Color& tint) const
{
    // Opacities multiply: 0.5 of its own, 0.5 of the tint and 1 of the context give 0.25.
    return VertexColor({color.r * tint.r, color.g * tint.g, color.b * tint.b}, color.a * tint.a * context.alpha);
}

} // namespace engine
