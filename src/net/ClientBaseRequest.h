// Asks the game server, and reads what it answers:
//
//     ClientBaseRequest{.method = "POST", .route = "/api/v1/user/name", .body = ToJsonText(input)}.Request(
//         [](const RequestOutput& reply) { ... });
//
// A reply is an object with an "error_code", 200 being success, and "data" for what was asked.
#pragma once

#include "foundation/Json.h"
#include "net/NetworkManager.h"

namespace game
{

class RequestOutput
{
public:
    explicit RequestOutput(std::string output);

    const std::string& Output() const { return output; } // the JSON as it came
    bool Success() const;
    const Json& GetData() const; // null when there is none

    // None as well when it is something else than was asked for.
    template <class T> std::optional<T> GetModel() const
    {
        const auto& data = GetData();
        return data.is_object() ? ReadRecord<T>(data) : std::nullopt;
    }

private:
    std::string output;
    Json root;
};

struct ClientBaseRequest
{
    // Where the program itself answers while the settings name no server.
    static constexpr const char* insideAddress = "inside://game-server";

    std::string method = "GET";
    std::string route; // with the query
    std::string body;  // JSON
    bool withToken = true;

    engine::Http::RequestId Request(std::function<void(const RequestOutput&)> onReply,
                                    NetworkManager::OnFail onFail = {}) const;
};

} // namespace game
