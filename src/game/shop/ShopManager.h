// The way to what the shop of a map sells.
#pragma once

#include "foundation/SceneId.h"
#include "game/boosts/ShopIncomePropController.h"

namespace game
{

// LATER: boxes are kept, but they cannot be opened yet.
class ShopBoxController
{
public:
    bool FreeBoxReady() const { return false; }
};

class ShopManager
{
public:
    explicit ShopManager(SceneId map) : incomeProps(map) {}

    game::ShopIncomePropController& ShopIncomePropController() { return incomeProps; }
    game::ShopBoxController& ShopBoxController() { return boxes; }

private:
    game::ShopIncomePropController incomeProps;
    game::ShopBoxController boxes;
};

} // namespace game
