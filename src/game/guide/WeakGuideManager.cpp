#include "game/guide/WeakGuideManager.h"

#include <algorithm>

#include "engine/core/World.h"
#include "engine/widgets/InputDriver.h"
#include "ui/windows/UICenterMasterManager.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

namespace
{

bool OnlyMainIsShown()
{
    const auto* windows = UICenterMasterManager::Instance();
    return windows && !windows->ShownWindows().empty() &&
           std::ranges::all_of(windows->ShownWindows(),
                               [](const auto& window)
                               {
                                   const auto id = window->ID();
                                   return id == WindowID::MainView || id == WindowID::EventMainView ||
                                          id == WindowID::WeakGuideView;
                               });
}

} // namespace

bool WeakGuideManager::ShownWeakGuide()
{
    return WindowControlUtil::HasShowWindow(WindowID::WeakGuideView);
}

void WeakGuideManager::UpdateWeakGuide()
{
    const auto& hints = Hints::Instance(); // from the first frame on: it hears which windows the player sees
    if (engine::InputDriver::Instance().IsBusy() || !OnlyMainIsShown())
    {
        quietTime = 0;
        return;
    }
    quietTime += engine::World::Instance().Time().Delta();
    if (quietTime <= GetCheckSeconds())
        return;
    auto worthDoing = hints.InSight();
    if (worthDoing.empty())
    {
        quietTime = GetCheckSeconds() - 1; // as soon as there is something
        return WindowControlUtil::CloseWindow(WindowID::WeakGuideView);
    }
    quietTime = 0;
    if (ShownWeakGuide() && std::ranges::equal(worthDoing, hinted, {}, &Hint::Way, &Hint::Way))
        return;
    hinted = std::move(worthDoing);
    WindowControlUtil::ShowWindow(WindowID::WeakGuideView, WeakGuideData{hinted});
}

} // namespace game
