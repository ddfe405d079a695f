/*
 * Takes a window from being shown to being hidden or destroyed. ShowWindow wakes the node, runs
 * the hook for a first or a repeated show and starts the opening animation; CloseWindow starts the
 * closing one, and OnUpdate waits for its end before FinishCloseWindow. Between them deafUntil
 * holds the time until which a pop-up that opened by itself takes no taps, and 0 means that no
 * such time is running. Close goes by the id through WindowControlUtil.
 */
#include "ui/windows/Window.h"

#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Touch.h"
#include "ui/windows/WindowAnimation.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

COMPONENT(Window)

namespace
{

// Whoever is busy elsewhere taps nothing in a window that opens by itself. After the second time he has seen it, and
// means it, however fast he taps; after the first one, who taps at another place than before, if he had paused.
constexpr float deafTime = 0.5f;
constexpr float longestDeafTime = 1.5f;
constexpr float unseenTime = 0.25f; // nobody taps in it so soon

} // namespace

void Window::Bind(engine::Fields& fields)
{
    fields.Optional("_WindowType", _WindowType).Optional("_ShowMode", _ShowMode);
    fields.Optional("_NavigationMode", _NavigationMode).Optional("_ClearNavigation", _ClearNavigation);
    fields.Optional("_PreWindowID", _PreWindowID);
    fields.Optional("OpenWindowAnim", OpenWindowAnim).Optional("CloseWindowAnim", CloseWindowAnim);
}

void Window::OnUpdate()
{
    // A closing window gets no OnWindowUpdate. FinishCloseWindow may destroy the host, so nothing
    // else may run after it.
    if (closing)
    {
        if (engine::Now() >= closing->end)
            FinishCloseWindow(closing->destroy);
        return;
    }
    const auto& input = engine::InputDriver::Instance();
    if (deafUntil > 0 && input.IsBusy())
    {
        // Stays set until the next show. Opened at 10.0 and busy at 10.2, the window is unseen,
        // and deafUntil moves to 10.7; further input can push it on, but not past 11.5.
        isUnseen = isUnseen || engine::Since(opened) < unseenTime;
        if (isUnseen || input.IsNear(busyAt))
            deafUntil = std::min(engine::Now() + deafTime, opened + longestDeafTime);
    }
    if (deafUntil > 0 && engine::Now() >= deafUntil)
        Lock(false);
    if (isInitialized)
        OnWindowUpdate();
}

void Window::Close() const
{
    WindowControlUtil::CloseWindow(id);
}

void Window::Lock(bool on)
{
    // Clears the time as well, so ShowWindow has to set deafUntil after this call, and a lock made
    // by CloseWindow isn't lifted by OnUpdate.
    deafUntil = 0;
    engine::Need<engine::TouchLock>(Host()).SetEnabled(on);
}

bool Window::ShowWindow(std::any newData, bool isAskedFor)
{
    closing.reset();
    IsLocked = false;
    // A repeated show without data keeps the former record; the first one takes what it gets, even
    // nothing.
    if (newData.has_value() || !isInitialized)
        data = std::move(newData);
    const auto& input = engine::InputDriver::Instance();
    const bool opensByItself = _WindowType == UIWindowType::PopUp && !isAskedFor && !input.IsTelling();
    Lock(opensByItself);
    opened = engine::Now();
    deafUntil = opensByItself ? opened + deafTime : 0;
    busyAt = input.LastTouch();
    isUnseen = false;
    // Must come before the animation, which leaves out models whose node isn't active in the
    // hierarchy.
    Host().SetActive(true);
    SetDeaf(false);
    const auto show = [this]
    {
        if (isInitialized)
            return OnWindowHideShow();
        OnShowWindow();
        isInitialized = true;
    };
    if (!engine::Contain(*this, "show", show))
        return false;
    // An opening animation would remove the closing tweens that have just been started.
    if (closing || IsDestroyed()) // it has closed itself
        return true;
    if (auto* animation = Host().GetInChildren<WindowAnimation>(); animation && OpenWindowAnim)
        animation->PlayOpenWindowAnim();
    return true;
}

void Window::CloseWindow(bool destroy)
{
    Lock(true);
    auto* animation = Host().GetInChildren<WindowAnimation>();
    const float length = animation && CloseWindowAnim ? animation->PlayCloseWindowAnim() : 0;
    if (length > 0)
        closing = Closing{engine::Now() + length, destroy};
    else
        FinishCloseWindow(destroy);
}

void Window::FinishCloseWindow(bool destroy)
{
    closing.reset();
    if (!destroy)
    {
        IsLocked = false;
        SetDeaf(true);
        return Host().SetActive(false);
    }
    // Contained, so that a failing hook doesn't keep the node from being destroyed.
    engine::Contain(*this, "end", [this] { OnDestroyWindow(); });
    // Nothing in it can answer any more.
    for (auto* listener : Host().AllInChildren<MessageListener>(true))
        listener->RemoveMessages();
    Host().Destroy();
}

} // namespace game
