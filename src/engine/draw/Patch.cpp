/*
 * Cuts a textured rectangle to a window and turns it into the four corners of a quad.
 */
#include "engine/draw/Patch.h"

namespace engine
{

Patch Patch::Cut(const Rect& window) const
{
    Patch cut{place.Cut(window), texture};
    // Nothing is left to scale in these cases, and an empty place could make the division below
    // one by zero.
    if (IsEmpty() || cut.IsEmpty() || cut.place == place)
        return cut;
    // Texture per unit of place: a place from 0 to 10 with texture 0 to 0.5 that loses its left
    // half begins at 0 + 5 * 0.05 = 0.25.
    const Vec2 scale{texture.Width() / place.Width(), texture.Height() / place.Height()};
    cut.texture = {texture.left + (cut.place.left - place.left) * scale.x,
                   texture.bottom + (cut.place.bottom - place.bottom) * scale.y,
                   texture.right + (cut.place.right - place.right) * scale.x,
                   texture.top + (cut.place.top - place.top) * scale.y};
    return cut;
}

void Patch::Write(std::span<SDL_Vertex> quad, const Affine& matrix, const SDL_Color& color) const
{
    const auto vertex = [&](float x, float y, float u, float v)
    {
        const auto point = matrix.Point({x, y});
        return SDL_Vertex{{point.x, point.y}, color, {u, v}};
    };
    // The corners go round the quad, so that 1 and 3 are the neighbours of 0, as SoftwareQuads
    // reckons.
    quad[0] = vertex(place.left, place.top, texture.left, texture.top);
    quad[1] = vertex(place.right, place.top, texture.right, texture.top);
    quad[2] = vertex(place.right, place.bottom, texture.right, texture.bottom);
    quad[3] = vertex(place.left, place.bottom, texture.left, texture.bottom);
}

} // namespace engine
