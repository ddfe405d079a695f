/*
 * Draws a labelled overview of baked sprites and figures into one PNG. Find reads the index of
 * each theme folder and the figure files, and turns what matches into items, which are lists of
 * pieces with their places in units. DrawSheet lays the items out in rows, and Draw copies each
 * piece from its atlas page. The layout runs twice, because the height of the sheet is known only
 * after the last row.
 */
#include "Sheet.h"

#include <algorithm>
#include <map>
#include <memory>
#include <vector>

#include <cairo.h>
#include <nlohmann/json.hpp>
#include <qoi.h>

#include "engine/core/Text.h"

namespace bake
{
namespace
{

using Surface = std::shared_ptr<cairo_surface_t>;

constexpr double sheetWidth = 1600, gap = 16, labelHeight = 22;

Surface Blank(int width, int height)
{
    return {cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy};
}

Surface ReadPage(const fs::path& file)
{
    qoi_desc size;
    // Four channels are asked for whatever the file holds, as the loop below steps by four bytes.
    // The pixels come from malloc, hence free.
    const std::unique_ptr<void, decltype(&std::free)> pixels(qoi_read(file.c_str(), &size, 4), std::free);
    if (!pixels)
        throw Fault(file, 1, "cannot be read");
    auto page = Blank(static_cast<int>(size.width), static_cast<int>(size.height));
    const auto* from = static_cast<const unsigned char*>(pixels.get());
    auto* to = cairo_image_surface_get_data(page.get());
    // One running pointer is enough, since a row of ARGB32 takes exactly four bytes a pixel and
    // has no padding.
    for (std::size_t i = 0; i < std::size_t{size.width} * size.height; ++i, from += 4, to += 4)
    {
        // QOI keeps colours apart from alpha, while cairo wants them multiplied by it: 200 at
        // alpha 128 becomes 200 * 128 / 255 = 100. The bytes are stored as blue, green, red,
        // alpha, which is ARGB32 on a little-endian machine.
        const auto faded = [&](int channel) { return static_cast<unsigned char>(from[channel] * from[3] / 255); };
        to[0] = faded(2), to[1] = faded(1), to[2] = faded(0), to[3] = from[3];
    }
    // Cairo has to be told that the pixels were changed behind its back.
    cairo_surface_mark_dirty(page.get());
    return page;
}

struct Sprite
{
    // The index into Index::pages. Index fills this struct by position from cells 2 to 11 of a
    // line, so the order of the fields must follow the columns.
    std::size_t page;
    double x, y, width, height, scale;          // on the page
    double fullWidth, fullHeight, left, bottom; // units
};

// Something to show: sprites at their places, in units, y down.
struct Item
{
    struct Piece
    {
        fs::path page;
        Sprite sprite;
        double x, y;
    };
    std::string name;
    double width, height;
    std::vector<Piece> pieces;
};

// The sprites of one theme folder, by "ATLAS/NAME".
struct Index
{
    explicit Index(const fs::path& folder)
    {
        // An "atlas" line holds for the sprite lines after it, until the next one.
        std::string atlas;
        for (const auto& line : engine::Split<std::string>(ReadText(folder / "index.txt"), '\n'))
        {
            const auto cells = engine::Split<std::string>(line, '\t');
            const auto number = [&](std::size_t cell) { return std::stod(cells[cell]); };
            // Pages are numbered by the order of their lines. The path is normalised so that a
            // page reached in two ways has one key in the cache of Draw.
            if (cells[0] == "page")
                pages.push_back((folder / cells[1]).lexically_normal());
            else if (cells[0] == "atlas")
                atlas = cells[1];
            else if (cells[0] == "sprite")
                sprites[atlas + "/" + cells[1]] = {
                    std::stoul(cells[2]), number(3), number(4), number(5), number(6), number(7), number(8), number(9),
                    number(10),           number(11)};
        }
    }

    std::vector<fs::path> pages;
    std::map<std::string, Sprite> sprites;
};

Item Still(const std::string& name, const Index& index, const Sprite& sprite)
{
    // The index counts from the lower edge and items from the upper one. A height of 100 with
    // bottom 10 and 120 pixels at scale 2 gives 100 - 10 - 60 = 30.
    const auto top = sprite.fullHeight - sprite.bottom - sprite.height / sprite.scale;
    return {name, sprite.fullWidth, sprite.fullHeight, {{index.pages[sprite.page], sprite, sprite.left, top}}};
}

// A figure at rest, without its far limbs.
Item Standing(const std::string& name, const nlohmann::ordered_json& figure, const Index& index)
{
    constexpr double left = 8, above = 24; // room for hats and props
    Item item{name, 128, 180, {}};
    // The JSON type keeps the order of the file, so later parts are painted over earlier ones.
    for (const auto& [part, place] : figure.at("parts").items())
    {
        // A sprite that the index lacks makes at() throw.
        const auto& sprite =
            index.sprites.at(figure.at("atlas").get<std::string>() + "/" + place.at("sprite").get<std::string>());
        item.pieces.push_back({index.pages[sprite.page], sprite, place.at("x").get<double>() + left,
                               place.at("y").get<double>() + above});
    }
    return item;
}

std::vector<Item> Find(const fs::path& baked, std::string_view wanted)
{
    std::vector<Item> items;
    std::map<std::string, Index> themes;
    for (const auto& folder : fs::directory_iterator(baked / "Atlas"))
        if (fs::exists(folder.path() / "index.txt"))
            themes.emplace(folder.path().filename(), folder.path());
    // An empty text is found in every name, so it selects everything.
    for (const auto& [theme, index] : themes)
        for (const auto& [path, sprite] : index.sprites)
            if (const auto name = theme + "/" + path; name.find(wanted) != name.npos)
                items.push_back(Still(name, index, sprite));
    for (const auto& entry : fs::recursive_directory_iterator(baked / "Figures"))
    {
        const auto name = fs::relative(entry.path(), baked / "Figures").replace_extension().string();
        // Rigs lie under the same folder but have no parts to show.
        if (entry.path().extension() != ".json" || name.find(wanted) == name.npos || name.starts_with("rigs/"))
            continue;
        // A figure that names no folder is shown in the sprites of theme "1".
        const auto figure = nlohmann::ordered_json::parse(ReadText(entry.path()));
        items.push_back(Standing(name, figure, themes.at(figure.value("folder", "1"))));
    }
    std::ranges::sort(items, {}, &Item::name);
    return items;
}

void Draw(cairo_t* context, const Item& item, double zoom)
{
    // Kept between calls, so the measuring pass loads the pages and the drawing pass finds them
    // here.
    static std::map<fs::path, Surface> pages;
    for (const auto& piece : item.pieces)
    {
        auto& page = pages[piece.page];
        if (!page)
            page = ReadPage(piece.page);
        cairo_save(context);
        cairo_translate(context, piece.x * zoom, piece.y * zoom);
        // From here on one unit of the context is one pixel of the page: at zoom 2 and scale 4 it
        // covers half a pixel of the sheet.
        cairo_scale(context, zoom / piece.sprite.scale, zoom / piece.sprite.scale);
        cairo_rectangle(context, 0, 0, piece.sprite.width, piece.sprite.height);
        // Without the clip the neighbours on the page would be painted too.
        cairo_clip(context);
        // Shifts the page so that the corner of the sprite falls on the origin.
        cairo_set_source_surface(context, page.get(), -piece.sprite.x, -piece.sprite.y);
        cairo_paint(context);
        cairo_restore(context);
    }
}

} // namespace

void DrawSheet(const fs::path& baked, std::string_view wanted, double zoom, const fs::path& picture)
{
    const auto items = Find(baked, wanted);
    double height = 0;
    Surface sheet;
    for (const bool drawing : {false, true}) // the first pass only measures
    {
        // The measuring pass draws into a strip one pixel high; only the height it computes is
        // kept.
        sheet = Blank(static_cast<int>(sheetWidth), drawing ? static_cast<int>(height) : 1);
        const std::unique_ptr<cairo_t, decltype(&cairo_destroy)> context(cairo_create(sheet.get()), cairo_destroy);
        cairo_set_source_rgb(context.get(), .75, .92, .8);
        cairo_paint(context.get());
        cairo_select_font_face(context.get(), "Dosis", CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_BOLD);
        cairo_set_font_size(context.get(), 14);
        double x = gap, y = gap, row = 0;
        for (const auto& item : items)
        {
            // Narrow items still get 60 pixels, to leave room for the label.
            const auto width = std::max(item.width * zoom, 60.0);
            // An item that is too wide for the sheet stays in a row it begins, as wrapping would
            // not help. At 200 pixels an item, seven fit: the eighth would begin at 1528 and end
            // at 1728.
            if (x > gap && x + width > sheetWidth)
                x = gap, y += row + labelHeight + gap, row = 0;
            cairo_save(context.get());
            cairo_translate(context.get(), x, y);
            Draw(context.get(), item, zoom);
            cairo_restore(context.get());
            cairo_set_source_rgb(context.get(), .29, .13, .25);
            cairo_move_to(context.get(), x, y + item.height * zoom + 14);
            cairo_show_text(context.get(), item.name.substr(item.name.rfind('/') + 1).c_str());
            row = std::max(row, item.height * zoom);
            x += width + gap;
        }
        // Still right without items: 16 + 0 + 22 + 16 = 54 pixels.
        height = y + row + labelHeight + gap;
    }
    if (const auto status = cairo_surface_write_to_png(sheet.get(), picture.c_str()); status != CAIRO_STATUS_SUCCESS)
        throw Fault(picture, 1, cairo_status_to_string(status));
}

} // namespace bake
