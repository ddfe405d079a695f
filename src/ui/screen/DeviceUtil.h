// What the game must know of the phone that it runs on.
#pragma once

namespace game::DeviceUtil
{

// An iPhone whose screen has a notch that windows must keep clear of.
bool IsIOSBangScreen();

} // namespace game::DeviceUtil
