// Saved values by name: those of the player, or those of one map.
//
// Numbers and texts are saved as they are, anything else as its JSON. A value that cannot be read never stops the game:
// it is reported, its text is kept aside, and the caller goes on with what it gave for a missing one.
#pragma once

#include <optional>
#include <string>
#include <string_view>

#include <fmt/format.h>

#include "foundation/Json.h"
#include "foundation/numbers/ConvertUtils.h"
#include "foundation/saves/CustomPrefs.h"
#include "foundation/towns/SceneId.h"

namespace game
{

class CustomPrefsController
{
public:
    explicit CustomPrefsController(std::optional<SceneId> map = {}) : map(map) {}

    template <class T> T GetValue(std::string_view name, const T& missing, bool (*isSound)(const T&) = nullptr) const
    {
        const auto key = KeyOf(name);
        const auto text = prefs.GetString(key);
        if (!text || (text->empty() && !std::is_same_v<T, std::string>))
            return missing;
        try
        {
            auto value = FromText<T>(*text);
            if (!isSound || isSound(value))
                return value;
            prefs.SetAside(key, "it is out of bounds");
        }
        catch (const std::exception& fault)
        {
            prefs.SetAside(key, fault.what());
        }
        return missing;
    }

    template <class T> void SaveValue(std::string_view name, const T& value)
    {
        prefs.SetString(KeyOf(name), ToText(value));
    }

    static void ForceSave() { CustomPrefs::SaveToDisk(); }

private:
    template <class T> static std::string ToText(const T& value)
    {
        if constexpr (std::is_same_v<T, std::string>)
            return value;
        else if constexpr (std::is_same_v<T, bool>)
            return value ? "1" : "0";
        else if constexpr (std::is_arithmetic_v<T>)
            return fmt::format("{}", value);
        else
            return ToJsonText(value);
    }

    template <class T> static T FromText(const std::string& text)
    {
        if constexpr (std::is_same_v<T, std::string>)
            return text;
        else if constexpr (std::is_same_v<T, bool>)
            return ConvertUtils::Str2Int(text) == 1;
        else if constexpr (std::is_floating_point_v<T>)
            return static_cast<T>(ConvertUtils::Str2Double(text));
        else if constexpr (std::is_same_v<T, int>)
            return ConvertUtils::Str2Int(text);
        else if constexpr (std::is_integral_v<T>)
            return ConvertUtils::Str2Long(text);
        else
            return FromJsonText(text).get<T>();
    }

    std::string KeyOf(std::string_view name) const;

    CustomPrefs prefs;
    std::optional<SceneId> map;
};

// One saved value with its name and what it is before it was first written.
template <class T> class Slot
{
public:
    using Check = bool (*)(const T&);

    Slot(CustomPrefsController& store, std::string_view name, T missing = {}, Check isSound = nullptr)
        : store(store),
          name(name),
          missing(std::move(missing)),
          isSound(isSound)
    {
    }
    Slot(const Slot&) = delete;
    Slot& operator=(const Slot&) = delete;

    T Get() const { return store.GetValue(name, missing, isSound); }
    void Set(const T& value) { store.SaveValue(name, value); }

    // A text slot holds the record of the manager that owns it:
    //     auto boxes = handle.BoxPropNumSaveStr.GetJson<BoxesHeld>();
    template <class Record>
    requires std::is_same_v<T, std::string>
    Record GetJson(const Record& missingRecord = {}) const
    {
        return store.GetValue(name, missingRecord);
    }
    template <class Record>
    requires std::is_same_v<T, std::string>
    void SetJson(const Record& record)
    {
        store.SaveValue(name, record);
    }

private:
    CustomPrefsController& store;
    std::string_view name;
    T missing;
    Check isSound;
};

} // namespace game
