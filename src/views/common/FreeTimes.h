// What a button says that gives something for a film: that it is free or, when none is left today, how long until there
// are new ones.
#pragma once

#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"
#include "game/boosts/FreeTimesManager.h"

namespace game
{

void ShowFreeTimes(FreeTimesType type, engine::Sprite& icon, engine::Label& label);

} // namespace game
