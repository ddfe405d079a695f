// Draws everything that the build needs, each different picture once, on all cores. What was drawn before, from the
// same sources, is taken from the output folder.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "Drawing.h"
#include "Picture.h"

namespace bake
{

struct Layer
{
    const Drawing* drawing;
    std::string css;
    std::string group = {}; // empty: the whole drawing
    double offset = 0;      // moves it to the right
    bool far = false;       // a limb on the far side of a body, a little darker

    auto operator<=>(const Layer&) const = default;
};

// What a picture shows: layers that share one coordinate system, cut out of it by a frame.
struct Recipe
{
    std::vector<Layer> layers;
    double pixelsPerUnit = 1;
    double x = 0, y = 0, width = 0, height = 0; // in units, from the upper left corner of the layers' view boxes
    bool whole = false;                         // keeps transparent margins

    auto operator<=>(const Recipe&) const = default;
};

class Studio
{
public:
    // The number under which the picture will be found.
    std::size_t Order(const Recipe& recipe);

    // Draws all orders. Those that turn out alike become one picture.
    void Draw(Output& output);

    std::size_t Same(std::size_t order) const { return same[order]; } // the order that stands for it
    const Picture& operator[](std::size_t order) const { return pictures[same[order]]; }

private:
    std::map<Recipe, std::size_t> orders;
    std::vector<Picture> pictures;
    std::vector<std::size_t> same;
};

} // namespace bake
