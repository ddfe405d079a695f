/*
 * Reads the drawings under three folders once, in the constructor, and answers later lookups from
 * memory. The palette is built first, since both the drawings and the stylesheets are parsed with
 * it. The classes gathered from the drawings serve to check the names in a theme's stylesheet.
 */
#include "Library.h"

#include <algorithm>

#include <fmt/format.h>

#include "engine/core/Text.h"
#include "Parallel.h"

namespace bake
{

Library::Library(fs::path folder) : root(std::move(folder)), palette(root / "themes/palette.tsv")
{
    std::vector<fs::path> files;
    for (const auto* part : {"Atlas", "Figures", "Texture"})
        if (fs::exists(root / part))
            for (const auto& entry : fs::recursive_directory_iterator(root / part))
                if (entry.path().extension() == ".svg")
                    files.push_back(entry.path());
    // Each call fills a slot of its own, so the threads need no lock; the maps, which they would
    // have to share, are filled afterwards on one thread.
    std::vector<std::unique_ptr<Drawing>> read(files.size());
    Parallel(files.size(), [&](std::size_t i) { read[i] = std::make_unique<Drawing>(files[i], palette); });
    for (std::size_t i = 0; i < files.size(); ++i)
    {
        classes.insert(read[i]->Classes().begin(), read[i]->Classes().end());
        drawings[files[i]] = std::move(read[i]);
    }

    const Table table(root / "Atlas/atlases.tsv", {"atlas", "pages", "pixels per unit"});
    for (const auto& row : table.Rows())
    {
        auto& atlas = settings[row["atlas"]];
        atlas.pages = row["pages"];
        const auto scale = engine::ParseNumber<double>(row["pixels per unit"]);
        if (!scale)
            row.Complain("expected a number of pixels");
        atlas.pixelsPerUnit = *scale;
    }
}

std::map<std::string, const Drawing*> Library::Drawings(const fs::path& folder) const
{
    std::map<std::string, const Drawing*> found;
    // The empty last part ends the prefix with a separator, so that "Figures/people" doesn't take
    // in a folder "Figures/people2".
    const auto prefix = (root / folder / "").string();
    for (auto drawing = drawings.lower_bound(prefix); drawing != drawings.end(); ++drawing)
    {
        const auto path = drawing->first.string();
        if (!path.starts_with(prefix))
            break;
        // The 4 is the length of ".svg": "hat/cap.svg" below the folder becomes "hat/cap".
        found[path.substr(prefix.size(), path.size() - prefix.size() - 4)] = drawing->second.get();
    }
    return found;
}

AtlasSettings Library::Settings(const std::string& atlas, const std::string& sprite) const
{
    // The more exact name comes first: sprite "hats/red" of atlas "A" tries "A/hats", then "A". A
    // sprite without a slash is tried by its whole name.
    for (const auto& name : {atlas + "/" + sprite.substr(0, sprite.find('/')), atlas})
        if (const auto found = settings.find(name); found != settings.end())
            return found->second;
    return {atlas, 1};
}

bool Library::CanPaint(const std::string& name) const
{
    return std::ranges::any_of(shadeEndings, [&](const char* shade) { return classes.contains(name + shade); });
}

Stylesheet Library::Colours(const std::string& theme) const
{
    const auto file = root / "themes" / (theme + ".css");
    Stylesheet colours(file, palette);
    for (const auto& [name, line] : colours.Lines())
        if (!classes.contains(name))
            throw Fault(file, line, fmt::format("no drawing has the class \"{}\"", name));
    return colours;
}

} // namespace bake
