#include "engine/core/Log.h"

#include <cstdio>
#include <mutex>

#include "engine/core/Text.h"

namespace engine
{

namespace
{

std::recursive_mutex& Lock()
{
    static auto* lock = new std::recursive_mutex;
    return *lock;
}

LogListener& Listener()
{
    static auto* listener = new LogListener;
    return *listener;
}

} // namespace

// Each entry is one line, also with texts in it that others have written.
void Log(LogLevel level, std::string_view text)
{
    const auto line = WithoutLineBreaks(text);
    std::scoped_lock hold(Lock());
    if (const auto& listener = Listener())
    {
        listener(level, line);
        return;
    }
    fmt::print(stderr, "{}{}\n", level == LogLevel::Error ? "error: " : "", line);
}

LogListener SetLogListener(LogListener listener)
{
    std::scoped_lock hold(Lock());
    return std::exchange(Listener(), std::move(listener));
}

} // namespace engine
