/*
 * Works out which sprites each theme folder has and orders a picture for each. Sources merges the
 * drawings and name tables of the folders into one Look per sprite name, and Variants reads the
 * tables that multiply a drawing into several sprites. CollectSprites joins the two, stacks the
 * colours and lets Ordered hand the job to the studio. Looks point to drawings of the library, and
 * names point to rows of tables that Sources owns.
 */
#include "Sprites.h"

#include <algorithm>
#include <map>
#include <memory>
#include <set>

#include <fmt/format.h>

#include "engine/core/Text.h"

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
    double scale = 1;             // of the whole drawing
    double width = 0, height = 0; // when it is to fill another size than the drawing's own
};

using Looks = std::map<std::string, Look>;              // by sprite name
using Names = std::map<std::string, const Table::Row*>; // by sprite name: its line in a table of names

// "awning=sky wall=mint/leaf"
Stylesheet ReadColours(const Library& library, const Table::Row& row)
{
    Stylesheet colours;
    for (const auto& part : engine::Split<std::string>(row["colours"], ' '))
    {
        // Two spaces in a row leave an empty part.
        if (part.empty())
            continue;
        const auto equals = part.find('=');
        if (equals == part.npos || !library.CanPaint(part.substr(0, equals)))
            row.Complain(fmt::format("expected a class and its colour (awning=sky) instead of \"{}\"", part));
        // In "wall=mint/leaf" the class is "wall" and the paint "mint/leaf".
        colours.Paint(part.substr(0, equals), library.Paints().Find(std::string_view(part).substr(equals + 1), row));
    }
    return colours;
}

// The drawings and names that one theme folder sees.
class Sources
{
public:
    Sources(const Library& library, const std::string& folder) : library(library)
    {
        // The order matters: what is read second replaces names of the first. Folder "1" itself is
        // completed by "home".
        Read("1");
        Read(folder == "1" ? "home" : folder);
        for (const auto& [path, drawing] : library.Drawings(figureFolder))
            if (!drawing->Joints().empty())
                figures[path] = {drawing};
        // Patterns wait until all plain names have their looks, so that they copy those too. A
        // plain name therefore cannot point at one that only a pattern makes.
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
            // The drawing takes the place of a table name read earlier, and a table row below does
            // the reverse, so a name has only one source. Within one folder the table is read
            // later and wins.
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
            // Held by pointer, because names keeps addresses of rows and the vector moves its
            // elements when it grows.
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
        // Without a "#" the name reaches to the end and the group is empty.
        const auto hash = std::min(text.find('#'), text.size());
        Target target{atlas, text.substr(0, hash), hash == text.size() ? "" : text.substr(hash + 1)};
        const auto slash = target.name.find('/');
        const auto first = target.name.substr(0, slash);
        // The first folder counts as an atlas only if one of that name is known; otherwise the
        // slash belongs to a sprite of the same atlas. "CommonAtlas/cash#shape" gives CommonAtlas,
        // cash and shape, while "foodUnlock/burger" stays whole if there is no atlas foodUnlock.
        if (slash != target.name.npos && (first == figureFolder || atlases.contains(first) || names.contains(first)))
        {
            target.atlas = first;
            target.name.erase(0, slash + 1);
        }
        return target;
    }

    Looks& LooksOf(const std::string& atlas) { return atlas == figureFolder ? figures : atlases[atlas]; }

    // Gives a name of a table its look, if need be through other names.
    const Look* Resolve(const std::string& atlas, const std::string& name, int depth)
    {
        auto& looks = LooksOf(atlas);
        // Drawings and names resolved before end the search here, so each name is worked out once.
        if (const auto known = looks.find(name); known != looks.end())
            return &known->second;
        const auto named = names[atlas].find(name);
        if (named == names[atlas].end())
            return nullptr;
        const auto& row = *named->second;
        const auto target = TargetOf(atlas, row);
        // The depth ends rings such as a to b to a, which would recurse forever. Up to eight table
        // names may follow one another before a drawing. The pointer stays good while looks are
        // added, as a map does not move its elements.
        const auto* shown = depth < 8 ? Resolve(target.atlas, target.name, depth + 1) : nullptr;
        if (!shown)
            row.Complain(fmt::format("there is no drawing \"{}\"", row["drawing"]));
        // Stored under the new name, so the colours, group and scale gathered along the chain pass
        // on to names that point here.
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
        // A copy, because the target may be the very atlas that grows in the loop; its new names
        // would otherwise be expanded again.
        const auto known = LooksOf(target.atlas);
        // Names that exist already win over the pattern.
        for (const auto& [name, look] : known)
            if (name.starts_with(from) && !atlases[atlas].contains(prefix + name.substr(from.size())))
                atlases[atlas][prefix + name.substr(from.size())] = Renamed(look, target.group, row);
    }

    // Works on a copy of the look it is given. Empty cells keep what the target had; a group,
    // scale or box in the row replaces it, so scales along a chain are not multiplied.
    Look Renamed(Look look, const std::string& group, const Table::Row& row) const
    {
        if (!group.empty() && !look.drawing->Has(group))
            row.Complain(fmt::format("the drawing has no group \"{}\"", group));
        if (!group.empty())
            look.group = group;
        look.colours.Add(ReadColours(library, row));
        // What is no number becomes 0 and is caught by the check below.
        if (const auto& scale = row["scale"]; !scale.empty())
            look.scale = engine::ParseNumber<double>(scale).value_or(0);
        if (look.scale <= 0)
            row.Complain("a scale is a number above 0");
        // "120x80" fills both sizes; fewer than two numbers is a complaint.
        if (const auto& box = row["box"]; !box.empty())
            if (std::sscanf(box.c_str(), "%lfx%lf", &look.width, &look.height) != 2)
                row.Complain("a box is written as WIDTHxHEIGHT");
        return look;
    }

    static constexpr auto figureFolder = "Figures";

    const Library& library;
    Looks figures; // those of one drawing, at rest
    std::map<std::string, Looks> atlases;
    std::map<std::string, Names> names;
    std::vector<std::unique_ptr<Table>> tables;
};

struct Variant
{
    Stylesheet colours;
    std::map<std::string, std::string> choices; // by sprite: what is added to the drawing's name
};

struct VariantTable
{
    std::map<std::string, Variant> variants; // by name
    std::set<std::string> sprites;           // that choose among drawings

    // It is shown only where a variant chooses it.
    bool IsForChoice(const std::string& name) const
    {
        // With "BI/counter" among the sprites, "BI/counter-truck" is for choice and "BI/counter"
        // is not.
        return std::ranges::any_of(sprites, [&](const auto& sprite) { return name.starts_with(sprite + "-"); });
    }
};

// The variants of drawings, by the name of their table.
class Variants
{
public:
    Variants(const Library& library, const std::string& folder) : library(library), folder(folder) {}

    const VariantTable& Of(const Drawing& drawing)
    {
        // A table is read once for each theme folder, however many drawings use it. The reference
        // returned stays good when further tables are added.
        const auto [known, isNew] = tables.try_emplace(drawing.Variants());
        if (isNew)
            Read(drawing, known->second);
        return known->second;
    }

private:
    void Read(const Drawing& drawing, VariantTable& found) const
    {
        const auto file = library.Root() / "themes" / (drawing.Variants() + ".tsv");
        if (!fs::exists(file))
            drawing.Complain(0, fmt::format("there is no table {}", file.string()));
        const Table table(file, {"theme", "variant"});
        for (const auto& column : table.Columns())
        {
            if (column == "theme" || column == "variant")
                continue;
            // A slash marks a column of sprite names, divided by spaces; any other column is a
            // class to paint.
            const bool chooses = column.find('/') != column.npos;
            if (!chooses && !library.CanPaint(column))
                throw Fault(file, 1, fmt::format("no drawing has the class \"{}\"", column));
            const auto sprites = chooses ? engine::Split<std::string>(column, ' ') : std::vector<std::string>();
            found.sprites.insert(sprites.begin(), sprites.end());
            for (const auto& row : table.Rows())
            {
                // Rows count for their own theme or, with "*", for all. An empty cell is passed
                // over before the variant is created, so a variant with nothing but empty cells
                // does not exist.
                if ((row["theme"] != folder && row["theme"] != "*") || row[column].empty())
                    continue;
                auto& variant = found.variants[row["variant"]];
                if (!chooses)
                    variant.colours.Paint(column, library.Paints().Find(row[column], row));
                // The cell "truck" is stored as "-truck", ready to be appended to the sprite's
                // name.
                for (const auto& sprite : sprites)
                    variant.choices[sprite] = "-" + row[column];
            }
        }
    }

    const Library& library;
    std::string folder;
    std::map<std::string, VariantTable> tables;
};

// Orders the picture of a look in the colours given.
Sprite Ordered(const Library& library, Studio& studio, const std::string& atlas, const std::string& name,
               const Look& look, const Stylesheet& colours)
{
    const auto& drawing = *look.drawing;
    const auto& box = drawing.ViewBox();
    // The drawing's own scale goes before the settings of the atlas.
    const auto density = drawing.Scale() > 0 ? drawing.Scale() : library.Settings(atlas, name).pixelsPerUnit;
    auto slice = drawing.Slice();
    for (auto& border : slice)
        border *= look.scale;
    // Four borders of 0 mean that the picture is not sliced.
    const bool sliced = slice != std::array<double, 4>{};
    const Layer layer{&drawing, colours.For(drawing.Classes()), look.group};
    // The look's scale enlarges both pixels and units. A box 100 wide at density 2 and scale 2 is
    // ordered at 4 pixels a unit and reported as 200 units at 2 pixels each, which agrees.
    Sprite sprite{.atlas = atlas,
                  .name = name,
                  .order = studio.Order({{layer}, density * look.scale, 0, 0, box.width, box.height, sliced}),
                  .pixelsPerUnit = density,
                  .width = box.width * look.scale,
                  .height = box.height * look.scale,
                  .slice = slice};
    // Centres the drawing in the size asked for without scaling it: 100 units in a box of 120 get
    // a margin of 10. The margin is negative if the drawing is larger.
    if (look.width > 0)
    {
        sprite.marginLeft = (look.width - sprite.width) / 2;
        sprite.marginTop = (look.height - sprite.height) / 2;
        sprite.width = look.width;
        sprite.height = look.height;
    }
    return sprite;
}

} // namespace

void CollectSprites(const Library& library, Studio& studio, std::vector<Theme>& themes)
{
    for (auto& theme : themes)
    {
        // Made anew for each theme, since folders and table rows are chosen by its name.
        const Sources sources(library, theme.folder);
        Variants variants(library, theme.folder);
        for (const auto& [atlas, looks] : sources.Atlases())
            for (const auto& [name, look] : looks)
            {
                // Such a drawing is baked only through names that pick one of its groups.
                if (look.drawing->OnlyParts() && look.group.empty())
                    continue;
                const auto add = [&](const std::string& sprite, const Look& shown, const Stylesheet& accent)
                {
                    // A copy, so that one sprite's colours do not leak into the next. The theme's
                    // come first, then the variant's, then those of the look.
                    auto colours = theme.colours;
                    colours.Add(accent);
                    colours.Add(shown.colours);
                    theme.sprites.push_back(Ordered(library, studio, atlas, sprite, shown, colours));
                };
                if (look.drawing->Variants().empty())
                {
                    add(name, look, {});
                    continue;
                }
                const auto& table = variants.Of(*look.drawing);
                if (table.IsForChoice(name))
                    continue;
                // A drawing with variants gets no sprite under its plain name.
                for (const auto& [variant, accent] : table.variants)
                {
                    const auto choice = accent.choices.find(name);
                    // Without a choice for this sprite the variant only recolours the drawing
                    // itself.
                    const auto chosen = choice == accent.choices.end() ? name : name + choice->second;
                    // The chosen drawing must be in the same atlas; its look is baked under the
                    // name of the sprite that chose it.
                    if (!looks.contains(chosen))
                        look.drawing->Complain(0, fmt::format("there is no \"{}\" for variant {}", chosen, variant));
                    add(name + "@" + variant, looks.at(chosen), accent.colours);
                }
            }
    }
}

} // namespace bake
