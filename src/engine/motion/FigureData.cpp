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
    static auto* themes = new std::map<std::string, Figures>;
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
    for (std::size_t i = 0; atlas && i < rig.Slots().size(); ++i)
    {
        const auto& slot = rig.Slots()[i];
        const auto picture = pictures.find(slot.part);
        const auto* image = picture == pictures.end() ? nullptr : atlas->Find(picture->at("sprite").get<std::string>());
        if (!image)
            continue;
        const float left = picture->at("x"), top = picture->at("y");
        const auto size = image->page->Size();
        const auto& pixels = image->pixels;
        parts.push_back({i,
                         slot.bone,
                         slot.tint,
                         image->page,
                         {left, top, left + image->drawn.Width(), top + image->drawn.Height()},
                         {pixels.left / size.x, pixels.bottom / size.y, pixels.right / size.x, pixels.top / size.y}});
    }

    // At rest, and as much again to every side for what a clip may do.
    if (parts.empty())
        return;
    Rect drawn = parts.front().place;
    for (const auto& part : parts)
        drawn = {std::min(drawn.left, part.place.left), std::min(drawn.bottom, part.place.bottom),
                 std::max(drawn.right, part.place.right), std::max(drawn.top, part.place.top)};
    const float room = std::max(drawn.Width(), drawn.Height());
    const Vec2 from = (Vec2{drawn.left - room, -drawn.top - room} + Vec2{-1, 1} * rig.Origin()) * scale;
    const Vec2 to = (Vec2{drawn.right + room, -drawn.bottom + room} + Vec2{-1, 1} * rig.Origin()) * scale;
    reach = {from.x, from.y, to.x, to.y};
}

Affine FigureData::Size() const
{
    return {{scale, 0}, {0, scale}, (rig.Still() - rig.Origin()) * Vec2{1, -1} * (1 - scale)};
}

const Rig::Clip* FigureData::Find(std::string_view clip) const
{
    const auto* found = rig.Find(clip);
    if (!found && missing.emplace(clip).second)
        LogError("figure {} has no clip '{}'", path, clip);
    return found;
}

} // namespace engine
