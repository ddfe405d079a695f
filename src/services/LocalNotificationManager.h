// Reminds the player of the game while it is in the background.
#pragma once

#include "engine/core/Component.h"

namespace game
{

// LATER: there are no notifications yet.
class LocalNotificationManager final : public engine::Component
{
};

} // namespace game
