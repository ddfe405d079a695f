// The services of others that the game uses: device facts, attribution, the social network, notifications, settings
// from afar, advertisements. The first use starts them.
#pragma once

#include "foundation/Singleton.h"

namespace game
{

// LATER: none of them is started yet.
class ThirdManager : public Singleton<ThirdManager>
{
};

} // namespace game
