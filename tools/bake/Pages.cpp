#include "Pages.h"

#include <algorithm>
#include <numeric>
#include <stdexcept>

#define STB_RECT_PACK_IMPLEMENTATION
#include <stb/stb_rect_pack.h>

namespace bake
{
namespace
{

constexpr int largest = 2048;
constexpr int room = 2; // pixels around each picture, filled with its edge

struct Layout
{
    int width = 0, height = 0;
    std::vector<stbrp_rect> rects;
    bool complete = false;
};

Layout Pack(const std::vector<const Picture*>& pictures, const std::vector<std::size_t>& wanted, int width)
{
    Layout layout{width, 0, {}, false};
    for (const auto index : wanted)
        layout.rects.push_back(
            {static_cast<int>(index), pictures[index]->width + 2 * room, pictures[index]->height + 2 * room, 0, 0, 0});
    std::vector<stbrp_node> nodes(static_cast<std::size_t>(width));
    stbrp_context context;
    stbrp_init_target(&context, width, largest, nodes.data(), width);
    layout.complete = stbrp_pack_rects(&context, layout.rects.data(), static_cast<int>(layout.rects.size()));
    for (const auto& rect : layout.rects)
        if (rect.was_packed)
            layout.height = std::max(layout.height, rect.y + rect.h);
    return layout;
}

// The smallest page that holds all wanted pictures, else a full one that holds many.
Layout Best(const std::vector<const Picture*>& pictures, const std::vector<std::size_t>& wanted)
{
    Layout best;
    for (int width = 128; width <= largest; width += 128)
    {
        auto layout = Pack(pictures, wanted, width);
        const auto smaller = layout.width * layout.height < best.width * best.height;
        if (width == largest ? !best.complete || (layout.complete && smaller)
                             : layout.complete && (smaller || !best.complete))
            best = std::move(layout);
    }
    return best;
}

void Copy(const Picture& picture, std::vector<std::uint32_t>& page, int pageWidth, int left, int top)
{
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

Pages::Pages(const std::vector<const Picture*>& pictures) : places(pictures.size())
{
    std::vector<std::size_t> waiting(pictures.size());
    std::iota(waiting.begin(), waiting.end(), std::size_t{0});
    while (!waiting.empty())
    {
        const auto layout = Best(pictures, waiting);
        std::vector<std::uint32_t> pixels(static_cast<std::size_t>(layout.width * layout.height));
        std::vector<std::size_t> left;
        for (const auto& rect : layout.rects)
        {
            const auto index = static_cast<std::size_t>(rect.id);
            if (!rect.was_packed)
            {
                left.push_back(index);
                continue;
            }
            places[index] = {pages.size(), rect.x + room, rect.y + room};
            Copy(*pictures[index], pixels, layout.width, rect.x + room, rect.y + room);
        }
        if (left.size() == waiting.size())
            throw std::length_error("a picture is larger than a page");
        pages.push_back({layout.width, layout.height, EncodeQoi(pixels, layout.width, layout.height)});
        waiting = std::move(left);
    }
}

} // namespace bake
