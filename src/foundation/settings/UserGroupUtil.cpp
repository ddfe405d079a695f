/*
 * Settles two numbers in the saved common data, a percentile from a hash of the device id and a
 * test group from remote settings. Each is written only while it still holds the unsettled mark,
 * so repeated calls are harmless and later input changes nothing.
 */
#include "foundation/settings/UserGroupUtil.h"

#include "engine/core/Log.h"
#include "engine/services/Cipher.h"
#include "foundation/saves/CommonDataHandle.h"

namespace game::UserGroupUtil
{

namespace
{

constexpr int unsettled = -1;
constexpr int standardGroup = 1;

} // namespace

int HashDeviceId(std::string_view deviceId)
{
    std::string digits; // without leading zeros
    // Bytes are written without padding, so 0a 00 ff becomes "a0ff", which is 41215 and gives
    // percentile 15. Padding would move devices to other groups. Six digits at most fit an int.
    for (const unsigned char byte : engine::Md5(deviceId).substr(0, 3))
        digits += fmt::format("{:x}", byte);
    return std::stoi(digits, nullptr, 16);
}

void InitKibanaPercent()
{
    auto& percent = CommonDataHandle::Instance().KibanaPercentNum;
    const auto id = engine::Device::Instance().UniqueId();
    // Without an id the mark stays, and a later call can still settle it.
    if (percent.Get() == unsettled && !id.empty())
        percent.Set(HashDeviceId(id) % 100);
}

void FixTestGroup(std::string_view remoteSettings)
{
    auto& group = CommonDataHandle::Instance().ABTestGroup;
    if (group.Get() != unsettled)
        return;
    const auto settings = FromOutside(remoteSettings);
    const auto& named = MemberOf(settings, "numerical_group");
    // The order matters: type and range are checked before the value is read as an int.
    const bool known = named.is_number_integer() && CanHold<int>(named) && named.get<int>() > 0 &&
                       CommonDataHandle::HasTables(named.get<int>());
    if (!named.is_null() && !known)
        engine::LogError("There are no tables for test group {}; the player gets group {}.", named.dump(),
                         standardGroup);
    group.Set(known ? named.get<int>() : standardGroup);
}

} // namespace game::UserGroupUtil
