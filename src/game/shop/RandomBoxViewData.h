// Opens the window of a gift that flew past.
#pragma once

#include <functional>

#include "game/rewards/RewardInfoUtil.h"
#include "game/shop/RandomBoxController.h"

namespace game
{

struct RandomBoxViewData
{
    RandomboxRewardModel RewardModel;
    std::function<void()> RewardAction; // gives it to the player
};

} // namespace game
