// Tells the analytics services what players do.
#pragma once

#include <string_view>

#include "foundation/Singleton.h"

namespace game
{

// LATER: nothing is sent yet.
class EventLogger : public Singleton<EventLogger>
{
public:
    void Init(std::string_view /*group*/) {}

    void LogEventTotal(std::string_view /*event*/, std::string_view /*key*/, std::string_view /*value*/,
                       bool /*keepKey*/ = false)
    {
    }
    void LogMainEvent(std::string_view /*event*/, std::string_view /*value*/) {}  // under the key "Main"
    void LogSceneEvent(std::string_view /*event*/, std::string_view /*value*/) {} // under that of the map in play
    void LogOpenPageEvent(std::string_view /*page*/) {}
};

} // namespace game
