#include "Sheet.h"

#include <algorithm>
#include <cairo.h>
#include <map>
#include <memory>
#include <vector>

#pragma clang diagnostic push
#pragma clang diagnostic ignored "-Weverything"
#include <qoi.h>
#pragma clang diagnostic pop

#include "Table.h"

namespace bake
{
namespace
{

using Surface = std::shared_ptr<cairo_surface_t>;

constexpr double SheetWidth = 1600, Gap = 16, LabelHeight = 22;

Surface Blank(int width, int height)
{
    return {cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy};
}

Surface ReadPage(const fs::path& file)
{
    qoi_desc size;
    const std::unique_ptr<void, decltype(&std::free)> pixels(qoi_read(file.c_str(), &size, 4), std::free);
    if (!pixels)
        throw Fault(file, 1, "cannot be read");
    auto page = Blank(static_cast<int>(size.width), static_cast<int>(size.height));
    const auto* from = static_cast<const unsigned char*>(pixels.get());
    auto* to = cairo_image_surface_get_data(page.get());
    for (std::size_t i = 0; i < std::size_t{size.width} * size.height; ++i, from += 4, to += 4)
    {
        const auto faded = [&](int channel) { return static_cast<unsigned char>(from[channel] * from[3] / 255); };
        to[0] = faded(2), to[1] = faded(1), to[2] = faded(0), to[3] = from[3];
    }
    cairo_surface_mark_dirty(page.get());
    return page;
}

struct Item
{
    std::string name;
    Surface page;
    double x, y, width, height, scale;          // on the page
    double fullWidth, fullHeight, left, bottom; // units
};

std::vector<Item> Find(const fs::path& baked, std::string_view wanted)
{
    std::vector<Item> items;
    std::map<fs::path, Surface> pages;
    for (const auto& folder : fs::directory_iterator(baked / "Atlas"))
    {
        if (!fs::exists(folder.path() / "index.txt"))
            continue;
        std::vector<fs::path> files;
        std::string atlas;
        for (const auto& line : Split(ReadText(folder.path() / "index.txt"), '\n'))
        {
            const auto cells = Split(line, '\t');
            if (cells[0] == "page")
                files.push_back((folder.path() / cells[1]).lexically_normal());
            if (cells[0] == "atlas")
                atlas = cells[1];
            if (cells[0] != "sprite")
                continue;
            const auto name = folder.path().filename().string() + "/" + atlas + "/" + cells[1];
            if (name.find(wanted) == name.npos)
                continue;
            const auto number = [&](std::size_t cell) { return std::stod(cells[cell]); };
            const auto& file = files.at(std::stoul(cells[2]));
            auto& page = pages[file];
            if (!page)
                page = ReadPage(file);
            items.push_back({name, page, number(3), number(4), number(5), number(6), number(7), number(8), number(9),
                             number(10), number(11)});
        }
    }
    std::ranges::sort(items, {}, &Item::name);
    return items;
}

} // namespace

void DrawSheet(const fs::path& baked, std::string_view wanted, double zoom, const fs::path& picture)
{
    const auto items = Find(baked, wanted);
    double height = 0;
    Surface sheet;
    for (const bool drawing : {false, true}) // the first pass only measures
    {
        sheet = Blank(static_cast<int>(SheetWidth), drawing ? static_cast<int>(height) : 1);
        const std::unique_ptr<cairo_t, decltype(&cairo_destroy)> context(cairo_create(sheet.get()), cairo_destroy);
        cairo_set_source_rgb(context.get(), .75, .92, .8);
        cairo_paint(context.get());
        cairo_select_font_face(context.get(), "Dosis", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
        cairo_set_font_size(context.get(), 14);
        double x = Gap, y = Gap, row = 0;
        for (const auto& item : items)
        {
            const auto width = std::max(item.fullWidth * zoom, 60.0);
            if (x > Gap && x + width > SheetWidth)
                x = Gap, y += row + LabelHeight + Gap, row = 0;
            const auto place = item.fullHeight - item.bottom - item.height / item.scale;
            cairo_save(context.get());
            cairo_translate(context.get(), x + item.left * zoom, y + place * zoom);
            cairo_scale(context.get(), zoom / item.scale, zoom / item.scale);
            cairo_rectangle(context.get(), 0, 0, item.width, item.height);
            cairo_clip(context.get());
            cairo_set_source_surface(context.get(), item.page.get(), -item.x, -item.y);
            cairo_paint(context.get());
            cairo_restore(context.get());
            cairo_set_source_rgb(context.get(), .29, .13, .25);
            cairo_move_to(context.get(), x, y + item.fullHeight * zoom + 14);
            cairo_show_text(context.get(), item.name.substr(item.name.rfind('/') + 1).c_str());
            row = std::max(row, item.fullHeight * zoom);
            x += width + Gap;
        }
        height = y + row + LabelHeight + Gap;
    }
    if (const auto status = cairo_surface_write_to_png(sheet.get(), picture.c_str()); status != CAIRO_STATUS_SUCCESS)
        throw Fault(picture, 1, cairo_status_to_string(status));
}

} // namespace bake
