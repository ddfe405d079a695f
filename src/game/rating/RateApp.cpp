/*
 * Logs the event first, then opens the store page of the running program on the phone.
 */
#include "game/rating/RateApp.h"

#include "engine/platform/Platform.h"
#include "engine/services/Device.h"
#include "services/statistics/EventLogger.h"

void game::RateApp::RateUs()
{
    EventLogger::Instance().LogEventTotal("rate_us", "action", "show");
    engine::Platform::Instance().phone->OpenStorePage(engine::Device::Instance().programId);
}
