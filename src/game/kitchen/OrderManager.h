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
};

} // namespace game
