// Where the game server is and how the game names itself to it: "Config/NetworkConfig".
#pragma once

#include <string>

#include "foundation/Json.h"
#include "foundation/Singleton.h"

namespace game
{

struct NetworkConfig
{
    // Scheme, host and leading path; a request appends its own. Empty: the program answers itself.
    std::string DevServerDomain, ProServerDomain;
    std::string BodyKey; // 16 characters that the server has too
    int MaxConnectionPerServer = 4;
    int RequestTimeout = 30;    // seconds
    int ConnectionTimeout = 15; // seconds
    std::string IOSClientName, AnClientName, EditorClientName;
    std::string ApplicationId;
    std::string SecretKey;
    JSON_RECORD(NetworkConfig, DevServerDomain, ProServerDomain, BodyKey, MaxConnectionPerServer, RequestTimeout,
                ConnectionTimeout, IOSClientName, AnClientName, EditorClientName, ApplicationId, SecretKey)
};

class NetworkConfigLoader : public Singleton<NetworkConfigLoader>
{
public:
    NetworkConfigLoader();

    const NetworkConfig& Config() const { return config; }
    const std::string& GetServerDomain() const; // as the debug switch says now
    const std::string& ClientName() const;      // on this platform

private:
    NetworkConfig config;
};

} // namespace game
