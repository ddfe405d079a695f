#include "Atlases.h"

#include <algorithm>
#include <fmt/format.h>
#include <map>
#include <numeric>
#include <optional>

#include "Pages.h"
#include "Parallel.h"

namespace bake
{
namespace
{

// What a sprite shows, before a theme colours it.
struct Look
{
    const Drawing* drawing = nullptr;
    std::string group = {};
    Stylesheet colours = {};
    double width = 0, height = 0; // when it is to fill another size than the drawing's own
};

using Looks = std::map<std::string, Look>;              // by sprite name
using Names = std::map<std::string, const Table::Row*>; // by sprite name: its line in a table of names

// "awning=sky wall=mint/leaf"
Stylesheet ReadColours(const Palette& palette, const Table::Row& row)
{
    Stylesheet colours;
    for (const auto& part : Split(row["colours"], ' '))
        if (const auto equals = part.find('='); equals != part.npos)
            colours.Paint(part.substr(0, equals), palette.Find(std::string_view(part).substr(equals + 1), row));
        else if (!part.empty())
            row.Complain(fmt::format("expected class=colour instead of \"{}\"", part));
    return colours;
}

// The drawings and names that one theme folder sees.
class Sources
{
public:
    Sources(const Library& library, const std::string& folder) : library(library)
    {
        Read("1");
        if (folder != "1")
            Read(folder);
        std::vector<std::pair<std::string, const Table::Row*>> patterns;
        for (const auto& [atlas, sprites] : names)
            for (const auto& [name, row] : sprites)
                if (name.ends_with('*'))
                    patterns.emplace_back(atlas, row);
                else
                    Resolve(atlas, name, 0);
        for (const auto& [atlas, row] : patterns)
            Expand(atlas, *row);
    }

    const std::map<std::string, Looks>& Atlases() const { return atlases; }

private:
    void Read(const std::string& folder)
    {
        for (const auto& [path, drawing] : library.Drawings(fs::path("Atlas") / folder))
        {
            const auto slash = path.find('/');
            if (slash == path.npos)
                drawing->Complain(0, "a drawing lies in the folder of its atlas");
            const auto atlas = path.substr(0, slash), name = path.substr(slash + 1);
            atlases[atlas][name] = {drawing};
            names[atlas].erase(name);
        }
        const auto root = library.Root() / "Atlas" / folder;
        if (!fs::exists(root))
            return;
        for (const auto& entry : fs::directory_iterator(root))
        {
            const auto file = entry.path() / "names.tsv";
            if (!fs::exists(file))
                continue;
            const auto atlas = entry.path().filename().string();
            tables.push_back(std::make_unique<Table>(file, std::vector<std::string>{"sprite", "drawing"}));
            for (const auto& row : tables.back()->Rows())
            {
                atlases[atlas].erase(row["sprite"]);
                names[atlas][row["sprite"]] = &row;
            }
        }
    }

    // "CommonAtlas/cash" or "cash#shape": the atlas, the name, the group
    struct Target
    {
        std::string atlas, name, group;
    };
    Target TargetOf(const std::string& atlas, const Table::Row& row) const
    {
        const auto& text = row["drawing"];
        const auto hash = std::min(text.find('#'), text.size());
        Target target{atlas, text.substr(0, hash), hash == text.size() ? "" : text.substr(hash + 1)};
        const auto slash = target.name.find('/');
        const auto first = target.name.substr(0, slash);
        if (slash != target.name.npos && (atlases.contains(first) || names.contains(first)))
        {
            target.atlas = first;
            target.name.erase(0, slash + 1);
        }
        return target;
    }

    // Gives a name of a table its look, if need be through other names.
    const Look* Resolve(const std::string& atlas, const std::string& name, int depth)
    {
        auto& looks = atlases[atlas];
        if (const auto known = looks.find(name); known != looks.end())
            return &known->second;
        const auto named = names[atlas].find(name);
        if (named == names[atlas].end())
            return nullptr;
        const auto& row = *named->second;
        const auto target = TargetOf(atlas, row);
        const auto* shown = depth < 8 ? Resolve(target.atlas, target.name, depth + 1) : nullptr;
        if (!shown)
            row.Complain(fmt::format("there is no drawing \"{}\"", row["drawing"]));
        return &(looks[name] = Renamed(*shown, target.group, row));
    }

    // "foodUnlock/*	FoodAtlas/*": one name for each sprite there
    void Expand(const std::string& atlas, const Table::Row& row)
    {
        const auto target = TargetOf(atlas, row);
        if (!target.name.ends_with('*'))
            row.Complain("both names end with *");
        const auto prefix = row["sprite"].substr(0, row["sprite"].size() - 1);
        const auto from = target.name.substr(0, target.name.size() - 1);
        const auto known = atlases[target.atlas];
        for (const auto& [name, look] : known)
            if (name.starts_with(from) && !atlases[atlas].contains(prefix + name.substr(from.size())))
                atlases[atlas][prefix + name.substr(from.size())] = Renamed(look, target.group, row);
    }

    Look Renamed(Look look, const std::string& group, const Table::Row& row) const
    {
        if (!group.empty() && !look.drawing->Has(group))
            row.Complain(fmt::format("the drawing has no group \"{}\"", group));
        if (!group.empty())
            look.group = group;
        look.colours.Add(ReadColours(library.Colours(), row));
        if (const auto& box = row["box"]; !box.empty())
            if (std::sscanf(box.c_str(), "%lfx%lf", &look.width, &look.height) != 2)
                row.Complain("a box is written as WIDTHxHEIGHT");
        return look;
    }

    const Library& library;
    std::map<std::string, Looks> atlases;
    std::map<std::string, Names> names;
    std::vector<std::unique_ptr<Table>> tables;
};

// The colour variants of drawings, by the name of their table.
class Variants
{
public:
    Variants(const Library& library, const std::string& folder) : library(library), folder(folder) {}

    // Name and colours of each variant.
    const std::map<std::string, Stylesheet>& Of(const Drawing& drawing)
    {
        const auto [known, isNew] = variants.try_emplace(drawing.Variants());
        if (isNew)
            Read(drawing, known->second);
        return known->second;
    }

private:
    void Read(const Drawing& drawing, std::map<std::string, Stylesheet>& found) const
    {
        const auto file = library.Root() / "themes" / (drawing.Variants() + ".tsv");
        if (!fs::exists(file))
            drawing.Complain(0, fmt::format("there is no table {}", file.string()));
        const Table table(file, {"theme", "variant"});
        for (const auto& row : table.Rows())
            if (row["theme"] == folder || row["theme"] == "*")
                for (const auto& column : table.Columns())
                    if (column != "theme" && column != "variant" && !row[column].empty())
                        found[row["variant"]].Paint(column, library.Colours().Find(row[column], row));
    }

    const Library& library;
    std::string folder;
    std::map<std::string, std::map<std::string, Stylesheet>> variants;
};

std::string Number(double value)
{
    return fmt::format("{:.6g}", value);
}

} // namespace

void CollectSprites(const Library& library, Studio& studio, std::vector<Theme>& themes)
{
    for (auto& theme : themes)
    {
        const Sources sources(library, theme.folder);
        Variants variants(library, theme.folder);
        for (const auto& [atlas, looks] : sources.Atlases())
            for (const auto& [name, look] : looks)
            {
                const auto& drawing = *look.drawing;
                const auto& box = drawing.ViewBox();
                const auto sliced = drawing.Slice() != std::array<double, 4>{};
                const auto scale = drawing.Scale() > 0 ? drawing.Scale() : library.Settings(atlas).pixelsPerUnit;
                const auto add = [&](const std::string& sprite, const Stylesheet& accent)
                {
                    auto colours = theme.colours;
                    colours.Add(accent);
                    colours.Add(look.colours);
                    const Layer layer{&drawing, colours.For(drawing.Classes()), look.group};
                    theme.sprites.push_back(
                        {.atlas = atlas,
                         .name = sprite,
                         .order = studio.Order({{layer}, scale, 0, 0, box.width, box.height, sliced}),
                         .pixelsPerUnit = scale,
                         .width = look.width > 0 ? look.width : box.width,
                         .height = look.height > 0 ? look.height : box.height,
                         .marginLeft = look.width > 0 ? (look.width - box.width) / 2 : 0,
                         .marginTop = look.height > 0 ? (look.height - box.height) / 2 : 0,
                         .slice = drawing.Slice()});
                };
                add(name, {});
                if (!drawing.Variants().empty())
                    for (const auto& [variant, accent] : variants.Of(drawing))
                        add(name + "@" + variant, accent);
            }
    }
}

namespace
{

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
