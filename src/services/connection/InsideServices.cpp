#include "services/connection/InsideServices.h"

#include "services/connection/ServiceRequest.h"

namespace game
{

namespace
{

// It knows no players, so nothing is ever reported about one.
constexpr const char* settings = R"({"code":1,"data":{"appConfig":{"numerical_group":1},"user_data":{"UserID":""}}})";

// The first map loads as soon as the settings are there. Without a server nothing is to be won by that, and the bar of
// the first picture would stand still.
constexpr float secondsToSettings = 6;

} // namespace

void InsideServices::StandIn()
{
    const auto answer = [](const engine::HttpRequest& request, float seconds) -> std::optional<engine::HttpResponse>
    {
        if (request.address != ServiceRequest::insideAddress + std::string("/v2/appconfig"))
            return engine::HttpResponse{.state = engine::HttpState::Finished, .status = 404};
        if (seconds < secondsToSettings)
            return std::nullopt;
        return engine::HttpResponse{.state = engine::HttpState::Finished, .status = 200, .body = settings};
    };
    engine::Http::Instance().AnswerInside(ServiceRequest::insideAddress, answer);
}

} // namespace game
