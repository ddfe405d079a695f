/*
 * Loads figures from JSON, joins the slots of a rig with the pictures of an atlas, and works out
 * how far a figure reaches. Load keeps each result, failures included, and its constructor call is
 * where any fault in the file surfaces as an exception. The rig draws with y down and the node
 * with y up, which is why the matrices here flip signs.
 */
#include "engine/motion/FigureData.h"

#include <algorithm>
#include <map>
#include <memory>
#include <stdexcept>

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "engine/services/Content.h"

namespace engine
{

namespace
{

nlohmann::ordered_json ReadFile(std::string_view path)
{
    const auto text = Content::Instance().Text("Figures/" + std::string(path));
    if (!text)
        throw std::runtime_error("is missing");
    return nlohmann::ordered_json::parse(*text);
}

} // namespace

const FigureData* FigureData::Load(std::string_view path)
{
    using Figures = std::map<std::string, std::unique_ptr<FigureData>, std::less<>>;
    // Never freed, and each figure has its own allocation, so a pointer stays valid while the maps
    // grow.
    static auto* themes = new std::map<std::string, Figures>;
    // Kept apart by folder, because the same path can show other pictures when the current folder
    // changes.
    auto& figures = (*themes)[Atlases::Instance().currentFolder];
    const auto known = figures.find(path);
    if (known != figures.end())
        return known->second.get();
    std::unique_ptr<FigureData> figure;
    try
    {
        figure.reset(new FigureData(path, ReadFile(path)));
    }
    catch (const std::exception& fault)
    {
        LogError("figure {}: {}", path, fault.what());
    }
    // After a fault this stores null, so later calls return at once without another attempt or
    // message.
    return figures.emplace(path, std::move(figure)).first->second.get();
}

FigureData::FigureData(std::string_view path, const nlohmann::ordered_json& file)
    : path(path),
      rig(Rig::Load(file.at("rig"))),
      scale(file.value("scale", 1.0f))
{
    const std::string atlasName = file.at("atlas");
    const auto* atlas = Atlases::Instance().Find(atlasName, file.value("folder", Atlases::Instance().currentFolder));
    const auto& pictures = file.at("parts");
    // Follows the order of the rig's slots, which becomes the drawing order. Without an atlas the
    // figure gets no parts.
    for (std::size_t i = 0; atlas && i < rig.Slots().size(); ++i)
    {
        const auto& slot = rig.Slots()[i];
        const auto picture = pictures.find(slot.part);
        const auto* image = picture == pictures.end() ? nullptr : atlas->Find(picture->at("sprite").get<std::string>());
        // A part that isn't listed or whose sprite isn't found is left out, whereas a listed part
        // without "sprite", "x" or "y" throws and costs the whole figure.
        if (!image)
            continue;
        const float left = picture->at("x"), top = picture->at("y");
        const auto [drawn, texture] = image->Drawn();
        // With y down the bottom has the larger number: y 72 and a height of 30 give a bottom of
        // 102.
        const Rect place{left, top + drawn.Height(), left + drawn.Width(), top};
        parts.push_back({i, slot.bone, slot.tint, image->page, {place, texture}});
    }

    // At rest, and as much again to every side for what a clip may do.
    const Affine toNode{{scale, 0}, {0, -scale}, rig.Origin() * Vec2{-scale, scale}};
    // Starts from a real part, since an empty rectangle would draw the node's origin into the
    // reach.
    if (!parts.empty())
        reach = toNode.Bounds(parts.front().picture.place);
    for (const auto& part : parts)
    {
        const auto own = toNode.Bounds(part.picture.place);
        reach = {std::min(reach.left, own.left), std::min(reach.bottom, own.bottom), std::max(reach.right, own.right),
                 std::max(reach.top, own.top)};
    }
    // The longer side is added all round, so 100 by 200 becomes 500 by 600.
    const float room = std::max(reach.Width(), reach.Height());
    reach = {reach.left - room, reach.bottom - room, reach.right + room, reach.top + room};
}

Affine FigureData::Size() const
{
    // The offset keeps one point in place, that of Still as seen from Origin. At a scale of 0.8 it
    // would shrink to 0.8 of its distance, and the offset adds the other 0.2.
    return {{scale, 0}, {0, scale}, (rig.Still() - rig.Origin()) * Vec2{1, -1} * (1 - scale)};
}

const Rig::Clip* FigureData::Find(std::string_view clip) const
{
    const auto* found = rig.Find(clip);
    // The set takes a name only once, so a clip asked for again and again is logged a single time.
    if (!found && missing.emplace(clip).second)
        LogError("figure {} has no clip '{}'", path, clip);
    return found;
}

} // namespace engine
