/*
 * Reads colours and does the arithmetic of rectangles and flat transforms. Affine::From builds a
 * node's matrix out of position, angles and scale, Inverse leads back from world to local places,
 * and Bounds gives the upright box around a transformed rectangle. Degenerate input, such as
 * rectangles that don't meet or a flattened transform, gives an empty or zero result instead of an
 * error; only an unreadable colour throws.
 */
#include "engine/core/Math.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <numbers>
#include <stdexcept>
#include <string>

namespace engine
{

namespace
{

struct NamedColor
{
    std::string_view name;
    std::uint32_t rgb;
};

// As in content/themes/palette.tsv. Only pine is darker: on paper even small figures in it must be read with ease.
constexpr std::array palette{
    NamedColor{"ink", 0x4A2140},    NamedColor{"plum", 0x84506F},   NamedColor{"lilac", 0xA295B0},
    NamedColor{"mist", 0xE6DFEA},   NamedColor{"white", 0xFFFFFF},  NamedColor{"cream", 0xFFF4DC},
    NamedColor{"butter", 0xFFE09A}, NamedColor{"toffee", 0xD9925E}, NamedColor{"cocoa", 0x8F4B34},
    NamedColor{"bark", 0x6B3338},   NamedColor{"sun", 0xFFC52B},    NamedColor{"amber", 0xF79A28},
    NamedColor{"rust", 0xD4672A},   NamedColor{"tomato", 0xF2543D}, NamedColor{"brick", 0xBF2F3B},
    NamedColor{"leaf", 0x66C84A},   NamedColor{"pine", 0x23803D},   NamedColor{"sky", 0x3C9FEF},
    NamedColor{"cobalt", 0x2663BF}, NamedColor{"air", 0xA9E2F8},    NamedColor{"mint", 0xBFEBCB},
    NamedColor{"rose", 0xFF93AE},   NamedColor{"violet", 0x8860CF},
};

Vec2 Turned(float degrees)
{
    if (degrees == 0)
        return {1, 0};
    // In float, the sine of pi comes out as a tiny number other than 0; the exact answer keeps
    // half turns free of a stray slant.
    if (degrees == 180 || degrees == -180)
        return {-1, 0};
    const float radians = degrees * std::numbers::pi_v<float> / 180;
    return {std::cos(radians), std::sin(radians)};
}

} // namespace

Color Color::Parse(std::string_view text)
{
    for (const auto& [name, rgb] : palette)
    {
        // Letter case counts. "ink", 0x4A2140, splits into 74, 33 and 64.
        if (name == text)
            return FromBytes(rgb >> 16, (rgb >> 8) & 255, rgb & 255);
    }
    auto digits = text;
    if (digits.starts_with('#'))
        digits.remove_prefix(1);
    std::uint32_t value = 0;
    const auto end = digits.data() + digits.size();
    const auto [stop, error] = std::from_chars(digits.data(), end, value, 16);
    // The length is checked since from_chars would also take "FFF"; stop is checked since it would
    // read "12345G" up to the G and report no error.
    if ((digits.size() != 6 && digits.size() != 8) || error != std::errc() || stop != end)
        throw std::invalid_argument("'" + std::string(text) + "' is no colour");
    // Six digits get an opaque alpha: 66C84A becomes 66C84AFF, so both lengths are split alike
    // below.
    if (digits.size() == 6)
        value = value << 8 | 255;
    return FromBytes(value >> 24, (value >> 16) & 255, (value >> 8) & 255, value & 255);
}

Rect Rect::Cut(const Rect& o) const
{
    Rect cut{std::max(left, o.left), std::max(bottom, o.bottom), std::min(right, o.right), std::min(top, o.top)};
    // Spans 0 to 10 and 20 to 30 give left 20 and right 10; right is raised to 20, so the width is
    // 0 and not -10.
    cut.right = std::max(cut.right, cut.left);
    cut.top = std::max(cut.top, cut.bottom);
    return cut;
}

Affine Affine::Inverse() const
{
    const float determinant = x.x * y.y - x.y * y.x;
    // A determinant can be so small, though not 0, that dividing by it overflows; it counts as
    // flattened too.
    if (determinant == 0 || !std::isfinite(1 / determinant))
        return {{0, 0}, {0, 0}, {0, 0}};
    Affine inverse{Vec2{y.y, -x.y} / determinant, Vec2{-y.x, x.x} / determinant, {0, 0}};
    // Needs the finished columns: the old origin, sent through them, must land on 0.
    inverse.origin = -inverse.Direction(origin);
    return inverse;
}

Rect Affine::Bounds(const Rect& local) const
{
    const Vec2 corners[] = {Point({local.left, local.bottom}), Point({local.right, local.bottom}),
                            Point({local.left, local.top}), Point({local.right, local.top})};
    // Starts at a corner and not at zero, else the box would always take in the point 0, 0. All
    // four corners count, since after a turn any of them may lie outermost.
    Rect bounds{corners[0].x, corners[0].y, corners[0].x, corners[0].y};
    for (const auto& corner : corners)
    {
        bounds.left = std::min(bounds.left, corner.x);
        bounds.right = std::max(bounds.right, corner.x);
        bounds.bottom = std::min(bounds.bottom, corner.y);
        bounds.top = std::max(bounds.top, corner.y);
    }
    return bounds;
}

Affine Affine::From(const Vec3& position, const Vec3& degrees, const Vec3& scale)
{
    // Only the cosine of a turn about y or x is used: 60 degrees halves the size, 180 makes it
    // negative, which mirrors.
    const float width = scale.x * Turned(degrees.y).x;
    const float height = scale.y * Turned(degrees.x).x;
    const Vec2 turn = Turned(degrees.z);
    // Scales first, then turns, then moves. With width 2, height 1 and a turn of 90 degrees, x is
    // about (0, 2) and y about (-1, 0). The z of position and scale plays no part.
    return {{turn.x * width, turn.y * width}, {-turn.y * height, turn.x * height}, {position.x, position.y}};
}

} // namespace engine
