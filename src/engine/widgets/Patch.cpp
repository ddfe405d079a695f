/*
 * Pairs a rectangle with its part of a texture: Cut trims both alike, and Write turns the result
 * into four vertices, which the span must have room for.
 */
#include "engine/widgets/Patch.h"

namespace engine
{

Patch Patch::Cut(const Rect& window) const
{
    Patch cut{place.Cut(window), texture};
    if (IsEmpty() || cut.IsEmpty() || cut.place == place)
        return cut;
    // Texture units per unit of place: cutting 25 off the left of a place 100 wide moves a texture
    // edge from 0 to 0.25. Empty places have returned above, which avoids a division by zero.
    const Vec2 scale{texture.Width() / place.Width(), texture.Height() / place.Height()};
    cut.texture = {texture.left + (cut.place.left - place.left) * scale.x,
                   texture.bottom + (cut.place.bottom - place.bottom) * scale.y,
                   texture.right + (cut.place.right - place.right) * scale.x,
                   texture.top + (cut.place.top - place.top) * scale.y};
    return cut;
}

void Patch::Write(std::span<SDL_Vertex> quad, const Affine& matrix, const SDL_Color& color) const
{
    // Upright quads are drawn faster when the first corner is the upper left one on the screen.
    const std::size_t first = matrix.x.x < 0 ? 3 : 0;
    const auto put = [&](std::size_t corner, float x, float y, float u, float v)
    {
        const auto point = matrix.Point({x, y});
        // When mirrored, corner 1 lands in slot 0, since the upper right corner is then the upper
        // left one on the screen.
        quad[(corner + first) % 4] = {{point.x, point.y}, color, {u, v}};
    };
    put(0, place.left, place.top, texture.left, texture.top);
    put(1, place.right, place.top, texture.right, texture.top);
    put(2, place.right, place.bottom, texture.right, texture.bottom);
    put(3, place.left, place.bottom, texture.left, texture.bottom);
}

} // namespace engine
