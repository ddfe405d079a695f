#include "Textures.h"

#include <cmath>
#include <memory>
#include <ranges>

#include <cairo.h>

#include "Parallel.h"

namespace bake
{
namespace
{

std::string Encode(const Drawing& drawing, const std::string& css)
{
    const auto scale = drawing.Scale() > 0 ? drawing.Scale() : 1;
    const auto pixels = [&](double units) { return static_cast<int>(std::ceil(units * scale)); };
    const std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface(
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, pixels(drawing.ViewBox().width),
                                   pixels(drawing.ViewBox().height)),
        cairo_surface_destroy);
    const std::unique_ptr<cairo_t, decltype(&cairo_destroy)> context(cairo_create(surface.get()), cairo_destroy);
    drawing.Draw(context.get(), scale, css, "");
    const auto picture = Picture::From(surface.get(), true);
    return EncodeQoi(picture.pixels, picture.width, picture.height);
}

} // namespace

void BakeTextures(const Library& library, const std::vector<Theme>& themes, Output& output)
{
    struct Work
    {
        std::string name;
        const Drawing* drawing;
        const Theme* theme;
        std::string bytes = {};
    };
    std::vector<Work> work;
    const auto drawings = library.Drawings("Texture");
    for (const auto& [name, drawing] : drawings)
    {
        work.push_back({name, drawing, &themes.front()});
        if (!name.ends_with("_1"))
            continue;
        for (const auto& theme : themes | std::views::drop(1))
            if (const auto other = name.substr(0, name.size() - 1) + theme.folder; !drawings.contains(other))
                work.push_back({other, drawing, &theme});
    }
    Parallel(work.size(),
             [&](std::size_t i)
             {
                 auto& made = work[i];
                 made.bytes = Encode(*made.drawing, made.theme->colours.For(made.drawing->Classes()));
             });
    for (const auto& made : work)
        output.Write("Texture/" + made.name + ".qoi", made.bytes);
    output.RemoveOthers("Texture");
}

} // namespace bake
