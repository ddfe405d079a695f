/*
 * Sorts the pictures of all themes into chapters, one for each folder and page group, packs every
 * chapter into texture pages, and writes the pages with one index for each theme. WriteAtlases
 * drives this: building a Book decides where each picture goes and lays out the pages, Write
 * stores their bytes, and Index looks the same chapters up again to tell where a sprite lies. The
 * studio must have its pictures ready before, since the Book packs them at once.
 */
#include "Atlases.h"

#include <algorithm>
#include <map>
#include <optional>
#include <set>
#include <tuple>

#include <fmt/format.h>

#include "Pages.h"
#include "Parallel.h"

namespace bake
{
namespace
{

const std::string shared = "common"; // the folder of the pages that all themes use

std::string Number(double value)
{
    return fmt::format("{:.6g}", value);
}

// The variant of a sprite, "BI/wall@12"; "2" comes before "10".
using Variant = std::pair<std::size_t, std::string>;

// "BI/wall@12" gives {3, "@12"} and "BI/wall@2" gives {2, "@2"}, so the length decides before the
// letters do. A name without "@" gives {0, ""} and comes first; without the min, substr would
// throw for it.
Variant VariantOf(const Sprite& sprite)
{
    auto name = sprite.name.substr(std::min(sprite.name.find('@'), sprite.name.size()));
    return {name.size(), std::move(name)};
}

// Who shows a picture.
struct Use
{
    std::set<std::string> folders;
    std::set<Variant> variants;
};

// All texture pages, grouped by folder and by what is drawn together.
class Book
{
public:
    Book(const Library& library, const Studio& studio, const std::vector<Theme>& themes)
        : library(library),
          studio(studio)
    {
        std::map<std::pair<std::string, std::size_t>, Use> uses; // by group and picture
        for (const auto& theme : themes)
            for (const auto& sprite : theme.sprites)
            {
                auto& use = uses[{library.Settings(sprite.atlas, sprite.name).pages, studio.Same(sprite.order)}];
                use.folders.insert(theme.folder);
                use.variants.insert(VariantOf(sprite));
            }
        // A group stays together: what is drawn together must not be torn apart by what the themes have in common.
        std::set<std::string> varied;
        // One picture missing from one theme is enough: with three themes, a picture that two of
        // them use sends its whole group to the theme folders.
        for (const auto& [name, use] : uses)
            if (use.folders.size() != themes.size())
                varied.insert(name.first);
        // Pointers into the map stay good because nothing is added to it any more. A picture with
        // several variants is sorted by its first, and equal ones keep their order by group and
        // picture.
        std::vector<decltype(uses)::const_pointer> order;
        for (const auto& entry : uses)
            order.push_back(&entry);
        // Pictures of one variant are seen together, and apart from those of others.
        std::ranges::stable_sort(order, {}, [](const auto* entry) { return *entry->second.variants.begin(); });
        for (const auto* entry : order)
        {
            const auto& [group, picture] = entry->first;
            for (const auto& folder : varied.contains(group) ? entry->second.folders : std::set{shared})
            {
                auto& chapter = chapters[{folder, group}];
                chapter.places[picture] = chapter.pictures.size();
                chapter.pictures.push_back(&studio[picture]);
            }
        }
        std::vector<Chapter*> work;
        for (auto& [name, chapter] : chapters)
            work.push_back(&chapter);
        // Each job fills the pages of its own chapter alone, and the map no longer changes, so the
        // jobs need no lock.
        Parallel(work.size(), [&](std::size_t i) { work[i]->pages.emplace(work[i]->pictures); });
    }

    void Write(Output& output) const
    {
        for (const auto& [name, chapter] : chapters)
            for (std::size_t page = 0; page < chapter.pages->Files().size(); ++page)
                output.Write(fmt::format("Atlas/{}/{}-{}.qoi", name.folder, name.group, page),
                             chapter.pages->Files()[page].bytes);
    }

    // What the game reads to find the sprites of a theme.
    std::string Index(const Theme& theme) const
    {
        std::string index;
        std::map<Name, std::size_t> firstPages;
        std::size_t count = 0;
        for (const auto& [name, chapter] : chapters)
        {
            if (name.folder != theme.folder && name.folder != shared)
                continue;
            // Page numbers run on through the whole index, while file names start at 0 in each
            // chapter. After a chapter of 2 pages the next one starts at 2, and its first file is
            // still number 0.
            firstPages[name] = count;
            const auto path = name.folder == shared ? "../" + shared + "/" : "";
            for (const auto& page : chapter.pages->Files())
                index += fmt::format("page\t{}{}-{}.qoi\t{}\t{}\n", path, name.group, count++ - firstPages[name],
                                     page.width, page.height);
        }

        std::vector<const Sprite*> sprites;
        for (const auto& sprite : theme.sprites)
            sprites.push_back(&sprite);
        std::ranges::sort(sprites, {}, [](const Sprite* sprite) { return std::tie(sprite->atlas, sprite->name); });
        std::string atlas;
        for (const auto* sprite : sprites)
        {
            if (sprite->atlas != atlas)
                index += "atlas\t" + (atlas = sprite->atlas) + "\n";
            index += Line(*sprite, theme.folder, firstPages);
        }
        return index;
    }

private:
    struct Name
    {
        std::string folder, group;

        auto operator<=>(const Name&) const = default;
    };
    struct Chapter
    {
        std::vector<const Picture*> pictures = {};
        std::map<std::size_t, std::size_t> places = {}; // order -> place in `pictures`
        std::optional<Pages> pages = {};
    };

    std::string Line(const Sprite& sprite, const std::string& folder,
                     const std::map<Name, std::size_t>& firstPages) const
    {
        const auto order = studio.Same(sprite.order);
        const auto group = library.Settings(sprite.atlas, sprite.name).pages;
        // A group lies either in the shared folder or in those of the themes, so the second search
        // is for the varied ones. The theme must be one that the Book was built from, or there is
        // nothing to find.
        auto found = chapters.find({shared, group});
        if (found == chapters.end() || !found->second.places.contains(order))
            found = chapters.find({folder, group});
        const auto& [name, chapter] = *found;
        const auto& place = chapter.pages->Place(chapter.places.at(order));

        const auto& picture = studio[order];
        // The picture's box is in pixels, the sprite's margins are in units. The index wants the
        // free space at the left and at the bottom: for height 2, top margin 0.1 and a box with
        // top 20 and height 100 at 100 pixels a unit, `below` is 1.2 and 0.7 stays free
        // underneath.
        const auto left = sprite.marginLeft + picture.left / sprite.pixelsPerUnit;
        const auto below = (picture.top + picture.height) / sprite.pixelsPerUnit;
        auto line = fmt::format("sprite\t{}\t{}\t{}\t{}\t{}\t{}", sprite.name, firstPages.at(name) + place.page,
                                place.x, place.y, picture.width, picture.height);
        for (const auto number :
             {sprite.pixelsPerUnit, sprite.width, sprite.height, left, sprite.height - sprite.marginTop - below,
              sprite.slice[0], sprite.slice[1], sprite.slice[2], sprite.slice[3]})
            line += "\t" + Number(number);
        return line + "\n";
    }

    // Both are only referred to and must outlive the book.
    const Library& library;
    const Studio& studio;
    std::map<Name, Chapter> chapters;
};

} // namespace

void WriteAtlases(const Library& library, const Studio& studio, const std::vector<Theme>& themes, Output& output)
{
    const Book book(library, studio, themes);
    book.Write(output);
    for (const auto& theme : themes)
        output.Write(fs::path("Atlas") / theme.folder / "index.txt", book.Index(theme));
    output.RemoveOthers("Atlas");
}

} // namespace bake
