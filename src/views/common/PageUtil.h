// The pages of the main screen (kitchen, shop, collection, maps, event, spin wheel) lie over the building one at a
// time.
#pragma once

#include "ui/WindowID.h"

namespace game::PageUtil
{

// Opens a page and closes the others.
void Show(WindowID page);

// Called right after a page was opened in another way: closes the others. KitchenView stands for the kitchen, MainView
// for the bare building.
void CloseOthers(WindowID shown);

} // namespace game::PageUtil
