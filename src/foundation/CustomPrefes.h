// Saved texts by key, enciphered in the engine's store. A changed text is there at once and reaches the disk with the
// next save; those that are not forced come at most every 20 seconds.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace game
{

class CustomPrefes
{
public:
    // None when the key was never written, or when its text is damaged (see SetAside).
    std::optional<std::string> GetString(std::string_view key) const;
    void SetString(std::string_view key, std::string_view text);

    // Reports that a stored text makes no sense, and keeps it under a side key before anything overwrites it.
    void SetAside(std::string_view key, std::string_view fault) const;

    void SaveToDisk(bool force);

private:
    float lastSaveTime = 0;
};

} // namespace game
