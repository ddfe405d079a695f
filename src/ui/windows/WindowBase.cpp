/*
 * Carries out what the manager asks of a window: show it, update it, and hide or destroy it after
 * its closing animation. The private ShowWindow and CloseWindow are the manager's way in, while a
 * window that wants to end itself calls Close, which goes through WindowControlUtil so that the
 * queue and the listeners learn of it. The optional closing marks the time in between, and
 * isInitialized separates the first show from later ones.
 */
#include "ui/windows/WindowBase.h"

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/widgets/InputDriver.h"
#include "engine/widgets/Touch.h"
#include "ui/windows/WindowAnimation.h"
#include "ui/windows/WindowControlUtil.h"
#include "ui/windows/WindowID.h"

namespace game
{

COMPONENT(WindowBase)

void WindowBase::Bind(engine::Fields& fields)
{
    fields.Optional("_WindowType", _WindowType).Optional("_ShowMode", _ShowMode);
    fields.Optional("_NavigationMode", _NavigationMode).Optional("_ClearNavigation", _ClearNavigation);
    fields.Optional("_PreWindowID", _PreWindowID);
    fields.Optional("OpenWindowAnim", OpenWindowAnim).Optional("CloseWindowAnim", CloseWindowAnim);
    fields.Optional("CloseWindowSound", CloseWindowSound);
}

void WindowBase::OnUpdate()
{
    // While this is set the window only waits; a new ShowWindow resets it and so calls the end
    // off.
    if (closing)
    {
        if (engine::Now() >= closing->end)
            FinishCloseWindow(closing->destroy);
        return;
    }
    if (isInitialized)
        OnWindowUpdate();
}

void WindowBase::Close() const
{
    WindowControlUtil::CloseWindow(id);
}

// The wait isn't tied to one showing: when it is over, Close asks for whatever window is shown
// under this id.
engine::Routine WindowBase::CloseAfter(float seconds) const
{
    co_await engine::Seconds{seconds};
    Close();
}

void WindowBase::Listen() const
{
    engine::Need<engine::TouchLock>(Host()).Open();
}

bool WindowBase::ShowWindow(std::any newData)
{
    closing.reset();
    IsLocked = false;
    // Data given to a window that was hidden replaces the old record before OnWindowHideShow runs,
    // so that hook can read it.
    if (newData.has_value() || !isInitialized)
        data = std::move(newData);
    // Decided anew at each show, since CloseWindow has left the lock closed.
    if (_WindowType == UIWindowType::PopUp && !engine::InputDriver::Instance().IsTelling())
        engine::Need<engine::TouchLock>(Host()).CloseUntilSeen();
    else
        Listen();
    Host().SetActive(true);
    SetDeaf(false);
    const auto show = [this]
    {
        // The flag is set after OnShowWindow has returned. If that throws, the window doesn't
        // count as initialized and gets no OnWindowUpdate.
        if (isInitialized)
            return OnWindowHideShow();
        OnShowWindow();
        isInitialized = true;
    };
    if (!engine::Contain(*this, "show", show))
        return false;
    // Still a success: the window was shown, though it is already on its way out.
    if (closing || IsDestroyed()) // it has closed itself
        return true;
    if (auto* animation = Host().GetInChildren<WindowAnimation>(); animation && OpenWindowAnim)
        animation->PlayOpenWindowAnim();
    return true;
}

void WindowBase::CloseWindow(bool destroy)
{
    // Locked before the animation, so that a second tap can't hit a button of a window that is
    // leaving.
    engine::Need<engine::TouchLock>(Host()).Close();
    auto* animation = Host().GetInChildren<WindowAnimation>();
    // With a length of 0.15 at time 20 the end is 20.15, and OnUpdate finishes it in the first
    // frame from then on. Without an animation all is done before this call returns.
    const float length = animation && CloseWindowAnim ? animation->PlayCloseWindowAnim() : 0;
    if (length > 0)
        closing = Closing{engine::Now() + length, destroy};
    else
        FinishCloseWindow(destroy);
}

void WindowBase::FinishCloseWindow(bool destroy)
{
    closing.reset();
    if (!destroy)
    {
        IsLocked = false;
        // A hidden window keeps its listeners but is deaf; ShowWindow lifts that again.
        SetDeaf(true);
        return Host().SetActive(false);
    }
    engine::Contain(*this, "end", [this] { OnDestroyWindow(); });
    // Nothing in it can answer any more.
    for (auto* listener : Host().AllInChildren<MessageListener>(true))
        listener->RemoveMessages();
    Host().Destroy();
}

} // namespace game
