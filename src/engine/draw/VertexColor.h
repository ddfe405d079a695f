// Colours as the renderer takes them.
#pragma once

#include <algorithm>

#include <SDL_pixels.h>

#include "engine/core/Math.h"

namespace engine
{

// The alpha, with all that fades a vertex, takes the place of the colour's own.
inline SDL_Color VertexColor(const Color& color, float alpha)
{
    const auto byte = [](float share) { return static_cast<Uint8>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f); };
    return {byte(color.r), byte(color.g), byte(color.b), byte(alpha)};
}

} // namespace engine
