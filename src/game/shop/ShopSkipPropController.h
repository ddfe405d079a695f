// Jumps over time: pays at once what the building earns in some hours.
#pragma once

#include "foundation/Singleton.h"

namespace game
{

// LATER: they are kept, but they cannot be used yet.
class ShopSkipPropController : public Singleton<ShopSkipPropController>
{
public:
    bool ShowRedDot() const { return false; } // the player has one
};

} // namespace game
