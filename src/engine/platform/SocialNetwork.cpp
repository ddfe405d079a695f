/*
 * Answers Start and LogIn through the platform's queue, so the caller's function runs in a later
 * Update and not inside the call.
 */
#include "engine/platform/SocialNetwork.h"

#include "engine/platform/Platform.h"

namespace engine
{

void SocialNetwork::Start(std::string_view, std::function<void()> done)
{
    Platform::Instance().Post(std::move(done));
}

void SocialNetwork::LogIn(const std::vector<std::string>&, std::function<void(const LoginResult&)> done)
{
    Platform::Instance().Post([done = std::move(done)] { done({.error = "there is no social network here"}); });
}

} // namespace engine
