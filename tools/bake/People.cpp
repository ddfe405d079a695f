/*
 * Turns the table of people into orders for pictures, and later into sprites and figure files. For
 * each theme the constructor picks one line per figure, dresses a Person for each role and orders
 * body parts and stills from the Studio, keeping the order numbers. Finish must run once the
 * pictures are drawn, as it looks them up by those numbers, lets equal parts share a sprite and
 * writes down where each part lies.
 */
#include "People.h"

#include <algorithm>
#include <tuple>

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include "engine/core/Text.h"

namespace bake
{

// A person comes in one figure for each thing they do, and leaves out what they don't need for it.
struct Role
{
    // The folder goes into the path of the figure file, the rig into the file itself; the last is
    // the column to leave out, empty for none.
    const char *folder, *rig, *without;
};

namespace
{

constexpr auto atlasName = "People", storyAtlas = "Story";

// All drawings of people share this view box: the figure of 120 x 168 units and room for hats and props.
constexpr Box canvas{-30, -40, 180, 208};

// The parts of a body as they lie on each other; the far ones are tinted. The rig of all people says it, and a still
// picture keeps to that.
std::vector<Limb> ReadBody(const fs::path& file)
{
    const auto rig = ReadJson(file);
    std::map<std::string, double> offsets; // of bones, together with all above them
    // An offset is added to that of the parent, so parents must stand before their children in the
    // rig: 5 below a bone at 10 gives 15. Just the x part is used. A bone without a parent takes
    // the entry "", which starts at 0.
    for (const auto& bone : rig.at("bones"))
        offsets[bone.at("name")] = offsets[bone.value("parent", "")] + bone.value("offset", std::vector{0.0, 0.0})[0];
    std::vector<Limb> limbs;
    for (const auto& slot : rig.at("slots"))
        limbs.push_back({slot.at("part"), offsets[slot.at("bone")], slot.contains("tint")});
    return limbs;
}

// Stills are chosen by the rig's name, so of the customer's three roles just the first gets
// portraits.
const std::map<std::string, std::vector<Role>, std::less<>> roles = {
    {"customer", {{"", "customer", "eats"}, {"Out/", "customer-out", "eats"}, {"Eat/", "customer-eat", "prop"}}},
    {"director", {{"", "director", ""}}},
    {"cook", {{"", "cook", ""}}}};

// Still pictures: a frame cut out of the standing person.
struct Portrait
{
    const char *rig, *atlas, *prefix;
    Box frame;
    double width, height;
    bool bust = true;   // without what the hands hold
    bool round = false; // without what the back carries: it would stick out of a round frame
};
// The scale is worked out from the widths alone, so a frame needs the proportions of its sprite:
// 118.4 / 128 and 148 / 160 are both 0.925.
constexpr Portrait stills[] = {
    {"customer", "CustomerAtlas", "", {0, -14, 120, 170}, 120, 170, false},
    {"customer", "CustomerAtlas", "icon_", {9, -8, 100, 100}, 160, 160, true, true},
    {"director", "DirectorRewardAtlas", "", {1.3, -22, 118.4, 128}, 272, 294},
    {"director", "DirectorInfoAtlas", "", {1.3, -22, 118.4, 128}, 148, 160},
    {"director", "DirectorIconAtlas", "", {1.3, -22, 118.4, 128}, 148, 160},
};

// Who keeps still and holds nothing has hair and beard over the arms.
std::vector<Limb> Bust(std::vector<Limb> limbs)
{
    std::erase_if(limbs, [](const Limb& limb) { return limb.part == "prop"; });
    const auto after = [&](std::string_view part) { return std::ranges::find(limbs, part, &Limb::part) + 1; };
    // Moves what lies above the hair to just above the torso: torso, head, hair, arm becomes
    // torso, arm, head, hair. Both named parts must be in the rig, the torso below the hair.
    std::rotate(after("torso"), after("hair"), limbs.end());
    return limbs;
}

// "Director/Cookier/pizza,cheese": two figures that look alike
std::vector<std::string> FiguresOf(const Table::Row& row)
{
    const auto& text = row["figure"];
    const auto slash = text.rfind('/');
    if (slash == text.npos || !roles.contains(row["role"]))
        row.Complain("expected a figure like \"Customer/1\" with the role customer, director or cook");
    // Splits what follows the last slash and gives each name its folder back, here
    // "Director/Cookier/pizza" and "Director/Cookier/cheese".
    auto names = engine::Split<std::string>(std::string_view(text).substr(slash + 1), ',');
    for (auto& name : names)
        name = text.substr(0, slash + 1) + name;
    return names;
}

double ScaleOf(const Table::Row& row)
{
    if (row["scale"].empty())
        return 1;
    const auto scale = engine::ParseNumber<double>(row["scale"]);
    if (!scale)
        row.Complain("the scale is a number");
    return *scale;
}

Recipe Framed(std::vector<Layer> layers, double scale, const Box& frame)
{
    // The frame is given in the figure's coordinates, but the recipe counts from the corner of the
    // canvas: a frame at 9, -8 starts at 39, 32.
    return {std::move(layers), scale, frame.x - canvas.x, frame.y - canvas.y, frame.width, frame.height, false};
}

} // namespace

People::People(const Library& library, Studio& studio, const std::vector<Theme>& themes)
    : library(library),
      studio(studio)
{
    const auto file = library.Root() / "Figures/people.tsv";
    if (!fs::exists(file))
        return;
    body = ReadBody(library.Root() / "Figures/rigs/person.json");
    const Table table(file, {"figure", "theme", "role", "scale"});
    for (const auto& theme : themes)
    {
        // The theme's line replaces an earlier one for all, and a later one for all doesn't
        // replace it, so their order in the table doesn't matter. The entries point into the
        // table, which must outlive them.
        Rows rows; // a theme's own line stands before the one for all
        for (const auto& row : table.Rows())
            for (const auto& figure : FiguresOf(row))
                if (row["theme"] == theme.folder || (row["theme"] == "*" && !rows.contains(figure)))
                    rows[figure] = &row;
        const Clothes clothes(library, theme.folder);
        // The role needs no check here, as FiguresOf has looked it up for each line. A Person is
        // built anew for each role because each leaves out another column.
        for (const auto& [figure, row] : rows)
            for (const auto& role : roles.find((*row)["role"])->second)
                Add(theme.folder, figure, role, Person(library, *row, clothes, role.without), ScaleOf(*row));
        if (&theme == &themes.front()) // it is told before the player can travel
            AddStory(theme.folder, rows, clothes);
    }
}

void People::AddStory(const std::string& theme, const Rows& people, const Clothes& clothes)
{
    const auto file = library.Root() / "Figures/story.tsv";
    if (!fs::exists(file))
        return;
    const Table table(file, {"figure", "person", "rig"});
    for (const auto& row : table.Rows())
    {
        // Looks among the lines chosen for this theme, so the person needs a line for it or one
        // for "*".
        const auto person = people.find(row["person"]);
        if (person == people.end())
            row.Complain(fmt::format("there is no person \"{}\"", row["person"]));
        const Role role{"", row["rig"].c_str(), "eats"};
        // Calls AddFigure directly rather than Add, so this adds no portraits.
        AddFigure(storyAtlas, theme, row["figure"], role, Person(library, *person->second, clothes, role.without),
                  ScaleOf(*person->second));
    }
}

void People::AddFigure(const std::string& atlas, const std::string& theme, const std::string& path, const Role& role,
                       const Person& person, double scale)
{
    // Splits at the first slash, so that the theme comes right after the group: "Customer/1" in a
    // theme "Rome" with the folder "Out/" becomes "Customer/Rome/Out/1".
    const auto slash = path.find('/');
    const auto group = path.substr(0, slash), name = path.substr(slash + 1);
    const auto pixelsPerUnit = library.Settings(atlas).pixelsPerUnit;
    Figure figure{theme, group + "/" + theme + "/" + role.folder + name, role.rig, atlas, scale, {}};
    // Far limbs get no picture of their own, as they repeat the near ones. Parts for which the
    // person has no drawing are skipped.
    for (const auto& limb : body)
        if (auto layers = person.Part({limb.part}); !limb.far && !layers.empty())
            figure.parts.push_back({limb.part, studio.Order(Framed(layers, pixelsPerUnit, canvas))});
    figures.push_back(std::move(figure));
}

void People::Add(const std::string& theme, const std::string& path, const Role& role, const Person& person,
                 double scale)
{
    AddFigure(atlasName, theme, path, role, person, scale);
    const auto name = path.substr(path.find('/') + 1);
    for (const auto& portrait : stills)
    {
        // Both names are plain char pointers; the string_view makes this compare the text and not
        // the addresses.
        if (std::string_view(portrait.rig) != role.rig)
            continue;
        std::vector<Layer> layers;
        // A still is one flat picture without a rig, so the far limbs are drawn into it too, with
        // their offset and tint.
        for (const auto& limb : portrait.bust ? Bust(body) : body)
            if (!portrait.round || limb.part != "back")
                std::ranges::copy(person.Part(limb), std::back_inserter(layers));
        const auto density = library.Settings(portrait.atlas, portrait.prefix + name).pixelsPerUnit;
        // Pixels per unit of the drawing: at density 2, a frame of 100 units shown 160 wide needs
        // 3.2, which makes 320 pixels.
        const auto enlarged = density * portrait.width / portrait.frame.width;
        portraits[theme].push_back({.atlas = portrait.atlas,
                                    .name = portrait.prefix + name,
                                    .order = studio.Order(Framed(std::move(layers), enlarged, portrait.frame)),
                                    .pixelsPerUnit = density,
                                    .width = portrait.width,
                                    .height = portrait.height});
    }
}

void People::Finish(std::vector<Theme>& themes, Output& output) const
{
    for (auto& theme : themes)
    {
        if (const auto found = portraits.find(theme.folder); found != portraits.end())
            std::ranges::copy(found->second, std::back_inserter(theme.sprites));

        // Equal parts are one sprite, named by a number.
        std::map<std::tuple<std::string, std::string, std::size_t>, std::string> names;
        // Counts for each atlas and part, and anew in each theme, so that the first sprite of a
        // part "head" is "head/1".
        std::map<std::pair<std::string, std::string>, int> counts;
        for (const auto& figure : figures)
        {
            if (figure.theme != theme.folder)
                continue;
            const auto pixelsPerUnit = library.Settings(figure.atlas).pixelsPerUnit;
            nlohmann::ordered_json parts;
            for (const auto& part : figure.parts)
            {
                const auto& picture = studio[part.order];
                auto& name = names[{figure.atlas, part.name, studio.Same(part.order)}];
                // The lookup has just made an empty entry if the picture is new. The name is a
                // reference into the map, so filling it here also names the equal parts that
                // follow.
                if (name.empty())
                {
                    name = fmt::format("{}/{}", part.name, ++counts[{figure.atlas, part.name}]);
                    theme.sprites.push_back({.atlas = figure.atlas,
                                             .name = name,
                                             .order = part.order,
                                             .pixelsPerUnit = pixelsPerUnit,
                                             .width = canvas.width,
                                             .height = canvas.height});
                }
                // The place comes from this figure's own picture, even if the sprite is shared. A
                // picture that begins 40 pixels from the left, at 2 pixels per unit, lies at 20 -
                // 30 = -10.
                parts[part.name] = {{"sprite", name},
                                    {"x", picture.left / pixelsPerUnit + canvas.x},
                                    {"y", picture.top / pixelsPerUnit + canvas.y}};
            }
            nlohmann::ordered_json file{{"rig", figure.rig}, {"atlas", figure.atlas}, {"folder", figure.theme}};
            if (figure.scale != 1)
                file["scale"] = figure.scale;
            file["parts"] = parts;
            output.Write("Figures/" + figure.path + ".json", file.dump() + "\n");
        }
    }
}

} // namespace bake
