/*
 * Turns orders for pictures into pixels and keeps the results on disk for the next run. Order
 * hands out numbers while the build collects its recipes; Draw then fills a slot for each number,
 * either from a kept file or by rendering with cairo. File names are hashes of everything that
 * goes into a picture, so a change in a recipe, a drawing or the program leads to another name. At
 * the end equal pictures are merged, and lookups go through the numbers in "same", so they make
 * sense only after Draw.
 */
#include "Studio.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <memory>
#include <string_view>
#include <unordered_map>

#include <cairo.h>
#include <fmt/format.h>

#include "Parallel.h"

namespace bake
{
namespace
{

// Relative to the output folder. FileOf puts its names in here, and Draw clears out the same
// folder.
const fs::path album = ".made/pictures";

struct Destroy
{
    void operator()(cairo_surface_t* surface) const { cairo_surface_destroy(surface); }
    void operator()(cairo_t* context) const { cairo_destroy(context); }
};
using Surface = std::unique_ptr<cairo_surface_t, Destroy>;
using Context = std::unique_ptr<cairo_t, Destroy>;

// The colour of the far side: the same factors that a rig gives to its far limbs.
void Darken(cairo_surface_t* surface)
{
    // No factor is above 100 and alpha keeps its value, so a premultiplied colour can't grow
    // beyond its alpha. A green of 200 becomes 200 * 76 / 100 = 152.
    constexpr std::array<std::uint32_t, 4> percent = {84, 76, 82, 100}; // blue, green, red, alpha
    // Cairo wants a flush before its pixels are touched directly, and mark_dirty afterwards, or it
    // may go on with what it had cached.
    cairo_surface_flush(surface);
    auto* bytes = cairo_image_surface_get_data(surface);
    // The stride of this format is a multiple of four, so i % 4 names the same channel in every
    // row.
    const auto length = cairo_image_surface_get_stride(surface) * cairo_image_surface_get_height(surface);
    for (int i = 0; i < length; ++i)
        bytes[i] = static_cast<unsigned char>(bytes[i] * percent[static_cast<std::size_t>(i % 4)] / 100);
    cairo_surface_mark_dirty(surface);
}

Picture Render(const Recipe& recipe)
{
    // Rounds up so that no edge is cut off. The small subtraction stops a rounding error from
    // adding an empty pixel: 100.0000001 gives 100, while 100.2 gives 101.
    const auto pixels = [&](double units) { return static_cast<int>(std::ceil(units * recipe.pixelsPerUnit - 1e-6)); };
    const auto draw = [&](const auto& layers, bool far)
    {
        Surface surface(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, pixels(recipe.width), pixels(recipe.height)));
        for (const auto& layer : layers)
        {
            if (layer.far != far)
                continue;
            // A context of its own for each layer, so that one layer's shift doesn't carry over to
            // the next.
            const Context context(cairo_create(surface.get()));
            // With an offset of 30, a frame that begins at x = 10 and 2 pixels per unit, the layer
            // moves 40 pixels to the right.
            cairo_translate(context.get(), (layer.offset - recipe.x) * recipe.pixelsPerUnit,
                            -recipe.y * recipe.pixelsPerUnit);
            layer.drawing->Draw(context.get(), recipe.pixelsPerUnit, layer.css, layer.group);
        }
        return surface;
    };
    const auto near = draw(recipe.layers, false);
    if (std::ranges::any_of(recipe.layers, &Layer::far))
    {
        // The far layers get a surface of their own, because Darken works on whole surfaces and
        // must not reach the near ones.
        const auto far = draw(recipe.layers, true);
        Darken(far.get());
        const Context context(cairo_create(near.get()));
        // Paints beneath what is already there, so the near layers stay in front.
        cairo_set_operator(context.get(), CAIRO_OPERATOR_DEST_OVER);
        cairo_set_source_surface(context.get(), far.get(), 0, 0);
        cairo_paint(context.get());
    }
    auto picture = Picture::From(near.get(), recipe.whole);
    if (picture.pixels.empty())
        recipe.layers.front().drawing->Complain(0, "it shows nothing");
    return picture;
}

// The file that keeps a picture. Its name stands for all that the picture is made of.
fs::path FileOf(const Recipe& recipe)
{
    // Worked out once, although FileOf runs on several threads; the initialisation of a local
    // static is guarded by the language.
    static const auto program = StampOf(ThisProgram());
    auto sources = fmt::format("{}{} {} {} {} {} {}", program, recipe.pixelsPerUnit, recipe.x, recipe.y, recipe.width,
                               recipe.height, recipe.whole);
    for (const auto& layer : recipe.layers)
        sources +=
            fmt::format("\n{} {} {}\n{}{}", layer.offset, layer.far, layer.group, layer.css, layer.drawing->Text());
    return album / fmt::format("{:016x}", std::hash<std::string>{}(sources));
}

std::size_t Hash(const Picture& picture)
{
    const std::string_view bytes(reinterpret_cast<const char*>(picture.pixels.data()), picture.pixels.size() * 4);
    return std::hash<std::string_view>{}(bytes);
}

} // namespace

std::size_t Studio::Order(const Recipe& recipe)
{
    // The size is read before the insertion, so new recipes get 0, 1, 2 and so on without gaps. A
    // recipe that was ordered before keeps its number.
    return orders.emplace(recipe, orders.size()).first->second;
}

void Studio::Draw(Output& output)
{
    std::vector<const Recipe*> recipes(orders.size());
    for (const auto& [recipe, order] : orders)
        recipes[order] = &recipe;
    // All slots exist before the threads start, and each task touches only its own index, so no
    // lock is needed here.
    pictures.resize(recipes.size());
    std::vector<fs::path> files(recipes.size());
    std::vector<std::string> drawn(recipes.size());
    Parallel(recipes.size(),
             [&](std::size_t i)
             {
                 files[i] = FileOf(*recipes[i]);
                 if (const auto known = output.Root() / files[i]; fs::exists(known))
                     pictures[i] = Picture::From(ReadText(known));
                 // Still empty when there was no file or nothing came out of it; then the picture
                 // is drawn anew.
                 if (!pictures[i].pixels.empty())
                     return;
                 pictures[i] = Render(*recipes[i]);
                 drawn[i] = pictures[i].Bytes();
             });
    // Back on one thread. An empty entry in "drawn" means that the picture came from its file,
    // which only has to be kept. Every name must be reported here before RemoveOthers runs.
    for (std::size_t i = 0; i < files.size(); ++i)
        drawn[i].empty() ? output.Keep(files[i]) : output.Write(files[i], drawn[i]);
    output.RemoveOthers(album);

    same.resize(recipes.size());
    std::unordered_multimap<std::size_t, std::size_t> known;
    for (std::size_t i = 0; i < recipes.size(); ++i)
    {
        const auto hash = Hash(pictures[i]);
        const auto [first, last] = known.equal_range(hash);
        // Equal hashes only make candidates; the comparison of the pictures decides.
        const auto twin =
            std::find_if(first, last, [&](const auto& other) { return pictures[other.second] == pictures[i]; });
        // Only pictures without an earlier twin enter "known", so one step through "same" reaches
        // the pixels. If the first and third of three are alike, it holds 0, 1, 0, and the third
        // gives up its pixels.
        same[i] = twin == last ? i : twin->second;
        if (twin == last)
            known.emplace(hash, i);
        else
            pictures[i] = {};
    }
}

} // namespace bake
