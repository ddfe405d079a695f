// Notes for developers, of the service library and of the choice among advertising networks. Each log writes nothing
// while it is off, as it is from the start. Notes name no player and no device.
#pragma once

#include <string_view>

#include "engine/core/Log.h"
#include "foundation/Json.h"

namespace game
{

struct DebugLog
{
    static DebugLog& Library();
    static DebugLog& Ads(); // on when the list of the game's ids at the networks says so

    static constexpr std::string_view red = "#FF0000", yellow = "#FEC20A", green = "#00FF00";

    bool IsLog = false;

    template <class... Args> void Log(fmt::format_string<Args...> text, Args&&... args) const
    {
        if (IsLog)
            engine::LogInfo("services   {}", fmt::format(text, std::forward<Args>(args)...));
    }
    template <class... Args>
    void LogColor(std::string_view color, fmt::format_string<Args...> text, Args&&... args) const
    {
        if (IsLog)
            engine::LogInfo("<color={}>{}</color>", color, fmt::format(text, std::forward<Args>(args)...));
    }
    void LogToFile(std::string_view tag, std::string_view message) const; // "game2.log", beside the saved game

    // Throws, with a note, when the condition does not hold.
    void Assert(bool condition, std::string_view message) const;
    // Adds to the facts about a fault who called whom.
    static void AddCallStack(Json& facts);
};

} // namespace game
