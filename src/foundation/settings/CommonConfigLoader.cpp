/*
 * Loads the config asset once, on construction, and answers from that copy. The two id getters
 * pass their Android and iPhone values to one helper, which picks by the platform.
 */
#include "foundation/settings/CommonConfigLoader.h"

#include "engine/services/Device.h"
#include "foundation/content/ResourceUtil.h"

namespace game
{

namespace
{

std::string OnPhone(const std::string& android, const std::string& iPhone)
{
    // Read at each call; a platform that is neither gets an empty string.
    const auto platform = engine::Device::Instance().platform;
    return platform == engine::PlatformKind::Android ? android : platform == engine::PlatformKind::IPhone ? iPhone : "";
}

} // namespace

CommonConfigLoader::CommonConfigLoader() : config(ResourceUtil::NeedConfig<CommonConfigAsset>("Config/CommonConfig")) {}

std::string CommonConfigLoader::UmengId() const
{
    return OnPhone(config.UmengAnId, config.UmengIosId);
}

std::string CommonConfigLoader::BuglyID() const
{
    return OnPhone(config.BuglyAnId, config.BuglyIosId);
}

} // namespace game
