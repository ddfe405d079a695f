// Areas of one colour. They share a texture with the texts, so they cost no draw call of their own.
#pragma once

#include "engine/draw/DrawList.h"

namespace engine
{

// All lengths are in the node's units; the colour holds all that fades it.
void DrawRectangle(const DrawContext& context, int depth, const Rect& area, const SDL_Color& color);

// One side of a ring; the colour changes evenly towards the other.
struct Edge
{
    float radius;
    SDL_Color color;
};
void DrawRing(const DrawContext& context, int depth, Vec2 center, Edge inner, Edge outer);

// Covers an area but for a round hole with a soft rim.
void DrawDim(const DrawContext& context, int depth, const Rect& area, Vec2 center, float radius,
             const SDL_Color& color);

} // namespace engine
