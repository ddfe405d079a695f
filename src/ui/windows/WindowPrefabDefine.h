// Which windows there are to open, and how.
#pragma once

#include <algorithm>
#include <array>
#include <string>

#include "foundation/content/ResourceUtil.h"
#include "ui/windows/WindowID.h"

namespace game::WindowPrefabDefine
{

// Windows that bring rewards, or open by themselves: they wait for each other and appear one at a time.
inline constexpr std::array PopUpQueueWindowList{
    WindowID::CongratulationView, WindowID::RewardView,      WindowID::OfflineView,      WindowID::RankRewardView,
    WindowID::DeliverView,        WindowID::OrderRewardView, WindowID::OrderFailureView, WindowID::FoodUnlockView};

// Those of them that nobody waits for: they let all others pass until only the main screen is open.
inline constexpr std::array NewsWindowList{WindowID::RankRewardView, WindowID::OrderFailureView,
                                           WindowID::FoodUnlockView};

inline bool IsQueued(WindowID window)
{
    return std::ranges::find(PopUpQueueWindowList, window) != PopUpQueueWindowList.end();
}

inline bool IsNews(WindowID window)
{
    return std::ranges::find(NewsWindowList, window) != NewsWindowList.end();
}

inline bool HasWindow(WindowID window)
{
    return window != WindowID::Invalid && window != WindowID::ContactUsView;
}

inline std::string TemplateOf(WindowID window)
{
    return ResourceUtil::GetPrefab(engine::NameOf(window), true);
}

} // namespace game::WindowPrefabDefine
