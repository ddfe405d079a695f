#include "People.h"

#include <algorithm>
#include <charconv>
#include <fmt/format.h>
#include <nlohmann/json.hpp>
#include <ranges>

namespace bake
{
namespace
{

constexpr auto Atlas = "People";

// All drawings of people share this view box: the figure of 120 x 168 units and room for hats and props.
constexpr Box Canvas{-30, -40, 180, 208};

// The parts of a body that stand in a rig, as they lie on each other in a still picture.
struct Limb
{
    const char* part;
    double offset = 0;
    bool far = false;
};
constexpr Limb Body[] = {{"hand", -17, true},
                         {"lower-arm", -17, true},
                         {"upper-arm", -17, true},
                         {"foot", -12, true},
                         {"shin", -12, true},
                         {"thigh", -12, true},
                         {"foot"},
                         {"shin"},
                         {"thigh"},
                         {"back"},
                         {"torso"},
                         {"hair-back"},
                         {"head"},
                         {"eyes"},
                         {"glasses"},
                         {"hair"},
                         {"hand"},
                         {"prop"},
                         {"lower-arm"},
                         {"upper-arm"}};

// A person comes in one figure for each thing they do, and leaves out what they don't need for it.
struct Role
{
    const char *folder, *rig, *without;
};
const std::map<std::string, std::vector<Role>, std::less<>> Roles = {
    {"customer", {{"", "customer", "eats"}, {"Out/", "customer-out", "eats"}, {"Eat/", "customer-eat", "prop"}}},
    {"director", {{"", "director", ""}}},
    {"cook", {{"", "cook", ""}}}};

// Still pictures: a frame cut out of the standing person.
struct Portrait
{
    const char *rig, *atlas, *prefix;
    Box frame;
    double width, height;
    bool bust = true; // without what the hands hold
};
constexpr Portrait Portraits[] = {
    {"customer", "CustomerAtlas", "", {0, -14, 120, 170}, 120, 170, false},
    {"customer", "CustomerAtlas", "icon_", {9, -8, 100, 100}, 160, 160},
    {"director", "DirectorRewardAtlas", "", {5, -14, 111, 120}, 272, 294},
    {"director", "DirectorInfoAtlas", "", {5, -14, 111, 120}, 148, 160},
    {"director", "DirectorIconAtlas", "", {5, -14, 111, 120}, 148, 160},
};

// What a country makes of the colours of clothes: "themes/clothes.tsv", a column for each theme.
class Clothes
{
public:
    Clothes(const Library& library, const std::string& theme) : palette(library.Colours())
    {
        const auto file = library.Root() / "themes/clothes.tsv";
        if (!fs::exists(file))
            return;
        const Table table(file, {"colour"});
        for (const auto& row : table.Rows())
            if (!row[theme].empty())
                instead[row["colour"]] = row[theme];
    }

    Ramp Dye(const std::string& colour, const Table::Row& row) const
    {
        const auto found = instead.find(colour);
        return palette.Find(found == instead.end() ? colour : found->second, row);
    }

private:
    const Palette& palette;
    std::map<std::string, std::string> instead;
};

// The layers of one person, back to front.
class Person
{
public:
    Person(const Library& library, const Table::Row& row, const Clothes& clothes, const std::string& without)
    {
        const auto colour = [&](const Piece& piece, std::size_t word)
        {
            const bool born = piece.column == "skin" || piece.column == "hair";
            return born ? library.Colours().Find(piece.words[word], row) : clothes.Dye(piece.words[word], row);
        };
        const auto pieces = Read(row, without);
        Stylesheet shared; // a beard has the colour of the hair, a bare arm that of the skin
        for (const auto& piece : pieces | std::views::reverse)
            if (piece.words.size() > 1)
                shared.Paint(piece.column, colour(piece, 1));

        const auto drawings = library.Drawings("Figures/people");
        for (const auto& piece : pieces)
        {
            const auto drawing = drawings.find(piece.column + "/" + piece.words[0]);
            if (drawing == drawings.end())
                row.Complain(fmt::format("there is no drawing \"{}\" for {}", piece.words[0], piece.column));
            auto own = shared;
            const std::string classes[] = {"", piece.column, "second", "third"};
            for (std::size_t word = 1; word < std::min(piece.words.size(), std::size(classes)); ++word)
                own.Paint(classes[word], colour(piece, word));
            layers.push_back({drawing->second, own.For(drawing->second->Classes())});
        }
    }

    std::vector<Layer> Part(const Limb& limb) const
    {
        std::vector<Layer> found;
        for (auto layer : layers)
            if (layer.drawing->Has(limb.part))
            {
                layer.group = limb.part;
                layer.offset = limb.offset;
                layer.far = limb.far;
                found.push_back(layer);
            }
        return found;
    }

private:
    struct Piece
    {
        std::string column;
        std::vector<std::string> words; // drawing and colours
    };

    static std::vector<Piece> Read(const Table::Row& row, const std::string& without)
    {
        static const std::set<std::string> others = {"figure", "theme", "role", "scale"};
        std::vector<Piece> pieces;
        for (const auto& column : row.table->Columns())
            if (!others.contains(column) && column != without && !row[column].empty())
                for (const auto& piece : Split(row[column], '+'))
                    pieces.push_back({column, Split(piece, ' ')});
        return pieces;
    }

    std::vector<Layer> layers;
};

Recipe Framed(std::vector<Layer> layers, double scale, const Box& frame)
{
    return {std::move(layers), scale, frame.x - Canvas.x, frame.y - Canvas.y, frame.width, frame.height, false};
}

} // namespace

People::People(const Library& library, Studio& studio, const std::vector<Theme>& themes)
    : pixelsPerUnit(library.Settings(Atlas).pixelsPerUnit)
{
    const auto file = library.Root() / "Figures/people.tsv";
    if (!fs::exists(file))
        return;
    const Table table(file, {"figure", "theme", "role", "scale"});
    for (const auto& theme : themes)
    {
        const Clothes clothes(library, theme.folder);
        std::map<std::string, const Table::Row*> rows; // a theme's own line stands before the one for all
        for (const auto& row : table.Rows())
            if (row["theme"] == theme.folder || (row["theme"] == "*" && !rows.contains(row["figure"])))
                rows[row["figure"]] = &row;
        for (const auto& [figure, row] : rows)
        {
            const auto slash = figure.find('/');
            const auto roles = Roles.find((*row)["role"]);
            if (slash == figure.npos || roles == Roles.end())
                row->Complain("expected a figure like \"Customer/1\" with the role customer, director or cook");
            double scale = 1;
            std::from_chars((*row)["scale"].data(), (*row)["scale"].data() + (*row)["scale"].size(), scale);
            for (const auto& role : roles->second)
            {
                const Person person(library, *row, clothes, role.without);
                const auto name = figure.substr(slash + 1);
                auto& made = figures.emplace_back(
                    Figure{theme.folder,
                           fmt::format("{}/{}/{}{}", figure.substr(0, slash), theme.folder, role.folder, name),
                           role.rig,
                           scale,
                           {}});
                for (const auto& limb : Body)
                    if (auto layers = person.Part({limb.part}); !limb.far && !layers.empty())
                        made.parts.push_back({limb.part, studio.Order(Framed(layers, pixelsPerUnit, Canvas))});

                for (const auto& portrait : Portraits)
                {
                    if (std::string_view(portrait.rig) != role.rig)
                        continue;
                    std::vector<Layer> all;
                    for (const auto& limb : Body)
                        if (!portrait.bust || std::string_view(limb.part) != "prop")
                            std::ranges::copy(person.Part(limb), std::back_inserter(all));
                    const auto density = library.Settings(portrait.atlas).pixelsPerUnit;
                    portraits[theme.folder].push_back(
                        {.atlas = portrait.atlas,
                         .name = portrait.prefix + name,
                         .order =
                             studio.Order(Framed(all, density * portrait.width / portrait.frame.width, portrait.frame)),
                         .pixelsPerUnit = density,
                         .width = portrait.width,
                         .height = portrait.height});
                }
            }
        }
    }
}

void People::Finish(const Studio& studio, std::vector<Theme>& themes, Output& output) const
{
    for (auto& theme : themes)
    {
        if (const auto found = portraits.find(theme.folder); found != portraits.end())
            std::ranges::copy(found->second, std::back_inserter(theme.sprites));

        // Equal parts are one sprite, named by a number.
        std::map<std::pair<std::string, std::size_t>, std::string> names;
        std::map<std::string, int> counts;
        for (const auto& figure : figures)
        {
            if (figure.theme != theme.folder)
                continue;
            nlohmann::ordered_json parts;
            for (const auto& part : figure.parts)
            {
                const auto& picture = studio[part.order];
                if (picture.pixels.empty())
                    continue;
                auto& name = names[{part.name, studio.Same(part.order)}];
                if (name.empty())
                {
                    name = fmt::format("{}/{}", part.name, ++counts[part.name]);
                    theme.sprites.push_back({.atlas = Atlas,
                                             .name = name,
                                             .order = part.order,
                                             .pixelsPerUnit = pixelsPerUnit,
                                             .width = Canvas.width,
                                             .height = Canvas.height});
                }
                parts[part.name] = {{"sprite", name},
                                    {"x", picture.left / pixelsPerUnit + Canvas.x},
                                    {"y", picture.top / pixelsPerUnit + Canvas.y}};
            }
            nlohmann::ordered_json file{{"rig", figure.rig}, {"atlas", Atlas}, {"folder", figure.theme}};
            if (figure.scale != 1)
                file["scale"] = figure.scale;
            file["parts"] = parts;
            output.Write("Figures/" + figure.path + ".json", file.dump() + "\n");
        }
    }
}

} // namespace bake
