// The one way in which features offer a reward for a video:
//
//     VideoUtil::PlayVideo(ShowAdPlace::Offline, [self = engine::Ref(*this)] { ... });
#pragma once

#include <functional>

#include "engine/core/Enum.h"

namespace game
{

// Where the player was offered the video. The names are those of the statistics.
NAMED_ENUM(ShowAdPlace, invalid, SpeedUp, IncomeProp, SkipProp, FreeDiamond, RandomBoxCash, RandomBoxCoins,
           RandomBoxDiamond, ShopBox, ShopBoxRecipes, ShopBoxCharacters, Offline, DailyBonus, AutoMerge, AutoBuy, Order,
           Spin)

// AdsLoadingView waits for a video that is not ready yet. When none comes in time, nothing is called.
struct VideoLoadingModel
{
    std::function<void()> OnRewardVideoCanShowNow;
};

namespace VideoUtil
{

// Runs the action in a later frame, once the player has watched to the end; else never. Whoever asked may be gone by
// then.
void PlayVideo(ShowAdPlace place, std::function<void()> onSuccess);

} // namespace VideoUtil

} // namespace game
