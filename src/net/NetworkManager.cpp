/*
 * Sends requests through the engine's Http and sorts the outcome into one of two callbacks. On the
 * way out the body is encrypted if there is a key; on the way back the same key deciphers the
 * answer, or the server's explanation of a refusal. Failures become a NetworkError, whose state
 * and message ErrorOf picks from how the request ended.
 */
#include "net/NetworkManager.h"

#include <fmt/format.h>

#include "foundation/Json.h"
#include "foundation/OutsideText.h"
#include "net/AESDataUtil.h"

std::string game::NetworkError::ToString() const
{
    return fmt::format("Request state :{}\n Return code:{}\n  message:{}", engine::NameOf(state), code, message);
}

std::string game::NetworkError::ToLine() const
{
    return fmt::format("Req State:{}, Code:{}, msg:{}", engine::NameOf(state), code, message);
}

namespace game::NetworkManager
{

namespace
{

std::string Decipher(const std::string& body, const std::string& key)
{
    return key.empty() ? body : AESDataUtil::AESDecrypt(body, key);
}

// {"code": ..., "message": "why"}
std::string Explanation(const std::string& json)
{
    const auto root = FromOutside(json);
    const auto& message = MemberOf(root, "message");
    // The message comes from outside, so it is made a single line of limited length before it gets
    // into an error.
    constexpr std::size_t mostLetters = 200;
    return message.is_string() ? OutsideText::Line(message.get_ref<const std::string&>(), mostLetters) : std::string();
}

NetworkError ErrorOf(const engine::HttpResponse& response, const std::string& key, bool isExplained)
{
    using engine::HttpState;
    switch (response.state)
    {
    case HttpState::Finished:
        // Send asks for an error only without success, so Finished means here that the server
        // answered with a refusal. Unless its body explains why, this ends as Unknown below.
        if (!isExplained)
            break;
        return {ErrorState::DefaultError, response.status, Explanation(Decipher(response.body, key))};
    case HttpState::Error:
        return {ErrorState::Error, response.status, response.error.empty() ? "No Exception" : response.error};
    case HttpState::Aborted:
        return {ErrorState::Aborted, response.status, "Request Aborted!"};
    case HttpState::ConnectionTimedOut:
        return {ErrorState::ConnectionTimedOut, response.status, "Connection Timed Out!"};
    case HttpState::TimedOut:
        return {ErrorState::TimedOut, response.status, "Processing the request Timed Out!"};
    }
    return {ErrorState::Unknown, response.status, "Unknown Error"};
}

} // namespace

engine::Http::RequestId Send(Request request, OnSuccess onSuccess, OnFail onFail)
{
    request.longestReply = 256 << 10; // what settings and boards need; the game reads it within a frame
    // Key and flag are copied first, because the request is moved away below while the reply
    // handler still needs both.
    const auto key = request.cipherKey;
    const bool isExplained = request.explainsRefusals;
    // An empty body, as a GET has by default, stays empty instead of being encrypted.
    if (!key.empty() && !request.body.empty())
        request.body = AESDataUtil::AESEncrypt(request.body, key);
    return engine::Http::Instance().Send(std::move(request),
                                         [=](const engine::HttpResponse& response)
                                         {
                                             // Success is asked again in the second branch: a
                                             // failure without onFail falls through to it and must
                                             // not reach onSuccess.
                                             if (!response.IsSuccess() && onFail)
                                                 onFail(ErrorOf(response, key, isExplained));
                                             else if (response.IsSuccess() && onSuccess)
                                                 onSuccess(Decipher(response.body, key));
                                         });
}

} // namespace game::NetworkManager
