/*
 * Starts the social network when the configuration has an id for it and passes events on once it
 * runs; an event that comes earlier is dropped, not queued.
 */
#include "services/social/SocialReports.h"

#include "engine/core/Log.h"
#include "engine/platform/Platform.h"
#include "services/connection/ServiceConfig.h"

namespace game
{

void SocialReports::Start()
{
    auto& network = *engine::Platform::Instance().social;
    if (network.IsStarted())
    {
        network.ReportActivation();
        return;
    }
    const auto& application = ServiceConfig::Instance().app.FaceBookId;
    if (application.empty())
        return;
    network.Start(application,
                  []
                  {
                      // The state is checked again here, since this callback can also run when the
                      // start has failed, and an activation may be told only to a started network.
                      auto& started = *engine::Platform::Instance().social;
                      if (started.IsStarted())
                          started.ReportActivation();
                      else
                          engine::LogError("The social network did not start.");
                  });
}

void SocialReports::Send(std::string_view event, std::optional<float> value, const Json& parameters)
{
    auto& network = *engine::Platform::Instance().social;
    if (network.IsStarted())
        network.LogEvent(event, value, parameters);
}

} // namespace game
