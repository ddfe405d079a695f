/*
 * Provides the keys for saved values, one pair for each store folder. The single KeyRing holds the
 * folder, its keys and whether they are on disk. Asking for the keys after the folder changed
 * loads them or draws new ones; Keep writes new ones and tries again at later calls until it
 * succeeds.
 */
#include "foundation/SaveKeys.h"

#include <filesystem>
#include <fstream>
#include <stdexcept>

#include "engine/core/World.h"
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
    // The key is measured as text and the IV once decoded: 24 random bytes make 32 characters of
    // Base64, as Draw does.
    if (keys.saveKey.size() != 32 || engine::DecodeBase64(keys.saveIV).size() != 16)
        throw std::runtime_error("a key has the wrong length");
    return keys;
}

void Write(const fs::path& file, const SaveKeys& keys)
{
    // Written beside the real file and then renamed, so a failed write leaves no half file under
    // the final name.
    auto draft = file;
    draft += ".new";
    std::ofstream stream(draft);
    fs::permissions(draft, fs::perms::owner_read | fs::perms::owner_write);
    stream << Json(keys).dump(2) << '\n';
    // Closing flushes the rest, so a full disk may show in the stream only after this.
    stream.close();
    if (!stream)
        throw std::runtime_error("there is no room for it");
    fs::rename(draft, file);
}

class KeyRing
{
public:
    static KeyRing& Instance()
    {
        static auto& ring = *new KeyRing;
        return ring;
    }

    const SaveKeys& Keys()
    {
        if (const auto& wanted = engine::Store::Instance().Folder(); wanted != folder)
        {
            // Has to come before Load and Keep, as File builds its path from it.
            folder = wanted;
            isKept = Load();
            Keep();
        }
        return keys;
    }

    bool Keep()
    {
        if (!isKept)
            isKept = engine::Contain(File().string(), "writing the save keys", [this] { Write(File(), keys); });
        return isKept;
    }

private:
    fs::path File() const { return folder / "keys.json"; }

    // False when the keys are new.
    bool Load()
    {
        // Drawn first, so that new keys are ready when the file is missing or Read throws.
        keys = Draw();
        if (!fs::exists(File()))
            return false;
        try
        {
            keys = Read(File());
            return true;
        }
        catch (const std::exception& fault)
        {
            auto aside = File();
            // Moved away before Keep writes the new keys, which would otherwise replace it.
            fs::rename(File(), aside += ".damaged");
            engine::LogError("{}: {}; it was set aside and the saved values cannot be read", File().string(),
                             fault.what());
            return false;
        }
    }

    fs::path folder; // empty while the store lives in memory only
    SaveKeys keys = Draw();
    // True at first, as there is no folder to write to.
    bool isKept = true;
};

} // namespace

const SaveKeys& SaveKeys::Current()
{
    return KeyRing::Instance().Keys();
}

bool SaveKeys::Keep()
{
    return KeyRing::Instance().Keep();
}

} // namespace game
