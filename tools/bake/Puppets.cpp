/*
 * Turns drawings that have joints into figures made of parts. The constructor orders one picture
 * for each joint in each theme and remembers the order numbers of the first theme. Finish looks
 * these up in the studio to place the parts, then writes a figure file and a rig for each drawing.
 * Both name sprites through the same helpers, so the figure files point at what the themes were
 * given.
 */
#include "Puppets.h"

#include <algorithm>

#include <fmt/format.h>
#include <nlohmann/json.hpp>

namespace bake
{
namespace
{

using Json = nlohmann::ordered_json;

// Figures of one folder share an atlas, which has its name.
std::string AtlasOf(const std::string& path)
{
    return path.substr(0, path.find('/'));
}

std::string SpriteOf(const std::string& path, const std::string& part)
{
    // "Mascot/501" with the part "arm" gives "501/arm"; the folder is left out because it is the
    // atlas already.
    return path.substr(path.find('/') + 1) + "/" + part;
}

// Beside the drawing. "Box_1" and "Box_2" move alike when there is one for "Box".
fs::path ClipsOf(const fs::path& figure)
{
    const auto name = figure.filename().string();
    const auto own = figure.parent_path() / (name + ".clips.json");
    // Without an underscore rfind gives npos and the name stays whole, so this is the missing path
    // again and RigOf writes empty clips.
    return fs::exists(own) ? own : figure.parent_path() / (name.substr(0, name.rfind('_')) + ".clips.json");
}

// Bones stand below their parents.
std::vector<Joint> Sorted(const Drawing& drawing)
{
    std::vector<Joint> sorted, waiting = drawing.Joints();
    const auto stands = [&](const Joint& joint)
    { return joint.parent.empty() || std::ranges::find(sorted, joint.parent, &Joint::name) != sorted.end(); };
    // Each round takes the first waiting joint whose parent is sorted already: hand (on arm), arm
    // (on body), body come out as body, arm, hand. When none can stand, a parent is missing or the
    // parents form a ring.
    while (!waiting.empty())
    {
        const auto next = std::ranges::find_if(waiting, stands);
        if (next == waiting.end())
            drawing.Complain(0, fmt::format("the part \"{}\" hangs on none", waiting.front().name));
        // The joint is copied before the erase, which makes the iterator invalid.
        sorted.push_back(*next);
        waiting.erase(next);
    }
    return sorted;
}

Json RigOf(const Drawing& drawing, const fs::path& clips)
{
    const auto& box = drawing.ViewBox();
    // The origin is the middle of the lower edge: a box at 0, 0 of 100 by 200 gives 50, 200.
    Json rig{
        {"origin", {box.x + box.width / 2, box.y + box.height}}, {"bones", Json::array()}, {"slots", Json::array()}};
    for (const auto& joint : Sorted(drawing))
        rig["bones"].push_back({{"name", joint.name}, {"parent", joint.parent}, {"pivot", {joint.x, joint.y}}});
    // Slots keep the order of the drawing, unlike the bones above.
    for (const auto& joint : drawing.Joints())
        rig["slots"].push_back({{"bone", joint.name}, {"part", joint.name}});
    rig["clips"] = fs::exists(clips) ? ReadJson(clips) : Json::object();
    return rig;
}

} // namespace

Puppets::Puppets(const Library& library, Studio& studio, std::vector<Theme>& themes) : library(library)
{
    for (const auto& [path, drawing] : library.Drawings("Figures"))
    {
        if (drawing->Joints().empty())
            continue;
        const auto atlas = AtlasOf(path);
        const auto scale = drawing->Scale() > 0 ? drawing->Scale() : library.Settings(atlas).pixelsPerUnit;
        auto& puppet = puppets.emplace_back(Puppet{path, drawing, scale, {}});
        const auto& box = drawing->ViewBox();
        for (auto& theme : themes)
        {
            const auto css = theme.colours.For(drawing->Classes());
            for (const auto& joint : drawing->Joints())
            {
                // A part is ordered with the size of the whole drawing, not with its own.
                const auto order = studio.Order({{{drawing, css, joint.name}}, scale, 0, 0, box.width, box.height});
                theme.sprites.push_back({.atlas = atlas,
                                         .name = SpriteOf(path, joint.name),
                                         .order = order,
                                         .pixelsPerUnit = scale,
                                         .width = box.width,
                                         .height = box.height});
                // One order for each joint, in the order of Joints(): Finish pairs the two lists
                // by index.
                if (&theme == &themes.front())
                    puppet.orders.push_back(order);
            }
        }
    }
}

void Puppets::Finish(const Studio& studio, Output& output) const
{
    for (const auto& puppet : puppets)
    {
        const auto& box = puppet.drawing->ViewBox();
        Json figure{{"rig", puppet.path}, {"atlas", AtlasOf(puppet.path)}, {"parts", Json::object()}};
        for (std::size_t i = 0; i < puppet.orders.size(); ++i)
        {
            const auto& part = puppet.drawing->Joints()[i].name;
            // The offsets are in pixels. With left 30, 2 pixels a unit and a box that begins at
            // 10, x is 30 / 2 + 10 = 25.
            const auto& picture = studio[puppet.orders[i]];
            figure["parts"][part] = {{"sprite", SpriteOf(puppet.path, part)},
                                     {"x", picture.left / puppet.pixelsPerUnit + box.x},
                                     {"y", picture.top / puppet.pixelsPerUnit + box.y}};
        }
        output.Write("Figures/" + puppet.path + ".json", figure.dump() + "\n");
        const auto rig = RigOf(*puppet.drawing, ClipsOf(library.Root() / "Figures" / puppet.path));
        output.Write("Figures/rigs/" + puppet.path + ".json", rig.dump() + "\n");
    }
}

} // namespace bake
