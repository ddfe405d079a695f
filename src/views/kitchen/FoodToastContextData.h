// What the player is asked about before something is done with a food.
#pragma once

#include <functional>

#include "game/kitchen/OwnFood.h"

namespace game
{

struct FoodToastContextData
{
    game::OwnFoodModel OwnFoodModel;
    std::function<void(const game::OwnFoodModel&)> Confirm;
    std::function<void()> Keep; // puts it back, in any case; it may be gone by then
};

} // namespace game
