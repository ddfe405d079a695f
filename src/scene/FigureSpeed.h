// How fast people move: everybody hurries while the building is sped up.
#pragma once

#include "game/boosts/SpeedUpManager.h"
#include "game/SingletonManager.h"

namespace game
{

inline float FigureSpeed()
{
    return Managers().SpeedUpManager().InSpeedUp() ? SpeedUpManager::ANIM_UP : SpeedUpManager::ANIM_NOR;
}

} // namespace game
