// Logs the player in to the game server: again each minute until it works, six times at most.
#pragma once

#include <functional>

#include "engine/core/Routine.h"
#include "foundation/Singleton.h"

namespace game
{

class LoginHelper : public Singleton<LoginHelper>
{
public:
    // The action runs once, after the first login that works.
    void LoginRetryAction(std::function<void()> afterwards);
    bool IsLoginSuccess() const { return isLoginSuccess; }

private:
    engine::Routine TryLogin();
    void OnLoginSuccess();
    void OnLoginFail();

    bool isLoginSuccess = false;
    bool isRequesting = false;
    int tryCount = 0; // that failed
    std::function<void()> onLoginSuccess;
};

} // namespace game
