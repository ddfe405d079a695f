/*
 * Fills one page after another: takes a run of the pictures not yet placed, packs it at several
 * widths, keeps the smallest layout and shortens the run until it fits. Then the pixels are copied
 * with a border around each picture and the page is encoded. Layouts count sizes with that border,
 * while the places handed out point at the picture's own corner.
 */
#include "Pages.h"

#include <algorithm>
#include <span>
#include <stdexcept>

#define STB_RECT_PACK_IMPLEMENTATION
#include <stb/stb_rect_pack.h>

namespace bake
{
namespace
{

constexpr int largest = 2048;
constexpr int fullPage = 2 << 20; // pixels; a screen that needs one picture of a page must hold them all
constexpr int room = 2;           // pixels around each picture, filled with its edge

struct Layout
{
    int width = 0, height = 0;
    std::vector<stbrp_rect> rects;
    bool complete = false;
};

using Pictures = std::span<const Picture* const>;

Layout Pack(Pictures pictures, int width)
{
    Layout layout{width, 0, {}, false};
    for (const auto* picture : pictures)
        layout.rects.push_back(
            {static_cast<int>(layout.rects.size()), picture->width + 2 * room, picture->height + 2 * room, 0, 0, 0});
    std::vector<stbrp_node> nodes(static_cast<std::size_t>(width));
    stbrp_context context;
    // With as many nodes as the page is wide, the packer works to the exact pixel instead of
    // rounding widths up.
    stbrp_init_target(&context, width, largest, nodes.data(), width);
    layout.complete = stbrp_pack_rects(&context, layout.rects.data(), static_cast<int>(layout.rects.size()));
    for (const auto& rect : layout.rects)
        if (rect.was_packed)
            layout.height = std::max(layout.height, rect.y + rect.h);
    return layout;
}

// The smallest page that holds all of them, if there is one.
Layout Smallest(Pictures pictures)
{
    Layout best;
    for (int width = 128; width <= largest; width += 128)
    {
        auto layout = Pack(pictures, width);
        // At equal area the narrower page stays, as it was tried first.
        if (layout.complete && (!best.complete || layout.width * layout.height < best.width * best.height))
            best = std::move(layout);
    }
    return best;
}

// A page with as many of the first pictures as it has room for.
Layout Fill(Pictures pictures)
{
    // The first guess counts bare pixels without borders and includes the picture that reaches the
    // limit, so the loop below starts high and goes down. Two pictures of 1024 x 1024 give 2, but
    // with borders they don't fit, and the page takes one.
    std::size_t count = 0;
    for (int area = 0; count < pictures.size() && area < fullPage; ++count)
        area += pictures[count]->width * pictures[count]->height;
    // From 100 pictures it goes to 94, then 89; below 32 it goes in steps of one.
    for (;; count -= std::max(count / 16, std::size_t{1}))
    {
        auto page = Smallest(pictures.first(count));
        // A single picture is returned even if it didn't fit, as nothing is left to take away; the
        // caller checks for that.
        if (count == 1 || (page.complete && page.width * page.height <= fullPage))
            return page;
    }
}

void Copy(const Picture& picture, std::vector<std::uint32_t>& page, int pageWidth, int left, int top)
{
    // Places in the border are clamped: columns -2 and -1 repeat column 0.
    for (int y = -room; y < picture.height + room; ++y)
        for (int x = -room; x < picture.width + room; ++x)
        {
            const auto from =
                std::clamp(y, 0, picture.height - 1) * picture.width + std::clamp(x, 0, picture.width - 1);
            page[static_cast<std::size_t>((top + y) * pageWidth + left + x)] =
                picture.pixels[static_cast<std::size_t>(from)];
        }
}

} // namespace

Pages::Pages(const std::vector<const Picture*>& pictures)
{
    while (places.size() < pictures.size())
    {
        const auto first = places.size();
        const auto layout = Fill(Pictures(pictures).subspan(first));
        if (!layout.complete)
            throw std::length_error("a picture is larger than a page");
        std::vector<std::uint32_t> pixels(static_cast<std::size_t>(layout.width * layout.height));
        places.resize(first + layout.rects.size());
        for (const auto& rect : layout.rects)
        {
            // The ids count from the start of this page's run, not from the first picture of all.
            const auto index = first + static_cast<std::size_t>(rect.id);
            // The page is pushed after this loop, so the present size is already its index.
            places[index] = {pages.size(), rect.x + room, rect.y + room};
            Copy(*pictures[index], pixels, layout.width, rect.x + room, rect.y + room);
        }
        pages.push_back({layout.width, layout.height, EncodeQoi(pixels, layout.width, layout.height)});
    }
}

} // namespace bake
