/*
 * Copies a list of quads into a form that suits SDL's software renderer and returns a view of its
 * own buffer. Prepare first divides long turned or mirrored pictures, then cuts plain upright
 * areas to the output, and rounds every position last. Corners run round each quad, so corners 1
 * and 3 are the neighbours of corner 0; the tests and the division rest on that. The number of
 * vertices must be a multiple of four.
 */
#include "engine/draw/SoftwareQuads.h"

#include <algorithm>
#include <cmath>

#include <glm/geometric.hpp>

#include "engine/core/Math.h"

namespace engine
{

namespace
{

Vec2 Way(const SDL_Vertex* quad, int corner)
{
    return {quad[corner].position.x - quad->position.x, quad[corner].position.y - quad->position.y};
}

// Also mirrored.
bool IsStraight(const SDL_Vertex* quad)
{
    return Way(quad, 1).y == 0 && Way(quad, 3).x == 0;
}

bool IsPlain(const SDL_Vertex* quad)
{
    return quad[0].tex_coord.x == quad[2].tex_coord.x;
}

// Into how many pieces a quad is divided along each side. Upright ones are copied whole.
int PiecesAlong(const SDL_Vertex* quad)
{
    constexpr float longest = 200; // pixels
    // For an upright quad, mirroring one axis makes the product negative, as 100 * -50; mirroring
    // both leaves it positive.
    const bool isMirrored = Way(quad, 1).x * Way(quad, 3).y < 0;
    if (IsPlain(quad) || (IsStraight(quad) && !isMirrored))
        return 1;
    // A side of 450 gives 450 / 200 = 2, plus 1, so 3 by 3 pieces with sides of 150.
    return static_cast<int>(std::max(glm::length(Way(quad, 1)), glm::length(Way(quad, 3))) / longest) + 1;
}

bool IsOneColor(const SDL_Vertex* quad)
{
    const auto isFirst = [&first = quad->color](const SDL_Vertex& corner)
    {
        return corner.color.r == first.r && corner.color.g == first.g && corner.color.b == first.b &&
               corner.color.a == first.a;
    };
    return std::all_of(quad, quad + 4, isFirst);
}

} // namespace

std::span<const SDL_Vertex> SoftwareQuads::Prepare(SDL_Renderer& renderer, std::span<const SDL_Vertex> quads)
{
    pieces.clear();
    for (std::size_t i = 0; i < quads.size(); i += 4)
    {
        if (const int count = PiecesAlong(&quads[i]); count > 1)
            AddPieces(&quads[i], count);
        else
            pieces.insert(pieces.end(), &quads[i], &quads[i] + 4);
    }
    // The output size is in samples, while the vertices are still to be multiplied by the render
    // scale; dividing brings both together.
    float across = 1, down = 1;
    SDL_RenderGetScale(&renderer, &across, &down);
    int width = 0, height = 0;
    SDL_GetRendererOutputSize(&renderer, &width, &height);
    CutGrounds(static_cast<float>(width) / across, static_cast<float>(height) / down);
    // Rounded in samples, not in units: at a scale of 2, 10.3 becomes 21 / 2 = 10.5. Shared
    // corners round alike, so neighbours still meet.
    for (auto& [position, color, texture] : pieces)
        position = {std::round(position.x * across) / across, std::round(position.y * down) / down};
    return pieces;
}

void SoftwareQuads::CutGrounds(float width, float height)
{
    for (auto quad = pieces.begin(); quad != pieces.end(); quad += 4)
    {
        // Moving the corners of a picture, a turned area or a colour change would alter what is
        // seen; with one colour it does not.
        if (!IsPlain(&*quad) || !IsStraight(&*quad) || !IsOneColor(&*quad))
            continue;
        std::for_each(quad, quad + 4,
                      [&](SDL_Vertex& corner)
                      {
                          corner.position = {std::clamp(corner.position.x, 0.0F, width),
                                             std::clamp(corner.position.y, 0.0F, height)};
                      });
    }
}

void SoftwareQuads::AddPieces(const SDL_Vertex* quad, int count)
{
    const auto at = [&](int column, int row)
    {
        const float x = static_cast<float>(column) / static_cast<float>(count);
        const float y = static_cast<float>(row) / static_cast<float>(count);
        const auto between = [&](const SDL_FPoint& from, const SDL_FPoint& right, const SDL_FPoint& down)
        {
            return SDL_FPoint{from.x + (right.x - from.x) * x + (down.x - from.x) * y,
                              from.y + (right.y - from.y) * x + (down.y - from.y) * y};
        };
        // Three corners suffice, as the quad is taken for a parallelogram. The first corner's
        // colour serves for all pieces; plain quads, whose corners may differ in colour, are never
        // divided.
        return SDL_Vertex{between(quad[0].position, quad[1].position, quad[3].position), quad->color,
                          between(quad[0].tex_coord, quad[1].tex_coord, quad[3].tex_coord)};
    };
    for (int i = 0; i < count * count; ++i)
    {
        const int column = i % count, row = i / count;
        pieces.insert(pieces.end(),
                      {at(column, row), at(column + 1, row), at(column + 1, row + 1), at(column, row + 1)});
    }
}

} // namespace engine
