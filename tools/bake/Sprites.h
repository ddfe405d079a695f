// The sprites of all theme folders: which name shows which drawing in which colours.
//
// "Atlas/FOLDER/ATLAS/NAME.svg" is the sprite NAME; a higher folder overrides the drawings of folder 1, and what only
// the first country has lies in "Atlas/home". The table "Atlas/FOLDER/ATLAS/names.tsv" gives further names to drawings,
// also recoloured ones, and to figures of one drawing ("Figures/Mascot/501"), which it shows at rest. A drawing with
// data-variants="TABLE" is baked in the colours of each line of "themes/TABLE.tsv", as the sprite NAME@VARIANT.
// A column of that table that is named after sprites instead of a colour ("BI/canopy BI/counter") chooses among
// drawings: where it says "truck", BI/counter@VARIANT shows BI/counter-truck. Such drawings are baked only where they
// are chosen.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "Library.h"
#include "Studio.h"

namespace bake
{

struct Sprite
{
    std::string atlas, name;
    std::size_t order; // of its picture
    double pixelsPerUnit;
    double width, height;                 // of the whole drawing, units
    double marginLeft = 0, marginTop = 0; // what the drawing got around it to fill that size
    std::array<double, 4> slice{};
};

// The sprites of one theme folder.
struct Theme
{
    std::string folder;
    Stylesheet colours;
    std::vector<Sprite> sprites;
};

// Reads the drawings under "Atlas/" into the themes and orders their pictures.
void CollectSprites(const Library& library, Studio& studio, std::vector<Theme>& themes);

} // namespace bake
