// The texture pages on which the glyphs of all fonts and sizes stand, so that the texts of a screen need few draw
// calls.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/Texture.h"

namespace engine
{

class GlyphPages
{
public:
    static constexpr int width = 2048, height = 1024;

    struct Spot
    {
        Texture* page;
        int x, y; // pixels, y down
    };

    // Clear room for a picture, with a rim that nothing else touches. Its page is null when the picture is larger.
    Spot Place(int pictureWidth, int pictureHeight);

    // Each page has a solid white spot at this point (0 to 1), for lines and plain areas.
    static constexpr Vec2 solid{2.0f / width, 2.0f / height};
    Texture& Current();

    std::size_t Count() const { return pages.size(); }
    void Clear() { pages.clear(); }

private:
    struct Shelf
    {
        int top, height, end;
    };
    struct Page
    {
        std::unique_ptr<Texture> texture;
        std::vector<Shelf> shelves;
        int bottom = 0;
    };

    void AddPage();
    static Shelf* FindShelf(Page& page, int pictureWidth, int pictureHeight);

    std::vector<Page> pages;
};

} // namespace engine
