// Asks the server of the service library, in plain JSON:
//
//     ServiceRequest{.route = "/v2/appconfig", .body = ServiceRequest::CommonInput()}.Send(
//         [](const std::string& reply) { ... });
//
// While the settings name no server, nothing leaves the program: it answers itself as far as it can (see
// InsideServices), and refuses the rest.
#pragma once

#include "foundation/Json.h"
#include "net/NetworkManager.h"

namespace game
{

struct ServiceRequest
{
    static constexpr const char* insideAddress = "inside://services";

    std::string method = "POST";
    std::string route; // with the query
    Json body;         // of a POST

    engine::Http::RequestId Send(NetworkManager::OnSuccess onSuccess, NetworkManager::OnFail onFail = {}) const;

    // What bodies begin with: most of them, and those of the player's profile and scores.
    static Json CommonInput();
    static Json ProfileInput();

    // Who asks, for the services that know this device.
    using Headers = std::vector<std::pair<std::string, std::string>>;
    static Headers IdentityHeaders(const std::string& clientName);
};

} // namespace game
