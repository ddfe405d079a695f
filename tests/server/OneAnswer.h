// In place of the game server: one that gives the same answer to whatever it is asked.
#pragma once

#include "engine/services/Http.h"
#include "foundation/settings/NetworkConfigLoader.h"
#include "net/AESDataUtil.h"
#include "net/ClientBaseRequest.h"

namespace game
{

inline void AnswerAll(const Json& data)
{
    const auto reply = AESDataUtil::AESEncrypt(ToJsonText(Json{{"error_code", 200}, {"data", data}}),
                                               NetworkConfigLoader::Instance().Config().BodyKey);
    engine::Http::Instance().AnswerInside(
        ClientBaseRequest::insideAddress, [reply](const engine::HttpRequest&, float)
        { return engine::HttpResponse{.state = engine::HttpState::Finished, .status = 200, .body = reply}; });
}

} // namespace game
