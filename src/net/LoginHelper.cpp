/*
 * Runs the login as a routine that sends a request, sleeps, and then looks at the flags that the
 * callbacks have set meanwhile.
 */
#include "net/LoginHelper.h"

#include "foundation/ThreadDispatcher.h"
#include "net/Client.h"

namespace game
{

namespace
{

constexpr int mostTries = 6;
constexpr float secondsBetweenTries = 60;

} // namespace

void LoginHelper::LoginRetryAction(std::function<void()> afterwards)
{
    onLoginSuccess = std::move(afterwards);
    MainThreadDispatcher::Instance().Enqueue(TryLogin());
}

engine::Routine LoginHelper::TryLogin()
{
    while (!isLoginSuccess && tryCount < mostTries)
    {
        // A request that is still open after the pause is not sent a second time. Such a round
        // counts as no try, since only OnLoginFail raises tryCount.
        if (!std::exchange(isRequesting, true))
            Client::LoginServer([this] { OnLoginSuccess(); }, [this] { OnLoginFail(); });
        co_await engine::Seconds{secondsBetweenTries};
    }
}

void LoginHelper::OnLoginSuccess()
{
    isLoginSuccess = true;
    isRequesting = false;
    if (onLoginSuccess)
        onLoginSuccess();
}

void LoginHelper::OnLoginFail()
{
    isRequesting = false;
    ++tryCount;
}

} // namespace game
