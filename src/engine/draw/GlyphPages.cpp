/*
 * Packs pictures of glyphs into large textures, row by row on shelves. Place tries the pages from
 * the oldest on and adds one when none has room; a shelf fills from left to right, and single
 * pictures are never given back.
 */
#include "engine/draw/GlyphPages.h"

#include <utility>

#include <SDL_surface.h>

namespace engine
{

namespace
{

constexpr std::uint32_t clearWhite = 0x00FFFFFF; // so that no dark colour seeps into the rims of scaled glyphs
constexpr std::uint32_t solidWhite = 0xFFFFFFFF;
constexpr int rim = 1;
constexpr int solidSize = 4;

} // namespace

void GlyphPages::AddPage()
{
    auto* pixels = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ABGR8888);
    if (!pixels)
        throw std::bad_alloc();
    SDL_FillRect(pixels, nullptr, clearWhite);
    const SDL_Rect spot{0, 0, solidSize, solidSize};
    SDL_FillRect(pixels, &spot, solidWhite);
    // The first shelf lies beside the solid square and is as high, so its free part starts at 5,
    // as does the room below it.
    pages.push_back({std::make_unique<Texture>(pixels), {{0, solidSize, solidSize + rim}}, solidSize + rim});
}

Texture& GlyphPages::Current()
{
    if (pages.empty())
        AddPage();
    return *pages.back().texture;
}

// The lowest shelf that is high enough and wastes little; a new one when there is none.
GlyphPages::Shelf* GlyphPages::FindShelf(Page& page, int pictureWidth, int pictureHeight)
{
    Shelf* best = nullptr;
    for (auto& shelf : page.shelves)
    {
        // A picture 20 high accepts shelves of 20 to 27. The rim isn't counted here, as the last
        // picture may touch the page's edge.
        const bool fits = shelf.height >= pictureHeight && shelf.height <= pictureHeight * 5 / 4 + 2 &&
                          shelf.end + pictureWidth <= width;
        if (fits && (!best || shelf.height < best->height))
            best = &shelf;
    }
    if (!best && page.bottom + pictureHeight <= height)
    {
        best = &page.shelves.emplace_back(page.bottom, pictureHeight, 0);
        page.bottom += pictureHeight + rim;
    }
    return best;
}

GlyphPages::Spot GlyphPages::Place(int pictureWidth, int pictureHeight)
{
    // What passes here fits on an empty page below the solid square, so the attempt after AddPage
    // finds room.
    if (pictureWidth > width || pictureHeight + solidSize + rim > height)
        return {nullptr, 0, 0};
    const auto placeOn = [&](Page& page)
    {
        auto* shelf = FindShelf(page, pictureWidth, pictureHeight);
        return shelf ? Spot{page.texture.get(), std::exchange(shelf->end, shelf->end + pictureWidth + rim), shelf->top}
                     : Spot{nullptr, 0, 0};
    };
    for (auto& page : pages)
    {
        if (const auto spot = placeOn(page); spot.page)
            return spot;
    }
    AddPage();
    return placeOn(pages.back());
}

} // namespace engine
