/*
 * Fills in what the game server's requests share, such as domain, cipher key and token, and passes
 * them to NetworkManager::Send, which encrypts the body and deciphers the reply. The text that
 * comes back is wrapped in a RequestOutput, which parses it once and answers from that tree.
 */
#include "net/ClientBaseRequest.h"

#include "foundation/settings/NetworkConfigLoader.h"
#include "net/UserBasicInfo.h"

namespace game
{

// The root is parsed from the member, as the parameter has been moved from by then. This relies on
// output being declared before root.
RequestOutput::RequestOutput(std::string text) : output(std::move(text)), root(FromOutside(output)) {}

bool RequestOutput::Success() const
{
    // A missing code, or "200" as a text, is no success.
    return MemberOf(root, "error_code") == 200;
}

const Json& RequestOutput::GetData() const
{
    return MemberOf(root, "data");
}

engine::Http::RequestId ClientBaseRequest::Request(std::function<void(const RequestOutput&)> onReply,
                                                   NetworkManager::OnFail onFail) const
{
    const auto& settings = NetworkConfigLoader::Instance();
    const auto& domain = settings.GetServerDomain();
    NetworkManager::Request request;
    request.cipherKey = settings.Config().BodyKey;
    request.explainsRefusals = true;
    request.method = method;
    request.address = (domain.empty() ? insideAddress : domain) + route;
    request.headers = {{"Content-Type", "application/json"}};
    if (const auto token = UserBasicInfo::Token(); withToken && !token.empty())
        request.headers.emplace_back("x-token", token);
    request.body = body;
    return NetworkManager::Send(
        std::move(request),
        [onReply = std::move(onReply)](const std::string& text)
        {
            if (onReply)
                onReply(RequestOutput(text));
        },
        std::move(onFail));
}

} // namespace game
