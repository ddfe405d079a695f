// What the player is asked about before the best food is thrown away.
#pragma once

#include <functional>

#include "game/kitchen/OwnFood.h"

namespace game
{

struct FoodToastContextData
{
    game::OwnFoodModel OwnFoodModel;
    std::function<void()> Keep; // puts it back; it may be sold by then
};

} // namespace game
