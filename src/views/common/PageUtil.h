// The pages of the main screen (kitchen, shop, collection, maps, event, spin wheel) lie over the building one at a
// time.
#pragma once

#include "engine/core/Node.h"

namespace game
{
enum class WindowID : int;
}

namespace game::PageUtil
{

// Opens a page and closes the others.
void Show(WindowID page);

bool AnyOpen(); // else the building is seen

// Called right after a page was opened in another way: closes the others. KitchenView stands for the kitchen, MainView
// for the bare building.
void CloseOthers(WindowID shown);

// Scrolls the list that the node lies in, as far as it takes to see the middle of the node with some room above and
// below it.
void BringIntoView(const engine::Node& node, const engine::Vec3& middle);

} // namespace game::PageUtil
