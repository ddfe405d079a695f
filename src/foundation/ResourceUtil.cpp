/*
 * Turns names into content. Some functions only build a path, others ask the engine, and textures
 * and position settings go through Cached, which loads an asset at its first use and keeps it. A
 * texture or position setting that cannot be loaded is logged and comes back as null.
 */
#include "foundation/ResourceUtil.h"

#include "engine/core/Log.h"

namespace game::ResourceUtil
{

namespace
{

// A map leaves its entries in place when others are added, which the pointers from Cached depend
// on. The transparent comparison finds a string_view without making a string.
template <class Asset> using Cache = std::map<std::string, Asset, std::less<>>;

// A missing asset is asked for again each time.
template <class Asset, class Load>
const Asset* Cached(Cache<Asset>& cache, std::string_view name, const Load& load, std::string_view kind)
{
    if (const auto known = cache.find(name); known != cache.end())
        return &known->second;
    if (std::optional<Asset> asset = load())
        return &cache.emplace(name, *std::move(asset)).first->second;
    engine::LogError("{} this {} doesn't exit", name, kind);
    return nullptr;
}

std::optional<std::shared_ptr<engine::Texture>> LoadTexture(std::string_view name)
{
    const auto file = engine::Content::Instance().Find(fmt::format("Texture/{}", name), {".qoi"});
    auto texture = file ? engine::Texture::Open(*file) : nullptr;
    // A null texture has to become an empty optional, or Cached would keep it as if it had been
    // found.
    return texture ? std::optional(std::move(texture)) : std::nullopt;
}

} // namespace

std::string GetPrefab(std::string_view name, bool isView)
{
    // With isView, the name Shop gives Prefabs/View/Shop, otherwise Prefabs/Item/Shop.
    return fmt::format("Prefabs/{}/{}", isView ? "View" : "Item", name);
}

const engine::Atlas* GetAtlas(std::string_view name, std::string_view folder)
{
    return engine::Atlases::Instance().Find(name, folder);
}

std::shared_ptr<engine::Texture> GetTexture2D(std::string_view name)
{
    // Never freed, so the cache destroys no texture while the program ends. It also holds a share
    // of each, which keeps a texture loaded after its users let go.
    static auto& cache = *new Cache<std::shared_ptr<engine::Texture>>;
    const auto* texture = Cached(
        cache, name, [name] { return LoadTexture(name); }, "texture");
    return texture ? *texture : nullptr;
}

const engine::FigureData* GetSkeletonDataAsset(std::string_view name)
{
    return engine::FigureData::Load(name);
}

const engine::PositionDefine* GetPosConfig(std::string_view name)
{
    // Entries are never removed, so callers may hold on to the pointer.
    static auto& cache = *new Cache<engine::PositionDefine>;
    const auto load = [name] { return engine::PositionDefine::Load(fmt::format("Config/PathConfig/{}", name)); };
    return Cached(cache, name, load, "PositionDefine");
}

std::string GetAudioClip(std::string_view name)
{
    return fmt::format("Audio/{}", name);
}

std::string LoadFont(std::string_view language)
{
    return language == "Chinese" || language == "Japanese" ? std::string(language) : "Main";
}

std::optional<std::string> GetTextAsset(std::string_view path)
{
    return engine::Content::Instance().Text(path);
}

} // namespace game::ResourceUtil
