/*
 * Finds the keys that fit the store's folder, or draws new ones when no enciphered value is there
 * to need them. Current calls Load when the store's folder has changed. Load tries the copy in the
 * store, then the one in keys.json, and puts the accepted keys in both places, so one good copy
 * restores the other.
 */
#include "foundation/saves/SaveKeys.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <stdexcept>

#include "engine/core/World.h"
#include "engine/services/Store.h"
#include "foundation/saves/AESUtils.h"

namespace game
{

namespace
{

namespace fs = std::filesystem;

constexpr auto entryName = "SaveKeys";

std::string CheckOf(const SaveKeys& keys)
{
    return MD5Utils::Md5Encrypt(keys.saveKey + keys.saveIV);
}

SaveKeys Draw()
{
    // Base64 turns 24 bytes into the 32 characters that serve as the key just as they are; the 16
    // bytes of the vector are decoded again before use.
    SaveKeys keys{engine::EncodeBase64(engine::RandomBytes(24)), engine::EncodeBase64(engine::RandomBytes(16)), {}};
    keys.check = CheckOf(keys);
    return keys;
}

// As much of it as the disk gives back.
std::string TextOf(const fs::path& file)
{
    if (!fs::is_regular_file(file))
        return {};
    std::ifstream stream(file);
    std::string text;
    std::getline(stream, text, '\0');
    return text;
}

bool IsEnciphered(const engine::SaveFile::Values::value_type& entry)
{
    // The form of an MD5 digest in hexadecimal. The entry of the keys and the side copies ending
    // in .damaged don't have it, so they are no evidence for or against a key.
    return entry.first.size() == 32 && entry.first.find_first_not_of("0123456789abcdef") == std::string::npos;
}

// None when the text is damaged, or when it holds the keys of another save.
std::optional<SaveKeys> Read(const std::string& text)
{
    try
    {
        const auto keys = FromJsonText(text).get<SaveKeys>();
        AESUtils::AESEncryptToStr("", keys.saveKey, keys.saveIV); // throws when one has the wrong length
        if (!keys.check.empty() && keys.check != CheckOf(keys))
            return std::nullopt;
        const auto& values = engine::Store::Instance().All();
        const auto isRead = [&](const auto& entry) { return IsEnciphered(entry) && keys.Fit(entry); };
        // One readable value is enough, so a few damaged ones don't cost the player the keys.
        // Without enciphered values there is nothing to contradict them.
        if (std::ranges::any_of(values, isRead) || std::ranges::none_of(values, IsEnciphered))
            return keys;
    }
    catch (const std::exception&)
    {
    }
    return std::nullopt;
}

void Write(const fs::path& file, const std::string& text)
{
    // The old file stays whole until the rename, even when the disk fills up halfway.
    auto draft = file;
    draft += ".new";
    std::ofstream stream(draft);
    fs::permissions(draft, fs::perms::owner_read | fs::perms::owner_write);
    stream << text;
    stream.close();
    // Checked after closing, because buffered text may fail to be written only then.
    if (!stream)
        throw std::runtime_error("there is no room for it");
    fs::rename(draft, file);
}

SaveKeys Load(const fs::path& folder)
{
    auto& store = engine::Store::Instance();
    const auto file = folder / "keys.json";
    const auto inStore = store.Text(entryName), inFile = TextOf(file);
    auto keys = Read(inStore);
    if (!keys)
        keys = Read(inFile);
    if (!keys && std::ranges::any_of(store.All(), IsEnciphered))
        throw std::runtime_error(file.string() + " is missing or damaged, and nothing can be read without it");
    if (!keys)
        keys = Draw();

    const auto text = Json(*keys).dump(2) + '\n';
    store.SetText(entryName, text);
    if (text != inFile)
        engine::Contain(file.string(), "writing the save keys", [&] { Write(file, text); });
    return *keys;
}

} // namespace

const SaveKeys& SaveKeys::Current()
{
    static auto& keys = *new SaveKeys(Draw());
    static auto& folder = *new fs::path; // empty while the store lives in memory only
    if (const auto& wanted = engine::Store::Instance().Folder(); wanted != folder)
    {
        keys = wanted.empty() ? Draw() : Load(wanted);
        // Set last: if Load throws, the next call tries this folder again.
        folder = wanted;
    }
    return keys;
}

bool SaveKeys::Fit(const engine::SaveFile::Values::value_type& entry) const
{
    if (!IsEnciphered(entry))
        return true;
    try
    {
        const auto text = AESUtils::AESDecryptToStr(std::get<std::string>(entry.second), saveKey, saveIV);
        // With a wrong key the padding can still come out right by chance, but the bytes are then
        // hardly valid UTF-8.
        static_cast<void>(Json(text).dump()); // throws when the bytes are no text
        return true;
    }
    catch (const std::exception&)
    {
        return false;
    }
}

} // namespace game
