#include "engine/motion/Renderer.h"

#include <algorithm>
#include <limits>

namespace engine
{

void Renderer::Bind(Fields& fields)
{
    constexpr int unset = std::numeric_limits<int>::min();
    int order = unset;
    fields.Optional("depth", depth).Optional("color", color).Optional("sorting-order", order);
    if (order != unset)
        sortingOrder = order;
}

DrawContext Renderer::Sorted(DrawContext context) const
{
    context.sortingOrder = sortingOrder.value_or(context.sortingOrder);
    return context;
}

SDL_Color Renderer::Shade(const DrawContext& context, const engine::Color& tint) const
{
    const auto byte = [](float value) { return static_cast<std::uint8_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); };
    return {byte(color.r * tint.r), byte(color.g * tint.g), byte(color.b * tint.b),
            byte(color.a * tint.a * context.alpha)};
}

} // namespace engine
