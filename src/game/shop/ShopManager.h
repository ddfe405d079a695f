// The way to what the shop of a map sells.
#pragma once

#include "foundation/SceneId.h"
#include "game/currency/ShopIncomPropContoller.h"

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

    game::ShopIncomPropContoller& ShopIncomPropContoller() { return incomeProps; }
    ShopBoxController& ShopBoxContoller() { return boxes; }

private:
    game::ShopIncomPropContoller incomeProps;
    ShopBoxController boxes;
};

} // namespace game
