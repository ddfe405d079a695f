/*
 * Counts the seconds in which the player leaves the main screen alone, then opens the hint window
 * with what Hints finds in sight, or closes it when that is nothing. Input or another open window
 * sets the count back to zero.
 */
#include "game/guide/WeakGuideManager.h"

#include <algorithm>

#include "engine/core/World.h"
#include "engine/widgets/InputDriver.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

bool WeakGuideManager::ShownWeakGuide()
{
    return WindowControlUtil::HasShowWindow(WindowID::WeakGuideView);
}

void WeakGuideManager::UpdateWeakGuide()
{
    const auto& hints = Hints::Instance(); // from the first frame on: it hears which windows the player sees
    using enum WindowID;
    if (engine::InputDriver::Instance().IsBusy() ||
        !WindowControlUtil::OnlyShown({MainView, EventMainView, WeakGuideView}))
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
        // From 14 the limit of 15 is passed again after about a second, while hints that were
        // found are looked at anew only after another full 15.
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
