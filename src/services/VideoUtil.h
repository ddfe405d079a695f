// The one way in which features offer a reward for a video:
//
//     VideoUtil::PlayVideo(ShowAdPlace::Offline, [self = engine::Ref(*this)] { ... });
#pragma once

#include <functional>

#include "engine/core/Enum.h"
#include "engine/platform/Platform.h"

namespace game
{

// Where the player was offered the video. The names are those of the statistics.
NAMED_ENUM(ShowAdPlace, invalid, SpeedUp, IncomeProp, SkipProp, FreeDiamond, RandomBoxCash, RandomBoxCoins,
           RandomBoxDiamond, ShopBox, ShopBoxRecipes, ShopBoxCharacters, Offline, DailyBonus, AutoMerge, AutoBuy, Order,
           Spin)

namespace VideoUtil
{

// Runs the action in a later frame, once the player has watched to the end; else never. Whoever asked may be gone by
// then.
// LATER: there are no videos yet, so each counts as watched.
inline void PlayVideo(ShowAdPlace, std::function<void()> onSuccess)
{
    engine::Platform::Instance().Post(std::move(onSuccess));
}

} // namespace VideoUtil

} // namespace game
