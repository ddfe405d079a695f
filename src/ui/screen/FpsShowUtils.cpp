#include "ui/screen/FpsShowUtils.h"

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "foundation/settings/DebugManager.h"

namespace game
{

namespace
{

COMPONENT(FpsShowUtils)

constexpr float updateInterval = 0.5f; // seconds
constexpr float fluent = 20;

} // namespace

void FpsShowUtils::OnCreate()
{
    isShown = DebugManager::Instance().IsDebug();
    _FpsLabel->SetEnabled(isShown);
}

void FpsShowUtils::OnUpdate()
{
    if (!isShown)
        return;
    ++frameCount;
    const float elapsed = engine::Since(lastSampleTime);
    if (elapsed <= updateInterval)
        return;
    const float fps = static_cast<float>(frameCount) / elapsed;
    lastSampleTime += elapsed;
    frameCount = 0;
    _FpsLabel->SetText(fmt::format("{:.1f}", fps));
    _FpsLabel->SetColor(fps > fluent ? engine::Color{0, 1, 0} : engine::Color{1, 0, 0});
}

} // namespace game
