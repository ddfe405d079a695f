// Keeps the windows: builds them from their templates, puts them into their layers, knows which are shown, and brings
// back what a window hid. It stands on the "UI Root", which outlives all scenes. All others reach it through
// WindowControlUtil; only who must know how the windows lie on each other looks at the stack here.
#pragma once

#include <any>
#include <functional>
#include <vector>

#include "engine/core/Routine.h"
#include "ui/windows/WindowBase.h"

namespace game
{

// How one window is shown. Most need no word of it.
struct ShowWindowData
{
    bool executeNavLogic = true;        // it may hide others, and one can go back from it
    bool ignoreAddNavData = false;      // what it hides doesn't come back
    bool forceClearBackSeqData = false; // nothing that was hidden before comes back
    bool checkNavigation = false;       // nor does it when the last one who hid something is another window
    bool forceResetWindow = false;      // one that was hidden begins anew
};

class UICenterMasterManager final : public engine::Component
{
public:
    static UICenterMasterManager* Instance(); // null before the start

    // False when the window can't be shown (logged), or is shown already.
    bool ShowWindow(WindowID id, std::any data, const ShowWindowData& how = {});
    // A hidden window as it was, and where it lay: nothing is hidden for it.
    void ShowWindowForOtherWindowManager(WindowID id, std::any data = {});
    // Later, unless another one is to be shown later: only the last of them is. Rewards wait in WindowControlUtil.
    void ShowWindowDelay(float seconds, WindowID id, std::any data = {}, const ShowWindowData& how = {});
    void HideWindow(WindowID id, const std::function<void()>& onHidden = {}); // who hears may show others
    void HideAllShownWindow(bool includeFixed);
    // One can go back from the first shown window that takes part in navigation, though it hid none.
    void DealWithNavigationWhenPopWindow();
    void CloseWindow(WindowID id);
    void ClearAllWindow(); // at once, without their animations, also those that are about to go

    WindowBase* GetGameWindow(WindowID id) const { return Find(allWindows, id); } // shown or hidden
    WindowBase* GetShownWindow(WindowID id) const { return Find(shownWindows, id); }
    const std::vector<engine::Ref<WindowBase>>& ShownWindows() const { return shownWindows; }
    // The shown ones as they lie on the screen, the topmost last.
    std::vector<WindowBase*> Stack() const;
    bool IsCovered() const;                           // a splash hides all others, or is still fading
    WindowBase* CurrentShownWindow() const;           // the topmost that isn't fixed; null: none
    bool IsPlaying() const;                           // one of them is, or just fades after that
    bool HidesOthers(const WindowBase& window) const; // they come back when it is closed

    void OnCreate() override;

private:
    using Windows = std::vector<engine::Ref<WindowBase>>;

    // What comes back when a window is closed.
    struct NavigationData
    {
        WindowID hideTargetWindow;
        std::vector<WindowID> backShowTargets;
    };

    static WindowBase* Find(const Windows& windows, WindowID id);
    WindowBase* Build(WindowID id);
    void ApplyShowNavigation(const WindowBase& window, const ShowWindowData& how);
    engine::Routine ShowLater(float seconds, WindowID id, std::any data, ShowWindowData how);
    void AdjustShownWindowDepth(const WindowBase& window) const;
    bool Show(WindowBase& window, std::any data);
    void BringBackHidden(WindowID id); // what the window had hidden

    Windows allWindows, shownWindows; // in the order in which they were built and shown
    std::vector<NavigationData> backSequence;
    engine::RoutineId later;
    engine::Ref<engine::Node> UINormalWindowRoot, UIFixedWindowRoot, UIPopUpWindowRoot;
};

} // namespace game
