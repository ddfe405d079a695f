// Prepares quads for SDL's software renderer. It cuts off what is behind the point of a position, which would open gaps
// between neighbours, and it reads beside the texture of large pictures that are turned or mirrored, and of plain
// grounds far larger than the screen.
#pragma once

#include <span>
#include <vector>

#include <SDL_render.h>

namespace engine
{

class SoftwareQuads
{
public:
    // The same picture in whole positions and small pieces, four vertices each; valid until the next call.
    std::span<const SDL_Vertex> Prepare(SDL_Renderer& renderer, std::span<const SDL_Vertex> quads);

private:
    void AddPieces(const SDL_Vertex* quad, int count);
    void CutGrounds(float width, float height); // to what is seen of them

    std::vector<SDL_Vertex> pieces;
};

} // namespace engine
