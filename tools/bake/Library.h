// The sources of everything drawn: palette, stylesheets, drawings and the tables beside them.
#pragma once

#include <map>
#include <memory>
#include <string>

#include "Drawing.h"

namespace bake
{

// How the sprites of an atlas are baked.
struct AtlasSettings
{
    std::string pages; // atlases with the same word share pages
    double pixelsPerUnit = 1;
};

class Library
{
public:
    explicit Library(fs::path root);

    const fs::path& Root() const { return root; }
    const Palette& Paints() const { return palette; }

    // All drawings of a folder, by path below it without extension.
    std::map<std::string, const Drawing*> Drawings(const fs::path& folder) const;

    // Those of the folder in which the sprite lies, if it has its own.
    AtlasSettings Settings(const std::string& atlas, const std::string& sprite = {}) const;

    // Whether a drawing has shapes that take the colours of this name.
    bool CanPaint(const std::string& name) const;

    // The stylesheet "themes/NAME.css". A class that no drawing has is a fault.
    Stylesheet Colours(const std::string& theme) const;

private:
    fs::path root;
    Palette palette;
    std::map<fs::path, std::unique_ptr<Drawing>> drawings;
    std::set<std::string> classes; // of all drawings
    std::map<std::string, AtlasSettings> settings;
};

} // namespace bake
