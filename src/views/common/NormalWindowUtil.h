// The pages of the main screen (kitchen, shop, collection, maps, event, spin wheel) lie over the building one at a
// time.
#pragma once

#include "ui/WindowID.h"

namespace game::NormalWindowUtil
{

// Called right after a page was opened: closes the others. KitchenView stands for the kitchen, MainView for the bare
// building.
void CloseNormalWindowsOnWindowShow(WindowID shown);

} // namespace game::NormalWindowUtil
