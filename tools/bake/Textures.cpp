/*
 * Orders one large picture for each drawing of a texture, plus recoloured ones for the other
 * themes, and later writes them as QOI files. The constructor only notes names and order numbers;
 * the studio has to draw between it and Finish, which fetches the pixels by those numbers.
 */
#include "Textures.h"

#include <ranges>

#include <fmt/format.h>

#include "Parallel.h"

namespace bake
{

Textures::Textures(const Library& library, Studio& studio, const std::vector<Theme>& themes)
{
    const auto drawings = library.Drawings("Texture");
    for (const auto& [name, drawing] : drawings)
    {
        if (drawing->OnlyParts())
            continue;
        const auto add = [&](const std::string& file, const Theme& theme)
        {
            const auto& box = drawing->ViewBox();
            // A drawing without a scale above zero gets one pixel per unit.
            const auto scale = drawing->Scale() > 0 ? drawing->Scale() : 1;
            const auto layer = [&](const Drawing* shown) { return Layer{shown, theme.colours.For(shown->Classes())}; };
            std::vector<Layer> layers;
            if (const auto& backdrop = drawing->Backdrop(); !backdrop.empty())
            {
                if (!drawings.contains(backdrop))
                    drawing->Complain(0, fmt::format("there is no drawing \"{}\"", backdrop));
                // Layers are painted in turn, so the backdrop has to come first. Each drawing gets
                // the colours for its own classes.
                layers.push_back(layer(drawings.at(backdrop)));
            }
            layers.push_back(layer(drawing));
            textures.push_back({file, studio.Order({layers, scale, 0, 0, box.width, box.height, true})});
        };
        // Every drawing is made in the colours of the first theme, so there has to be one.
        add(name, themes.front());
        if (!name.ends_with("_1"))
            continue;
        // Swaps the last character for the theme's folder: "Beach_1" with the folder "2" becomes
        // "Beach_2", unless a drawing has that name.
        for (const auto& theme : themes | std::views::drop(1))
            if (const auto other = name.substr(0, name.size() - 1) + theme.folder; !drawings.contains(other))
                add(other, theme);
    }
}

void Textures::Finish(const Studio& studio, Output& output) const
{
    std::vector<std::string> files(textures.size());
    // Only the encoding is shared among threads; the files are written afterwards, one by one.
    Parallel(textures.size(),
             [&](std::size_t i)
             {
                 const auto& picture = studio[textures[i].order];
                 files[i] = EncodeQoi(picture.pixels, picture.width, picture.height);
             });
    for (std::size_t i = 0; i < files.size(); ++i)
        output.Write("Texture/" + textures[i].name + ".qoi", files[i]);
    output.RemoveOthers("Texture");
}

} // namespace bake
