// The program's log: lines for people, written to the standard error stream or, in tests, told to whoever listens.
#pragma once

#include <functional>
#include <string_view>
#include <utility>

#include <fmt/format.h>

namespace engine
{

enum class LogLevel
{
    Info,
    Error
};

using LogListener = std::function<void(LogLevel, std::string_view)>;

void Log(LogLevel level, std::string_view line);

// Takes the lines in place of the standard error stream; an empty listener gives them back. Returns the former one.
LogListener SetLogListener(LogListener listener);

template <class... Args> void LogInfo(fmt::format_string<Args...> text, Args&&... args)
{
    Log(LogLevel::Info, fmt::format(text, std::forward<Args>(args)...));
}

template <class... Args> void LogError(fmt::format_string<Args...> text, Args&&... args)
{
    Log(LogLevel::Error, fmt::format(text, std::forward<Args>(args)...));
}

} // namespace engine
