// One SVG drawing of the content. It is read and checked once, and can then be drawn in any colours and size.
//
// The root element may say: data-slice="left,top,right,bottom" (edges that a stretched sprite keeps), data-scale
// (pixels a unit, for large quiet drawings), data-variants (name of the table with the colours in which it is baked),
// data-backdrop (for a large picture: name of the one that lies behind it), data-parts="only" (nothing shows it alone:
// it is such a backdrop, or sprites name one of its groups).
#pragma once

#include <array>
#include <set>
#include <string>
#include <vector>

#include "Colours.h"

typedef struct _cairo cairo_t;

namespace bake
{

struct Box
{
    double x = 0, y = 0, width = 0, height = 0;
};

// A group that turns about a pivot, as a part of a jointed figure.
struct Joint
{
    std::string name, parent;
    double x = 0, y = 0;
};

class Drawing
{
public:
    Drawing(const fs::path& file, const Palette& palette);

    const fs::path& File() const { return file; }
    const std::string& Text() const { return text; }
    const Box& ViewBox() const { return viewBox; }
    const std::array<double, 4>& Slice() const { return slice; }
    double Scale() const { return scale; } // 0 when not given
    const std::string& Variants() const { return variants; }
    bool OnlyParts() const { return onlyParts; }
    const std::string& Backdrop() const { return backdrop; }
    const std::set<std::string>& Classes() const { return classes; }
    const std::vector<Joint>& Joints() const { return joints; } // as they lie on each other
    bool Has(const std::string& group) const { return groups.contains(group); }

    // Draws the whole drawing, or one group of it, with its view box's corner at the origin.
    void Draw(cairo_t* context, double pixelsPerUnit, const std::string& css, const std::string& group) const;

    [[noreturn]] void Complain(std::size_t place, std::string_view problem) const;

private:
    fs::path file;
    std::string text;
    Box viewBox;
    std::array<double, 4> slice{};
    double scale = 0;
    std::string variants, backdrop;
    bool onlyParts = false;
    std::set<std::string> classes, groups;
    std::vector<Joint> joints;
};

} // namespace bake
