// The content that the game asks for by name. What is loaded is kept and shared by all who ask; what is missing is
// logged and reads as none.
#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/core/Templates.h"
#include "engine/draw/Atlas.h"
#include "engine/motion/FigureData.h"
#include "engine/motion/PositionDefine.h"
#include "engine/services/Content.h"
#include "foundation/Json.h"

namespace game::ResourceUtil
{

// The path by which Templates knows a window or an item.
std::string GetPrefab(std::string_view name, bool isView);

// Makes one of the items, below a node: MakeItem(ResourceName::DailyTaskItem, list, {{"id", id}})
engine::Node& MakeItem(std::string_view name, engine::Node& parent, const engine::TemplateParameters& parameters = {});

// Each country has a folder with all atlases in its look, "1" to "4".
const engine::Atlas* GetAtlas(std::string_view name, std::string_view folder);
const engine::FigureData* GetSkeletonDataAsset(std::string_view name);
const engine::PositionDefine* GetPosConfig(std::string_view name);

// The path by which Audio knows a sound.
std::string GetAudioClip(std::string_view name);

// The font that has the letters of a language.
std::string LoadFont(std::string_view language);

// A text file by its path without extension; none, and no line in the log, when it is missing.
std::optional<std::string> GetTextAsset(std::string_view path);

// A record or list from a JSON file; none when it is missing. Damaged content throws.
template <class T> std::optional<T> GetConfig(std::string_view path)
{
    const auto text = GetTextAsset(path);
    if (!text)
        return std::nullopt;
    try
    {
        return FromJsonText(*text).get<T>();
    }
    catch (const std::exception& fault)
    {
        throw std::runtime_error(std::string(path) + ": " + fault.what());
    }
}

// For settings without which their owner can do nothing: throws when the file is missing.
template <class T> T NeedConfig(std::string_view path)
{
    if (auto config = GetConfig<T>(path))
        return *std::move(config);
    throw std::runtime_error(std::string(path) + " is missing");
}

} // namespace game::ResourceUtil
