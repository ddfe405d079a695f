/*
 * Keeps enciphered texts in the engine's store under the MD5 of their key. SetString changes only
 * the store, and the caller decides when SaveToDisk follows. A text that cannot be deciphered is
 * copied by SetAside and read as none.
 */
#include "foundation/CustomPrefs.h"

#include "engine/core/Log.h"
#include "engine/services/Store.h"
#include "foundation/AESUtils.h"
#include "foundation/LateSave.h"
#include "foundation/SaveKeys.h"

namespace game
{

std::optional<std::string> CustomPrefs::GetString(std::string_view key) const
{
    const auto stored = engine::Store::Instance().Text(MD5Utils::Md5Encript(key));
    if (stored.empty())
        return std::nullopt;
    // Only cipher errors count as damage; other exceptions go on to the caller.
    try
    {
        const auto& keys = SaveKeys::Current();
        return AESUtils::AESDecryptToStr(stored, keys.saveKey, keys.saveIV);
    }
    catch (const engine::CipherError& fault)
    {
        SetAside(key, fault.what());
        return std::nullopt;
    }
}

void CustomPrefs::SetString(std::string_view key, std::string_view text)
{
    // Asked for at each call, because the keys change when the store's folder does.
    const auto& keys = SaveKeys::Current();
    engine::Store::Instance().SetText(MD5Utils::Md5Encript(key),
                                      AESUtils::AESEncrtyptToStr(text, keys.saveKey, keys.saveIV));
}

void CustomPrefs::SetAside(std::string_view key, std::string_view fault) const
{
    auto& store = engine::Store::Instance();
    const auto entry = MD5Utils::Md5Encript(key);
    const auto stored = store.Text(entry);
    // The copy is compared by its text, so one damaged value is logged once, however often it is
    // read.
    if (store.Text(entry + ".damaged") == stored)
        return; // known already
    store.SetText(entry + ".damaged", stored);
    engine::LogError("The saved value '{}' cannot be read: {}. Its text is kept as {}.damaged.", key, fault, entry);
}

void CustomPrefs::CheckAll()
{
    const auto& keys = SaveKeys::Current();
    // The keys are fetched once and serve for each entry that the store hands to the test.
    engine::Store::Instance().Check([&](const auto& entry) { return keys.Fit(entry); });
}

void CustomPrefs::SaveToDisk()
{
    // Comes first, so that whatever it puts into the store is part of this save.
    LateSave::WriteAll();
    engine::Store::Instance().Save();
}

} // namespace game
