// The atlases of all theme folders: which sprite shows which drawing in which colours, and where it lies on which page.
//
// "Atlas/FOLDER/ATLAS/NAME.svg" is the sprite NAME; a higher folder overrides the drawings of folder 1. The table
// "Atlas/FOLDER/ATLAS/names.tsv" gives further names to drawings, also recoloured ones.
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

// Reads the drawings under "Atlas/" into the themes.
void CollectSprites(const Library& library, Studio& studio, std::vector<Theme>& themes);

// Writes pages and indexes. What looks the same everywhere lies on pages that all themes share.
void WriteAtlases(const Library& library, const Studio& studio, const std::vector<Theme>& themes, Output& output);

} // namespace bake
