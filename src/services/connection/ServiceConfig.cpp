/*
 * Fills the four settings records while the instance is being built; when no DebugConfig can be
 * had, every switch of DebugModel stays off.
 */
#include "services/connection/ServiceConfig.h"

#include "foundation/content/ResourceUtil.h"

namespace game
{

ServiceConfig::ServiceConfig()
    : network(ResourceUtil::NeedConfig<ServiceNetworkConfig>("Configs/NetworkConfig")),
      app(ResourceUtil::NeedConfig<AppConfigModel>("Configs/An_AppConfig")),
      debug(ResourceUtil::GetConfig<DebugModel>("Configs/DebugConfig").value_or(DebugModel())),
      events(ResourceUtil::NeedConfig<EventStreamConfig>("Configs/GiftFireHoseConfig"))
{
}

} // namespace game
