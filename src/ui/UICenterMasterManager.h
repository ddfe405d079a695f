// Keeps the windows: builds them from their templates, puts them into their layers, knows which are shown, and brings
// back what a window hid. It stands on the "UI Root", which outlives all scenes. Only WindowControlUtil calls it.
#pragma once

#include <any>
#include <vector>

#include "ui/Window.h"

namespace game
{

class UICenterMasterManager final : public engine::Component
{
public:
    static UICenterMasterManager* Instance(); // null before the start

    // False when the window can't be shown (logged), or is shown already.
    bool ShowWindow(WindowID id, std::any data);
    void HideWindow(WindowID id);
    void CloseWindow(WindowID id);
    void ClearAllWindow(); // at once, without their animations, also those that are about to go

    Window* GetGameWindow(WindowID id) const { return Find(allWindows, id); } // shown or hidden
    Window* GetShownWindow(WindowID id) const { return Find(shownWindows, id); }
    const std::vector<engine::Ref<Window>>& ShownWindows() const { return shownWindows; }
    // The shown ones as they lie on the screen, the topmost last.
    std::vector<Window*> Stack() const;
    bool IsCovered() const; // a splash hides all others, or is still fading

    void OnCreate() override;

private:
    using Windows = std::vector<engine::Ref<Window>>;

    // What comes back when a window is closed.
    struct NavigationData
    {
        WindowID hideTargetWindow;
        std::vector<WindowID> backShowTargets;
    };

    static Window* Find(const Windows& windows, WindowID id);
    Window* Build(WindowID id);
    void ApplyShowNavigation(const Window& window);
    void AdjustShownWindowDepth(const Window& window) const;
    bool Show(Window& window, std::any data);
    void BringBackHidden(WindowID id); // what the window had hidden

    Windows allWindows, shownWindows; // in the order in which they were built and shown
    std::vector<NavigationData> backSequence;
    engine::Ref<engine::Node> UINormalWindowRoot, UIFixedWindowRoot, UIPopUpWindowRoot;
};

} // namespace game
