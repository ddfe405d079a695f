// The base of every window. A window is opened and closed by its id through WindowControlUtil; it hears messages while
// it is shown. Its template sets what is bound here, beside the fields of its own:
//
//     <node name="SettingView">
//       <Panel/>
//       <SettingView _WindowID="SettingView" _WindowType="PopUp" _ColliderMode="WithBg" _CloseBtn="@Close"/>
#pragma once

#include <memory>
#include <optional>

#include "engine/core/Fields.h"
#include "ui/BaseWindowContextData.h"
#include "ui/MessageListener.h"
#include "ui/WindowID.h"

namespace game
{

// The layer of a window. Pop-ups come to lie above all that is shown; others lie where their template puts them.
NAMED_ENUM(UIWindowType, Normal, Fixed, PopUp)
// What becomes of the windows that are shown already (never of the fixed ones).
NAMED_ENUM(UIWindowShowMode, DoNothing, HideOtherWindow)
// What lies below a window: all goes on (None), or a collider over the whole screen takes the taps, unseen or dimmed.
NAMED_ENUM(UIWindowColliderMode, None, Normal, WithBg)
// Whether its end brings back what it hid.
NAMED_ENUM(UIWindowNavigationMode, IgnoreNavigation, NormalNavigation)

struct WindowCoreData
{
    bool forceClearNavigation = false; // nothing that was hidden before comes back
    UIWindowType windowType = UIWindowType::Normal;
    UIWindowShowMode showMode = UIWindowShowMode::DoNothing;
    UIWindowColliderMode colliderMode = UIWindowColliderMode::None;
    UIWindowNavigationMode navigationMode = UIWindowNavigationMode::IgnoreNavigation;
};

class WindowBase : public engine::Component, public MessageListener
{
public:
    WindowID ID() const { return _WindowID; }

    // A derived window binds its own fields after these.
    void Bind(engine::Fields& fields) override;
    void OnCreate() final;
    void OnUpdate() final;
    void OnDestroy() final { RemoveMessages(); }

    WindowCoreData windowData;

protected:
    // The data lives at least until the window is shown again or gone.
    virtual void OnCreateWindow() {}                         // once, when the template is built
    virtual void OnShowWindow(BaseWindowContextData*) {}     // the first time that it is shown
    virtual void OnWindowHideShow(BaseWindowContextData*) {} // each time that it is shown again after it was hidden
    virtual void OnWindowUpdate() {}                         // once a frame
    virtual void OnDestroyWindow() {}                        // when it is closed and its animation is over

private:
    friend class UICenterMasterManager;

    // The end of the present animation.
    struct Closing
    {
        float end;
        bool destroy;
    };

    void ShowWindow(std::shared_ptr<BaseWindowContextData> context);
    void CloseWindow(bool destroy);
    void FinishCloseWindow(bool destroy);

    WindowID _WindowID{};
    bool OpenWindowAnima = true; // as far as there is a WindowAnimation
    bool CloseWindowAnima = true;

    std::shared_ptr<BaseWindowContextData> contextData;
    std::optional<Closing> closing;
    bool isInitialized = false;
};

} // namespace game
