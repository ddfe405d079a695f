#include "Atlases.h"

#include <algorithm>
#include <fmt/format.h>
#include <map>
#include <optional>
#include <set>

#include "Pages.h"
#include "Parallel.h"

namespace bake
{
namespace
{

std::string Number(double value)
{
    return fmt::format("{:.6g}", value);
}

// The pages of one kind, either of one theme or shared by all.
struct PageSet
{
    std::vector<std::size_t> orders = {}; // pictures on it
    std::optional<Pages> pages = {};
    std::map<std::size_t, std::size_t> places = {}; // order -> place in `orders`
};

} // namespace

void WriteAtlases(const Library& library, const Studio& studio, const std::vector<Theme>& themes, Output& output)
{
    const std::string shared = "common";
    const auto kindOf = [&](const Sprite& sprite) { return library.Settings(sprite.atlas).pages; };

    std::map<std::pair<std::string, std::size_t>, std::set<std::string>> users; // (kind, picture) -> theme folders
    for (const auto& theme : themes)
        for (const auto& sprite : theme.sprites)
            users[{kindOf(sprite), studio.Same(sprite.order)}].insert(theme.folder);

    std::map<std::pair<std::string, std::string>, PageSet> sets; // (folder, kind)
    for (const auto& [use, folders] : users)
        for (const auto& folder : folders.size() == themes.size() ? std::set{shared} : folders)
        {
            auto& set = sets[{folder, use.first}];
            set.places[use.second] = set.orders.size();
            set.orders.push_back(use.second);
        }

    std::vector<PageSet*> work;
    for (auto& [name, set] : sets)
        work.push_back(&set);
    Parallel(work.size(),
             [&](std::size_t i)
             {
                 std::vector<const Picture*> pictures;
                 for (const auto order : work[i]->orders)
                     pictures.push_back(&studio[order]);
                 work[i]->pages.emplace(pictures);
             });
    for (const auto& [name, set] : sets)
        for (std::size_t page = 0; page < set.pages->Files().size(); ++page)
            output.Write(fmt::format("Atlas/{}/{}-{}.qoi", name.first, name.second, page),
                         set.pages->Files()[page].bytes);

    for (const auto& theme : themes)
    {
        std::string index;
        std::map<std::pair<std::string, std::string>, std::size_t> firstPage;
        std::size_t pageCount = 0;
        for (const auto& [name, set] : sets)
        {
            if (name.first != theme.folder && name.first != shared)
                continue;
            firstPage[name] = pageCount;
            for (const auto& page : set.pages->Files())
                index += fmt::format("page\t{}{}-{}.qoi\t{}\t{}\n", name.first == shared ? "../common/" : "",
                                     name.second, pageCount++ - firstPage[name], page.width, page.height);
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
            const auto order = studio.Same(sprite->order);
            auto name = std::pair{shared, kindOf(*sprite)};
            if (!sets.contains(name) || !sets.at(name).places.contains(order))
                name.first = theme.folder;
            const auto& set = sets.at(name);
            const auto& place = set.pages->Place(set.places.at(order));
            const auto& picture = studio[order];
            const auto scale = sprite->pixelsPerUnit;
            const auto left = sprite->marginLeft + picture.left / scale;
            const auto bottom = sprite->height - sprite->marginTop - (picture.top + picture.height) / scale;
            index +=
                fmt::format("sprite\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}", sprite->name,
                            firstPage[name] + place.page, place.x, place.y, picture.width, picture.height,
                            Number(scale), Number(sprite->width), Number(sprite->height), Number(left), Number(bottom));
            for (const auto edge : sprite->slice)
                index += "\t" + Number(edge);
            index += "\n";
        }
        output.Write(fs::path("Atlas") / theme.folder / "index.txt", index);
    }
    output.RemoveOthers("Atlas");
}

} // namespace bake
