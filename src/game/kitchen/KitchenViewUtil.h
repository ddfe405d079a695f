// The kitchen is a page of the main screen, over the building, and no window. Whoever shows something else while it is
// open hears SwitchKitchenShowState and asks KitchenShown.
#pragma once

namespace game::KitchenViewUtil
{

bool KitchenShown();
bool CanShowKitchen(); // the map in play has a kitchen

void ChangeKitchenState(); // the kitchen's button: opens it, if there is one, or closes it
void ShowKitchen();        // for ways that lead there; not while its tutorial still waits to open it
void CloseKitchen();

} // namespace game::KitchenViewUtil
