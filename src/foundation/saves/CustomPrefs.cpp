/*
 * Keeps enciphered texts in the engine's store, each under the MD5 digest of its key. GetString
 * deciphers a stored text only when it differs from the one it last saw, and SetString updates
 * that memory and the store together. A text that can't be deciphered goes through SetAside and
 * counts as missing.
 */
#include "foundation/saves/CustomPrefs.h"

#include "engine/core/Log.h"
#include "engine/services/Store.h"
#include "foundation/saves/AESUtils.h"
#include "foundation/saves/SaveKeys.h"

namespace game
{

namespace
{

// The same few values are asked for again and again: each is deciphered once, and none that was written here.
struct Known
{
    std::string entry; // in the store
    std::string stored;
    std::string text;
};

Known& Know(std::string_view key)
{
    // A map's elements stay in place when others are added, so the references handed out remain
    // valid.
    static std::map<std::string, Known, std::less<>> all;
    auto found = all.find(key);
    if (found == all.end())
        found = all.emplace(key, Known{MD5Utils::Md5Encrypt(key), {}, {}}).first;
    return found->second;
}

} // namespace

std::optional<std::string> CustomPrefs::GetString(std::string_view key) const
{
    auto& known = Know(key);
    auto stored = engine::Store::Instance().Text(known.entry);
    if (stored.empty())
        return std::nullopt;
    try
    {
        // Comparing with the store notices a text that was changed there without SetString.
        if (stored != known.stored)
        {
            const auto& keys = SaveKeys::Current();
            known.text = AESUtils::AESDecryptToStr(stored, keys.saveKey, keys.saveIV);
            // Only after deciphering has worked: if it throws, the next read tries again instead
            // of returning an older text.
            known.stored = std::move(stored);
        }
        return known.text;
    }
    catch (const engine::CipherError& fault)
    {
        SetAside(key, fault.what());
        return std::nullopt;
    }
}

void CustomPrefs::SetString(std::string_view key, std::string_view text)
{
    const auto& keys = SaveKeys::Current();
    auto& known = Know(key);
    known.stored = AESUtils::AESEncryptToStr(text, keys.saveKey, keys.saveIV);
    known.text = text;
    engine::Store::Instance().SetText(known.entry, known.stored);
}

void CustomPrefs::SetAside(std::string_view key, std::string_view fault) const
{
    auto& store = engine::Store::Instance();
    const auto& entry = Know(key).entry;
    const auto stored = store.Text(entry);
    // The same damaged text is reported once; a different one replaces the side copy.
    if (store.Text(entry + ".damaged") == stored)
        return; // known already
    store.SetText(entry + ".damaged", stored);
    engine::LogError("The saved value '{}' cannot be read: {}. Its text is kept as {}.damaged.", key, fault, entry);
}

void CustomPrefs::CheckAll()
{
    const auto& keys = SaveKeys::Current();
    engine::Store::Instance().Check([&](const auto& entry) { return keys.Fit(entry); });
}

void CustomPrefs::SaveToDisk()
{
    engine::Store::Instance().Save();
}

} // namespace game
