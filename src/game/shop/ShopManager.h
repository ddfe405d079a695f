// The way to what the shop of a map sells.
#pragma once

#include "foundation/SceneId.h"
#include "game/boosts/ShopIncomePropController.h"

namespace game
{

class ShopManager
{
public:
    explicit ShopManager(SceneId map) : incomeProps(map) {}

    game::ShopIncomePropController& ShopIncomePropController() { return incomeProps; }

private:
    game::ShopIncomePropController incomeProps;
};

} // namespace game
