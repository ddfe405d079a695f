// The kitchen is a page of the main screen, over the building.
#pragma once

namespace game::KitchenViewUtil
{

// LATER: nothing opens the kitchen yet.
inline bool KitchenShown()
{
    return false;
}

} // namespace game::KitchenViewUtil
