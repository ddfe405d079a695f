// The way to the income boost of a map; all else that the shop sells is the same everywhere.
#pragma once

#include "foundation/towns/SceneId.h"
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
