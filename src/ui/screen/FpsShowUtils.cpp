/*
 * Counts frames and, once more than half a second of clock time has passed, divides them by that
 * time, shows the result and starts again. OnCreate decides once whether any of this happens; when
 * it does not, the label is off and OnUpdate returns at once.
 */
#include "ui/screen/FpsShowUtils.h"

#include <algorithm>

#include <fmt/format.h>

#include "engine/core/Templates.h"
#include "foundation/settings/DebugManager.h"
#include "foundation/time/TimeUtil.h"

namespace game
{

namespace
{

COMPONENT(FpsShowUtils)

constexpr float updateInterval = 0.5f; // seconds
// Frames a second; exactly 20 still shows red.
constexpr float fluent = 20;

} // namespace

void FpsShowUtils::OnCreate()
{
    isShown = DebugManager::Instance().IsDebug();
    lastSampleTime = TimeUtil::GetCurrentUTCMilliSeconds();
    _FpsLabel->SetEnabled(isShown);
}

void FpsShowUtils::OnUpdate()
{
    if (!isShown)
        return;
    ++frameCount;
    const auto now = TimeUtil::GetCurrentUTCMilliSeconds();
    // Otherwise the elapsed time would be negative and the label would stand still until the clock
    // had caught up.
    lastSampleTime = std::min(lastSampleTime, now); // the machine's clock can be set back
    const float elapsed = static_cast<float>(now - lastSampleTime) / 1000;
    if (elapsed <= updateInterval)
        return;
    // Never a division by zero, as elapsed is above 0.5 here. 31 frames in 0.52 seconds show as
    // "59.6", in green.
    const float fps = static_cast<float>(frameCount) / elapsed;
    lastSampleTime = now;
    frameCount = 0;
    _FpsLabel->SetText(fmt::format("{:.1f}", fps));
    _FpsLabel->SetColor(fps > fluent ? engine::Color{0, 1, 0} : engine::Color{1, 0, 0});
}

} // namespace game
