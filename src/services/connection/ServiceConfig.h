// How the game names itself to the services around it, and where they are: the files of "Configs". An empty address or
// key means that there is no such service, and that nothing is asked of it, sent to it or kept for it.
#pragma once

#include <string>

#include "foundation/Json.h"
#include "foundation/Singleton.h"

namespace game
{

// "Configs/NetworkConfig": the server of the service library. An address has a scheme and a host, and may have a path.
struct ServiceNetworkConfig
{
    enum ServerType
    {
        personal_server,
        test_server,
        official_server
    };

    int type = personal_server;
    std::string domain_personal, domain_development, domain_production;
    std::string AndroidClientName; // on every platform
    std::string page_share;        // ".../share5.html", which players show their friends
    JSON_RECORD(ServiceNetworkConfig, type, domain_personal, domain_development, domain_production, AndroidClientName,
                page_share)

    const std::string& Domain() const
    {
        return type == personal_server ? domain_personal : type == test_server ? domain_development : domain_production;
    }
};

// "Configs/An_AppConfig": the game's accounts at the services of others.
struct AppConfigModel
{
    std::string AppsFlyer;  // key at the attribution service
    std::string AppId;      // in the phone's store, which that service asks for
    std::string FaceBookId; // application at the social network
    std::string Umengid;    // key at the analytics service

    // How the service library names the game. Crash reports take their key from "Config/CommonConfig".
    std::string ClientName, PlatForm, Name, packageName, BuglyId;
    JSON_RECORD(AppConfigModel, AppsFlyer, ClientName, PlatForm, Umengid, Name, packageName, AppId, FaceBookId, BuglyId)
};

// "Configs/DebugConfig": the service library's own switches for developers. Those of the game are in DebugManager.
struct DebugModel
{
    bool isDebug = false, isOfflineDebug = false, isUiLog = false, isMoney = false, isFreeBonus = false,
         isTestAds = false, isEventLog = false, isUserGroup = false, showServerConfig = false, isDevServer = false;
    JSON_RECORD(DebugModel, isDebug, isOfflineDebug, isUiLog, isMoney, isFreeBonus, isTestAds, isEventLog, isUserGroup,
                showServerConfig, isDevServer)
};

// "Configs/GiftFireHoseConfig": where records of events go.
struct EventStreamConfig
{
    bool isDebug = false;
    std::string domain_development, domain_production;
    std::string AndroidClientRoute; // of the records of advertisements, without its leading "/"
    std::string domain_user_action; // of all other records
    std::string AndroidClientName;
    JSON_RECORD(EventStreamConfig, isDebug, domain_development, domain_production, AndroidClientRoute,
                domain_user_action, AndroidClientName)
};

struct ServiceConfig : Singleton<ServiceConfig>
{
    ServiceConfig();

    ServiceNetworkConfig network;
    AppConfigModel app;
    DebugModel debug;
    EventStreamConfig events;
};

} // namespace game
