// Saved texts by key, enciphered in the engine's store. A changed text is there at once. All changes reach the disk
// together, when the game says that they belong together: between a payment and what it pays for, nothing may be saved.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace game
{

class CustomPrefs
{
public:
    // None when the key was never written, or when its text is damaged (see SetAside).
    std::optional<std::string> GetString(std::string_view key) const;
    void SetString(std::string_view key, std::string_view text);

    // Reports that a stored text makes no sense, and keeps it under a side key before anything overwrites it.
    void SetAside(std::string_view key, std::string_view fault) const;

    // Before the first value is read: those that have been damaged come back from the copy of the saved game. Throws
    // when nothing can be read.
    static void CheckAll();

    static void SaveToDisk();
};

} // namespace game
