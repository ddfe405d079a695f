/*
 * Answers questions about the device by platform: a desktop gets fixed values at once, while a
 * phone's advertising id arrives through a callback and is kept for later readers.
 */
#include "services/connection/DeviceInfo.h"

#include "engine/platform/Platform.h"
#include "engine/services/Device.h"
#include "services/connection/ServiceConfig.h"

namespace game
{

namespace
{

constexpr const char* desktopAdvertiseId = "00000000000000000000000000000000";

} // namespace

void DeviceInfo::StartFetch(std::function<void()> done)
{
    if (engine::Device::Instance().platform == engine::PlatformKind::Desktop)
    {
        advertiseId = desktopAdvertiseId;
        done();
        return;
    }
    // Whatever id comes is kept, even an empty one, and the other two arguments are passed over,
    // so done runs however the question went.
    const auto answer = [done](const std::string& id, bool, const std::string&)
    {
        Instance().advertiseId = id;
        done();
    };
    // False is taken to mean that the answer will not be called, so done is called here; otherwise
    // the caller would wait for ever.
    if (!engine::Platform::Instance().phone->AskAdvertisingId(answer))
        done();
}

DeviceFacts DeviceInfo::Facts() const
{
    const auto& device = engine::Device::Instance();
    if (device.platform == engine::PlatformKind::Desktop)
        return {"US", 8, "iPhone", "Black001", "11.2", "iOS", "Without_NetHelper", std::nullopt};
    const auto& phone = *engine::Platform::Instance().phone;
    return {device.countryCode,    device.timeZone, "", device.model,
            phone.SystemVersion(), "Android",       "", phone.Carrier()};
}

void DeviceInfo::Share(const ShareContent&) const
{
    const auto& page = ServiceConfig::Instance().network.page_share;
    if (!page.empty() && engine::Device::Instance().platform != engine::PlatformKind::Desktop)
        engine::Platform::Instance().social->ShareLink(page);
}

std::string DeviceInfo::DeviceId() const
{
    return engine::Device::Instance().UniqueId();
}

} // namespace game
