/*
 * Draws areas of one colour, or of an even change between two, as quads whose four corners all
 * point at the white spot of the current glyph page. Rings are built from such quads, and the
 * dimming from a rectangle or from rings around the hole.
 */
#include "engine/draw/Shapes.h"

#include <array>
#include <cmath>
#include <numbers>

#include <glm/geometric.hpp>

#include "engine/draw/Font.h"

namespace engine
{

namespace
{

struct Corner
{
    Vec2 point; // the node's units
    SDL_Color color;
};

void DrawQuad(const DrawContext& context, int depth, const std::array<Corner, 4>& corners)
{
    const auto quad = context.list.Quads(context, depth, Fonts::Instance().Pages().Current(), Look::Normal, 1);
    for (std::size_t i = 0; i < corners.size(); ++i)
    {
        const auto point = context.matrix.Point(corners[i].point);
        quad[i] = {{point.x, point.y}, corners[i].color, {GlyphPages::solid.x, GlyphPages::solid.y}};
    }
}

} // namespace

void DrawRectangle(const DrawContext& context, int depth, const Rect& area, const SDL_Color& color)
{
    DrawQuad(context, depth,
             {{{{area.left, area.bottom}, color},
               {{area.right, area.bottom}, color},
               {{area.right, area.top}, color},
               {{area.left, area.top}, color}}});
}

void DrawRing(const DrawContext& context, int depth, Vec2 center, Edge inner, Edge outer)
{
    constexpr int steps = 64;
    for (int i = 0; i < steps; ++i)
    {
        const auto at = [&](int step, const Edge& edge)
        {
            const float angle = static_cast<float>(step) * 2 * std::numbers::pi_v<float> / steps;
            return Corner{center + Vec2{std::cos(angle), std::sin(angle)} * edge.radius, edge.color};
        };
        DrawQuad(context, depth, {{at(i, inner), at(i + 1, inner), at(i + 1, outer), at(i, outer)}});
    }
}

void DrawDim(const DrawContext& context, int depth, const Rect& area, Vec2 center, float radius, const SDL_Color& color)
{
    constexpr float softness = 4; // units
    if (radius <= 0)
        return DrawRectangle(context, depth, area, color);

    auto inside = context;
    // The rings reach beyond the area's edges; the clip, in pixels, cuts them back to it.
    inside.clip = context.clip.Cut(context.matrix.Bounds(area));
    // The longer way to an edge on each axis; together they lead to the farthest corner.
    const Vec2 farthest{std::max(center.x - area.left, area.right - center.x),
                        std::max(center.y - area.bottom, area.top - center.y)};
    // With 64 steps the outer edge comes as near as cos(pi / 64) = 0.9988 of its radius, so one
    // hundredth more covers the corners.
    const float reach = glm::length(farthest) * 1.01f; // the ring's outer edge is not quite round
    // The same colour without alpha, so that only the cover fades across the rim.
    auto clear = color;
    clear.a = 0;
    DrawRing(inside, depth, center, {std::max(radius - softness, 0.0f), clear}, {radius, color});
    // A hole that takes in the whole area leaves no outer ring.
    if (reach > radius)
        DrawRing(inside, depth, center, {radius, color}, {reach, color});
}

} // namespace engine
