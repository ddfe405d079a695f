// The base of every window. A window is opened and closed by its id through WindowControlUtil. Its template has the
// name of the id, and the window's class beside its panel:
//
//     <node name="SettingView">
//       <Panel/>
//       <SettingView _MusicBtn="@Music"/>
//
// A window that only shows items has no class of its own: <WindowBase/>. It may say how it lies among the others, see
// the fields below; without a word it is a pop-up.
//
// What a window listens to in OnShowWindow it hears while it is shown. A pop-up that opens without a tap of the player
// takes no taps until he has seen it: see engine/widgets/SlipGuard.h.
#pragma once

#include <any>
#include <functional>
#include <optional>
#include <stdexcept>

#include "engine/core/Fields.h"
#include "ui/messages/MessageListener.h"
#include "ui/OnClick.h"

namespace game
{

enum class WindowID : int;

// The layer of a window. Pop-ups come to lie above all that is shown, and take all taps; others lie where their
// template puts them.
NAMED_ENUM(UIWindowType, Normal, Fixed, PopUp)
// What becomes of the windows that are shown already (never of the fixed ones). They are only hidden, in either case;
// with DestroyOtherWindow only by a window that one can go back from.
NAMED_ENUM(UIWindowShowMode, DoNothing, HideOtherWindow, DestroyOtherWindow)
// Whether its end brings back what it hid.
NAMED_ENUM(UIWindowNavigationMode, IgnoreNavigation, NormalNavigation)

class WindowBase : public engine::Component, public MessageListener
{
public:
    using Parent = WindowBase;

    WindowID ID() const { return id; }
    UIWindowType Type() const { return _WindowType; }

    void Listen() const;                     // to taps, at once: the player has asked for it
    virtual void OnClickClose() { Close(); } // the player wants to leave it, by its cross or a tap beside it
    bool ClicksWhenLeft() const { return CloseWindowSound; }

    // There is something to watch that goes on by itself: no window that waits its turn comes between.
    virtual bool IsPlaying() const { return false; }

    // Keeps DealWithNavigationWhenPopWindow away from it until it is shown or hidden again.
    bool IsLocked = false;

    // For a window in which one can go back a step without leaving it. True when that has happened.
    void RegisterReturnLogic(std::function<bool()> logic) { returnLogic = std::move(logic); }
    bool ExecuteReturnLogic() const { return returnLogic && returnLogic(); }
    // The window to return to when this one has hidden none; Invalid: none.
    WindowID PreWindowID() const { return _PreWindowID; }

    void Bind(engine::Fields& fields) override;
    void OnCreate() final { OnCreateWindow(); }
    void OnUpdate() final;
    void OnDestroy() final { RemoveMessages(); }

protected:
    virtual void OnCreateWindow() {}   // once, when the template is built
    virtual void OnResetWindow() {}    // before it is first shown, and each time that ShowWindowData asks for it
    virtual void OnShowWindow() {}     // the first time that it is shown; one that fails here is gone
    virtual void OnWindowHideShow() {} // each time that it is shown again after it was hidden
    virtual void OnWindowUpdate() {}   // once a frame
    virtual void OnDestroyWindow() {}  // when it is closed and its animation is over

    void Close() const;
    engine::Routine CloseAfter(float seconds) const; // for StartRoutine

    // The record with which the window was opened. Throws when it was another one, or none.
    template <class Record> const Record& DataAs() const
    {
        if (const auto* record = std::any_cast<Record>(&data))
            return *record;
        throw std::invalid_argument("the window was opened without the data that it needs");
    }
    bool HasData() const { return data.has_value(); }

private:
    friend class UICenterMasterManager;

    // The end of the present animation.
    struct Closing
    {
        double end;
        bool destroy;
    };

    bool ShowWindow(std::any newData);
    void CloseWindow(bool destroy);
    void FinishCloseWindow(bool destroy);

    UIWindowType _WindowType = UIWindowType::PopUp;
    // Whether it hides other windows, and whether they come back.
    UIWindowShowMode _ShowMode = UIWindowShowMode::DoNothing;
    UIWindowNavigationMode _NavigationMode = UIWindowNavigationMode::IgnoreNavigation;
    bool _ClearNavigation = false; // nothing that was hidden before comes back
    WindowID _PreWindowID{};
    bool OpenWindowAnim = true; // as far as there is a WindowAnimation
    bool CloseWindowAnim = true;
    bool CloseWindowSound = true; // off where nothing is to be heard, or another sound

    WindowID id{};
    std::any data;
    std::function<bool()> returnLogic;
    std::optional<Closing> closing;
    bool isInitialized = false;
};

} // namespace game
