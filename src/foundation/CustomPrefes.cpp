/*
 * Keeps enciphered texts in the engine's store under the MD5 of their key. SetString changes the
 * store and then asks for an unforced save; GetString deciphers, and hands a text that fails to
 * SetAside. Both take their keys from SaveKeys::Current.
 */
#include "foundation/CustomPrefes.h"

#include "engine/core/World.h"
#include "engine/services/Store.h"
#include "foundation/AESUtils.h"
#include "foundation/SaveKeys.h"

namespace game
{

namespace
{

constexpr float saveInterval = 20; // seconds

} // namespace

std::optional<std::string> CustomPrefes::GetString(std::string_view key) const
{
    const auto stored = engine::Store::Instance().Text(MD5Utils::Md5Encript(key));
    // An empty entry counts as absent, so it is not reported as damaged.
    if (stored.empty())
        return std::nullopt;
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

void CustomPrefes::SetString(std::string_view key, std::string_view text)
{
    const auto& keys = SaveKeys::Current();
    engine::Store::Instance().SetText(MD5Utils::Md5Encript(key),
                                      AESUtils::AESEncrtyptToStr(text, keys.saveKey, keys.saveIV));
    SaveToDisk(false);
}

void CustomPrefes::SetAside(std::string_view key, std::string_view fault) const
{
    auto& store = engine::Store::Instance();
    const auto entry = MD5Utils::Md5Encript(key);
    const auto stored = store.Text(entry);
    // Reading the same damaged text again therefore logs nothing; a different one replaces the
    // copy.
    if (store.Text(entry + ".damaged") == stored)
        return; // known already
    store.SetText(entry + ".damaged", stored);
    engine::LogError("The saved value '{}' cannot be read: {}. Its text is kept as {}.damaged.", key, fault, entry);
}

void CustomPrefes::SaveToDisk(bool force)
{
    const float now = engine::World::Instance().Time().Now();
    // After a save at 100 seconds, an unforced call at 115 does nothing and one at 121 saves.
    if (!force && now - lastSaveTime <= saveInterval)
        return;
    // The keys have to be on disk first: without them the next run could not read the values.
    if (SaveKeys::Keep())
        engine::Store::Instance().Save();
    // Also set when the keys could not be kept, so the next unforced try waits as well.
    lastSaveTime = now;
}

} // namespace game
