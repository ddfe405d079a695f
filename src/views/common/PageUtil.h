// The pages of the main screen (kitchen, shop, collection, maps, event, spin wheel) lie over the building one at a
// time. Each opens like any window, and the kitchen by KitchenViewUtil; whatever hides it then is closed by itself.
#pragma once

#include "engine/core/Node.h"

namespace game
{
enum class WindowID : int;
}

namespace game::PageUtil
{

bool AnyOpen(); // else the building is seen
void ShowBuilding();

// The main screen calls it for each window that opens, and for the kitchen as KitchenView. Closes the other pages and
// the windows above them, from one of which the player may have come. Windows that are no pages leave all as it is.
void Uncover(WindowID page);

// Scrolls the list that the node lies in, as far as it takes to see the middle of the node with some room above and
// below it.
void BringIntoView(const engine::Node& node, const engine::Vec3& middle);

} // namespace game::PageUtil
