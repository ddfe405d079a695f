/*
 * Keeps two separate logs, each with its own switch, and helps with faults by throwing on a broken
 * condition or adding the callers' names to a record.
 */
#include "services/connection/DebugLog.h"

#include <cstdlib>
#include <fstream>
#include <memory>
#include <stdexcept>

#include <execinfo.h>

#include "engine/services/Device.h"
#include "foundation/time/TimeUtil.h"

namespace game
{

DebugLog& DebugLog::Library()
{
    static DebugLog log;
    return log;
}

DebugLog& DebugLog::Ads()
{
    static DebugLog log;
    return log;
}

void DebugLog::LogToFile(std::string_view tag, std::string_view message) const
{
    if (!IsLog)
        return;
    std::ofstream file;
    // With these set, a file that can't be opened or written throws instead of losing the note
    // silently.
    file.exceptions(std::ios::failbit | std::ios::badbit);
    file.open(engine::Device::Instance().DataFolder() / "game2.log", std::ios::app);
    file << fmt::format("Time : {} tag:{}   msg:{}  \n", TimeUtil::GetCurrentTimeString(), tag, message);
}

void DebugLog::Assert(bool condition, std::string_view message) const
{
    if (condition)
        return;
    if (!message.empty())
        Log("{}", message);
    // Thrown even while the log is off; only the note depends on the switch.
    throw std::logic_error(std::string(message));
}

void DebugLog::AddCallStack(Json& facts)
{
    constexpr int depth = 4;
    void* calls[depth + 1]; // the first is this one
    const int count = backtrace(calls, depth + 1);
    // The names lie in one block, so a single free releases them; where that block can't be had,
    // StackInfo stays empty.
    const std::unique_ptr<char*, decltype(&std::free)> names(backtrace_symbols(calls, count), std::free);
    std::string stack;
    for (int i = 1; names && i < count; ++i)
        stack += fmt::format("[CALL STACK][{}]: {}", i - 1, names.get()[i]);
    facts["StackInfo"] = stack;
}

} // namespace game
