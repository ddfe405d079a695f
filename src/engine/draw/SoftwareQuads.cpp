#include "engine/draw/SoftwareQuads.h"

#include <algorithm>
#include <cmath>

#include <glm/geometric.hpp>

#include "engine/core/Math.h"

namespace engine
{

namespace
{

// Into how many pieces a quad is divided along each side. Upright ones are copied whole.
int PiecesAlong(const SDL_Vertex* quad)
{
    constexpr float longest = 200; // pixels
    const auto way = [quad](int corner) {
        return Vec2{quad[corner].position.x - quad->position.x, quad[corner].position.y - quad->position.y};
    };
    const auto across = way(1), down = way(3);
    const bool isUpright = across.y == 0 && down.x == 0 && across.x * down.y >= 0;
    const bool isPlain = quad[0].tex_coord.x == quad[2].tex_coord.x;
    if (isUpright || isPlain)
        return 1;
    return static_cast<int>(std::max(glm::length(across), glm::length(down)) / longest) + 1;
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
    float across = 1, down = 1;
    SDL_RenderGetScale(&renderer, &across, &down);
    for (auto& [position, color, texture] : pieces)
        position = {std::round(position.x * across) / across, std::round(position.y * down) / down};
    return pieces;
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
