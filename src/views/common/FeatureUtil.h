// Answers a tap on what the player does not have yet.
#pragma once

#include "config/CommonConfig.h"
#include "ui/WindowID.h"

namespace game::FeatureUtil
{

// Says with which business it opens.
void ShowLockedToast(const UnlockLevelModel& opening);

// LATER: some windows are still to be built. Until then a tap on the way to one says that it is not open.
bool IsBuilt(WindowID window);
bool IsMissing(WindowID window); // says so to the player

} // namespace game::FeatureUtil
