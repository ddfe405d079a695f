// What the services are told of the device. A desktop tells the same fixed facts everywhere.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "foundation/Singleton.h"

namespace game
{

struct DeviceFacts
{
    std::string CountryCode;
    int TimeZone = 0;
    std::string LocalizedModel, DeviceModel, OSTypeVersion;
    std::string Platform;
    std::string NetworkConfig;
    std::optional<std::string> Carrier;
};

struct ShareContent
{
    std::string imageUrl, linkUrl, title, content, quote, referenceTxt;
};

class DeviceInfo : public Singleton<DeviceInfo>
{
public:
    // Asks for the advertising id. Done is called once, at once where there is none to wait for.
    void StartFetch(std::function<void()> done);

    DeviceFacts Facts() const;
    std::string DeviceId() const;
    const std::string& AdvertiseId() const { return advertiseId; } // empty before a fetch, and where there is none

    // Phones show the page that the settings name, whatever is to be shared.
    void Share(const ShareContent& content) const;

private:
    std::string advertiseId;
};

} // namespace game
