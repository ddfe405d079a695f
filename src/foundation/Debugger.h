// Notes in the engine's log for whoever works on a feature, marked with its name.
#pragma once

#include <string_view>

#include "engine/core/Enum.h"
#include "engine/core/Log.h"

namespace game
{

NAMED_ENUM(DebuggerType, Default, Network, LocalData, UmengLog, BiData, RewardInfo, Card, IAP, ShopBox, RandomBox, Ads,
           Leaderboard, Offline, Event, Mascot, TalvexLog, Spin, Notify)

namespace Debugger
{

inline void LogTest(std::string_view message)
{
    engine::LogInfo("test: {}", message);
}

inline void TypeLog(std::string_view message, DebuggerType type)
{
    engine::LogInfo("【{}】{}", engine::NameOf(type), message);
}

} // namespace Debugger

} // namespace game
