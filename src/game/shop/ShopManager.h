// The way to what the shop of a map sells.
#pragma once

#include "foundation/SceneId.h"
#include "game/currency/ShopIncomPropContoller.h"

namespace game
{

// LATER: boxes and free diamonds.
class ShopManager
{
public:
    explicit ShopManager(SceneId map) : incomeProps(map) {}

    game::ShopIncomPropContoller& ShopIncomPropContoller() { return incomeProps; }

private:
    game::ShopIncomPropContoller incomeProps;
};

} // namespace game
