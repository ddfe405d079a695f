/*
 * Loads the network config once and picks from it at each call: the domain by the debug switch,
 * the client name by the platform. Both getters return references into the loader's own copy.
 */
#include "foundation/settings/NetworkConfigLoader.h"

#include "engine/services/Device.h"
#include "foundation/content/ResourceUtil.h"
#include "foundation/settings/DebugManager.h"

namespace game
{

NetworkConfigLoader::NetworkConfigLoader() : config(ResourceUtil::NeedConfig<NetworkConfig>("Config/NetworkConfig")) {}

const std::string& NetworkConfigLoader::GetServerDomain() const
{
    // Asked anew each time, so a caller that keeps the result misses a later change of the switch.
    return DebugManager::Instance().IsDevServer() ? config.DevServerDomain : config.ProServerDomain;
}

const std::string& NetworkConfigLoader::ClientName() const
{
    switch (engine::Device::Instance().platform)
    {
    case engine::PlatformKind::Android:
        return config.AnClientName;
    case engine::PlatformKind::IPhone:
        return config.IOSClientName;
    default:
        return config.EditorClientName;
    }
}

} // namespace game
