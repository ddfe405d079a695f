/*
 * Turns short names into the paths of the content and passes them on to the engine's stores. Only
 * the position paths are kept here, in a map of their own.
 */
#include "foundation/content/ResourceUtil.h"

#include "engine/core/Log.h"

namespace game::ResourceUtil
{

std::string GetPrefab(std::string_view name, bool isView)
{
    return fmt::format("Prefabs/{}/{}", isView ? "View" : "Item", name);
}

engine::Node& MakeItem(std::string_view name, engine::Node& parent, const engine::TemplateParameters& parameters)
{
    // The false fixes the folder to Item: "DailyTaskItem" becomes "Prefabs/Item/DailyTaskItem".
    // Windows can't be made this way.
    return engine::Templates::Instance().Instantiate(GetPrefab(name, false), parent, parameters);
}

const engine::Atlas* GetAtlas(std::string_view name, std::string_view folder)
{
    return engine::Atlases::Instance().Find(name, folder);
}

const engine::FigureData* GetSkeletonDataAsset(std::string_view name)
{
    return engine::FigureData::Load(name);
}

const engine::PositionDefine* GetPosConfig(std::string_view name)
{
    // Callers get pointers into this map. A std::map leaves its entries in place when others are
    // added, so the pointers stay good, and it is never deleted. std::less<> allows the search by
    // string_view without making a string.
    static auto& known = *new std::map<std::string, engine::PositionDefine, std::less<>>;
    if (const auto found = known.find(name); found != known.end())
        return &found->second;
    if (auto path = engine::PositionDefine::Load(fmt::format("Config/PathConfig/{}", name)))
        return &known.emplace(name, *std::move(path)).first->second;
    // A failure is not remembered: the next call tries to load again and logs again.
    engine::LogError("{} this PositionDefine doesn't exit", name);
    return nullptr;
}

std::string GetAudioClip(std::string_view name)
{
    return fmt::format("Audio/{}", name);
}

std::string LoadFont(std::string_view language)
{
    // The match is exact, so "japanese" gets "Main" like any other text.
    return language == "Chinese" || language == "Japanese" ? std::string(language) : "Main";
}

std::optional<std::string> GetTextAsset(std::string_view path)
{
    return engine::Content::Instance().Text(path);
}

} // namespace game::ResourceUtil
