#include "engine/widgets/Dim.h"

#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/draw/Shapes.h"

namespace engine
{

COMPONENT(Dim)

// Around the hole: a white line between two dark ones.
constexpr float rim = 8;
constexpr float edge = 4.5f;

void Dim::Fill(const DrawContext& context, const Rect& window, engine::Look)
{
    const auto shade = Shade(context);
    DrawDim(context, Depth(), Area().Cut(window), center, radius, shade);
    if (radius <= 0)
        return;
    const auto solid = static_cast<Uint8>(std::min(2 * shade.a, 255)); // until the dim has half faded
    const SDL_Color dark{shade.r, shade.g, shade.b, solid}, bright{255, 255, 255, solid};
    DrawRing(context, Depth(), center, {radius, dark}, {radius + edge + rim + edge, dark});
    DrawRing(context, Depth(), center, {radius + edge, bright}, {radius + edge + rim, bright});
}

} // namespace engine
