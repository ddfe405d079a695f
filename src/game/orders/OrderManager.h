// The take-out orders of a map's kitchen.
#pragma once

#include "foundation/SceneId.h"

namespace game
{

// LATER: nobody orders yet.
class OrderManager
{
public:
    explicit OrderManager(SceneId) {}

    bool CanPackagedFood() const { return false; } // an order waits for a food that is on the board
};

} // namespace game
