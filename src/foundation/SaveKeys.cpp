#include "foundation/SaveKeys.h"

#include <filesystem>
#include <fstream>
#include <stdexcept>

#include "engine/core/Log.h"
#include "engine/services/Cipher.h"
#include "engine/services/Store.h"

namespace game
{

namespace
{

namespace fs = std::filesystem;

SaveKeys Draw()
{
    return {engine::EncodeBase64(engine::RandomBytes(24)), engine::EncodeBase64(engine::RandomBytes(16))};
}

SaveKeys Read(const fs::path& file)
{
    std::ifstream stream(file);
    const auto keys = Json::parse(stream).get<SaveKeys>();
    if (keys.saveKey.size() != 32 || engine::DecodeBase64(keys.saveIV).size() != 16)
        throw std::runtime_error("a key has the wrong length");
    return keys;
}

void Write(const fs::path& file, const SaveKeys& keys)
{
    auto draft = file;
    draft += ".new";
    std::ofstream stream(draft);
    fs::permissions(draft, fs::perms::owner_read | fs::perms::owner_write);
    stream << Json(keys).dump(2) << '\n';
    stream.close();
    if (!stream)
        throw std::runtime_error("the save keys cannot be written to " + file.string());
    fs::rename(draft, file);
}

SaveKeys Load(const fs::path& folder)
{
    if (folder.empty()) // the store lives in memory only
        return Draw();
    const auto file = folder / "keys.json";
    if (fs::exists(file))
    {
        try
        {
            return Read(file);
        }
        catch (const std::exception& fault)
        {
            auto aside = file;
            aside += ".damaged";
            fs::rename(file, aside);
            engine::LogError("{}: {}; it was set aside and the saved values cannot be read", file.string(),
                             fault.what());
        }
    }
    const auto keys = Draw();
    Write(file, keys);
    return keys;
}

} // namespace

const SaveKeys& SaveKeys::Current()
{
    static auto& folder = *new fs::path;
    static auto& keys = *new SaveKeys(Load({}));
    if (const auto& wanted = engine::Store::Instance().Folder(); wanted != folder)
    {
        keys = Load(wanted);
        folder = wanted;
    }
    return keys;
}

} // namespace game
