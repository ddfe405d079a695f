// The places of a map's kitchen board.
#pragma once

#include "foundation/SceneId.h"

namespace game
{

// LATER: there is no kitchen yet.
class FoodPositionManager
{
public:
    explicit FoodPositionManager(SceneId) {}

    bool HasEmptyPos() const { return true; }
};

} // namespace game
