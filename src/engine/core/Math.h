// Positions, colours and the flat transforms that place a node in the world.
#pragma once

#include <cstdint>
#include <string_view>

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace engine
{

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;

struct Color
{
    float r = 1, g = 1, b = 1, a = 1;

    bool operator==(const Color&) const = default;

    // "#RRGGBB", "#RRGGBBAA", "RRGGBB" or the name of a palette colour ("ink", "leaf", …); throws on anything else.
    static Color Parse(std::string_view text);
    static Color FromBytes(int r, int g, int b, int a = 255)
    {
        return {float(r) / 255, float(g) / 255, float(b) / 255, float(a) / 255};
    }
};

struct Rect
{
    float left = 0, bottom = 0, right = 0, top = 0;

    float Width() const { return right - left; }
    float Height() const { return top - bottom; }
    bool Contains(Vec2 p) const { return p.x >= left && p.x <= right && p.y >= bottom && p.y <= top; }
    bool Meets(const Rect& o) const { return left < o.right && o.left < right && bottom < o.top && o.bottom < top; }
    Rect Cut(const Rect& o) const;
    bool operator==(const Rect&) const = default;
};

// A transform of the plane: column vectors x and y, and an origin.
struct Affine
{
    Vec2 x{1, 0}, y{0, 1}, origin{0, 0};

    Vec2 Point(Vec2 p) const { return x * p.x + y * p.y + origin; }
    Vec2 Direction(Vec2 d) const { return x * d.x + y * d.y; }
    Affine operator*(const Affine& inner) const
    {
        return {Direction(inner.x), Direction(inner.y), Point(inner.origin)};
    }

    // A transform flattened to a line or point has no inverse; its inverse maps everything to the origin.
    Affine Inverse() const;
    Rect Bounds(const Rect& local) const;

    // Turning about x or y shows as a foreshortened (at 180 degrees: mirrored) drawing.
    static Affine From(const Vec3& position, const Vec3& degrees, const Vec3& scale);
};

} // namespace engine
