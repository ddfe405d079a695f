/*
 * Runs a window from creation over showing to its end. ShowWindow activates the node, calls the
 * hook for a first or a repeated show, then takes up messages and plays the opening animation.
 * CloseWindow either ends at once or stores the end time in closing, which OnUpdate checks each
 * frame until FinishCloseWindow hides or destroys the node.
 */
#include "ui/WindowBase.h"

#include "engine/core/World.h"
#include "engine/widgets/Touch.h"
#include "ui/WindowAnimation.h"

namespace game
{

void WindowBase::Bind(engine::Fields& fields)
{
    fields("_WindowID", _WindowID)("_WindowType", windowData.windowType);
    fields.Optional("_ColliderMode", windowData.colliderMode);
    fields.Optional("OpenWindowAnima", OpenWindowAnima).Optional("CloseWindowAnima", CloseWindowAnima);
}

void WindowBase::OnCreate()
{
    OnCreateWindow();
}

void WindowBase::OnUpdate()
{
    if (isInitialized)
        OnWindowUpdate();
    if (closing && engine::World::Instance().Time().Now() >= closing->end)
        FinishCloseWindow(closing->destroy);
}

// A failing hook must not leave a window on the screen that can't be closed.
void WindowBase::ShowWindow(std::shared_ptr<BaseWindowContextData> context)
{
    // Shown again during its closing animation, the window must stay, so the pending end is
    // dropped first.
    closing.reset();
    contextData = std::move(context);
    engine::Need<engine::TouchLock>(Host()).SetEnabled(false);
    Host().SetActive(true);
    engine::Contain(*this, "show",
                    [this]
                    {
                        // The flag is set before the hook runs, so after a failed first show the
                        // next one still counts as a repeat.
                        if (std::exchange(isInitialized, true))
                            OnWindowHideShow(contextData.get());
                        else
                            OnShowWindow(contextData.get());
                    });
    RegisterMessages();
    if (auto* animation = Host().GetInChildren<WindowAnimation>(); animation && OpenWindowAnima)
        animation->PlayOpenWindowAnim();
}

void WindowBase::CloseWindow(bool destroy)
{
    // Stays on until the next ShowWindow turns it off.
    engine::Need<engine::TouchLock>(Host()).SetEnabled(true);
    auto* animation = Host().GetInChildren<WindowAnimation>();
    const float length = animation && CloseWindowAnima ? animation->PlayCloseWindowAnim() : 0;
    if (length > 0)
        closing = Closing{engine::World::Instance().Time().Now() + length, destroy};
    else
        FinishCloseWindow(destroy);
}

void WindowBase::FinishCloseWindow(bool destroy)
{
    closing.reset();
    // The hook runs while the node and its children still exist.
    if (destroy)
        engine::Contain(*this, "end", [this] { OnDestroyWindow(); });
    if (!destroy)
    {
        RemoveMessages();
        return Host().SetActive(false);
    }
    // Nothing in it can answer any more.
    for (auto* listener : Host().AllInChildren<MessageListener>(true))
        listener->RemoveMessages();
    Host().Destroy();
}

} // namespace game
