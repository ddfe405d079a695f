/*
 * Puts together a request to the service library's server and hands it to NetworkManager: the
 * address from the settings, headers that name the game and the device, and a body for a POST
 * only. The two beginnings of bodies take the time at the moment of the call, so they belong right
 * before Send.
 */
#include "services/connection/ServiceRequest.h"

#include "engine/services/Device.h"
#include "foundation/time/TimeUtil.h"
#include "services/connection/DeviceInfo.h"
#include "services/connection/ServiceConfig.h"

namespace game
{

namespace
{

std::string AddressOf(const std::string& domain)
{
    if (domain.empty())
        return ServiceRequest::insideAddress;
    return domain.find("://") == std::string::npos ? "http://" + domain : domain;
}

} // namespace

engine::Http::RequestId ServiceRequest::Send(NetworkManager::OnSuccess onSuccess, NetworkManager::OnFail onFail) const
{
    const auto& config = ServiceConfig::Instance().network;
    NetworkManager::Request request;
    request.method = method;
    // Joined without a separator, so the route brings its leading "/".
    request.address = AddressOf(config.Domain()) + route;
    request.headers = IdentityHeaders(config.AndroidClientName);
    // Added here because IdentityHeaders also serves requests to other services.
    request.headers.emplace_back("Platform", DeviceInfo::Instance().Facts().Platform);
    if (method == "POST")
        request.body = ToJsonText(body);
    return NetworkManager::Send(std::move(request), std::move(onSuccess), std::move(onFail));
}

Json ServiceRequest::CommonInput()
{
    return {{"GameName", ServiceConfig::Instance().network.AndroidClientName},
            {"client_version", engine::Device::Instance().programVersion},
            {"timestamp", TimeUtil::GetCurrentUTCMilliSeconds()},
            {"activityVersion", ""},
            {"activitySpVersion", ""}};
}

// Not interchangeable with CommonInput: the game's name goes under "client_name" here and under
// "GameName" there.
Json ServiceRequest::ProfileInput()
{
    return {{"client_name", ServiceConfig::Instance().network.AndroidClientName},
            {"client_version", engine::Device::Instance().programVersion},
            {"timestamp", TimeUtil::GetCurrentUTCMilliSeconds()}};
}

ServiceRequest::Headers ServiceRequest::IdentityHeaders(const std::string& clientName)
{
    const auto& device = DeviceInfo::Instance();
    return {{"Content-Type", "application/json"},
            {"uid", device.DeviceId()},
            {"fid", device.AdvertiseId()},
            {"version", engine::Device::Instance().programVersion},
            {"Client-Name", clientName}};
}

} // namespace game
