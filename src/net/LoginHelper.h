// Logs the player in to the game server.
#pragma once

#include <functional>

#include "foundation/Singleton.h"

namespace game
{

// LATER: there is no game server yet, so nobody is ever logged in.
class LoginHelper : public Singleton<LoginHelper>
{
public:
    // Tries until it works, and then runs the action.
    void LoginRetryAction(const std::function<void()>& /*afterwards*/) {}
};

} // namespace game
