/*
 * Builds, shows, stacks, hides and closes windows. allWindows holds those that are built,
 * shownWindows those that are in view, and backSequence which windows lay below another when it
 * opened. ShowWindow reuses or builds a window, updates the navigation, sets its depth and then
 * shows it. HideWindow keeps a window for reuse, while CloseWindow drops it from both lists and
 * brings back those recorded below it.
 */
#include "ui/windows/UICenterMasterManager.h"

#include <algorithm>
#include <ranges>

#include <fmt/ranges.h>

#include "engine/app/NamedValues.h"
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/widgets/Panel.h"
#include "ui/windows/GameUtility.h"
#include "ui/windows/WindowDepth.h"
#include "ui/windows/WindowPrefabDefine.h"

namespace game
{

namespace
{

COMPONENT(UICenterMasterManager)

engine::Ref<UICenterMasterManager> instance;

// The place of a window in the picture: that of its own panel. Single parts of it may lie above other windows.
std::pair<int, int> PlaceOf(const WindowBase& window)
{
    // Pairs compare by sorting order first, so the depth decides only between equal orders. A
    // window without a panel of its own counts as (0, 0).
    const auto* panel = window.Host().Get<engine::Panel>();
    return panel ? std::pair(panel->SortingOrder(), panel->Depth()) : std::pair(0, 0);
}

// The topmost last.
std::vector<std::string> ShownNames()
{
    std::vector<std::string> names;
    for (const auto* window : instance ? instance->Stack() : std::vector<WindowBase*>())
        names.push_back(engine::NameOf(window->ID()));
    return names;
}

} // namespace

UICenterMasterManager* UICenterMasterManager::Instance()
{
    return instance.Get();
}

void UICenterMasterManager::OnCreate()
{
    // Leaves before instance or the roots are touched, so the first manager keeps its windows.
    if (instance && !instance->IsDestroyed())
        return Host().Destroy(); // a scene has brought another one
    instance = this;
    engine::World::Instance().SurviveSceneLoads(Host());
    UIFixedWindowRoot = Host().AddChild("UIFixedWindowRoot");
    UIPopUpWindowRoot = Host().AddChild("UIPopUpWindowRoot");
    UINormalWindowRoot = Host().AddChild("UINormalWindowRoot");

    // These capture nothing and go through instance each time, and without a manager they report
    // no windows.
    engine::NamedValues::Add("windows", "", [](auto) { return fmt::format("{}", fmt::join(ShownNames(), " ")); });
    engine::NamedValues::Add("window", "",
                             [](auto)
                             {
                                 const auto names = ShownNames();
                                 return names.empty() ? "None" : names.back();
                             });
}

WindowBase* UICenterMasterManager::Find(const Windows& windows, WindowID id)
{
    const auto found = std::ranges::find_if(windows, [id](const auto& window) { return window && window->ID() == id; });
    return found == windows.end() ? nullptr : found->Get();
}

std::vector<WindowBase*> UICenterMasterManager::Stack() const
{
    // A list of its own, so callers can hide windows while they go through it. Windows at the same
    // place stay in the order in which they were shown.
    std::vector<WindowBase*> stack;
    for (const auto& window : shownWindows)
        stack.push_back(window.Get());
    std::ranges::stable_sort(stack, {}, [](const WindowBase* window) { return PlaceOf(*window); });
    return stack;
}

bool UICenterMasterManager::IsCovered() const
{
    // Children of the fixed root without a panel of their own don't count.
    return std::ranges::any_of(UIFixedWindowRoot->Children(),
                               [](const auto& window)
                               {
                                   const auto* panel = window->template Get<engine::Panel>();
                                   return panel && panel->SortingOrder() >= WindowDepth::Splash;
                               });
}

bool UICenterMasterManager::IsPlaying() const
{
    return std::ranges::any_of(Host().AllInChildren<WindowBase>(), &WindowBase::IsPlaying);
}

WindowBase* UICenterMasterManager::CurrentShownWindow() const
{
    const auto stack = Stack();
    // Searched from the top down; null when only fixed windows are shown.
    const auto top = std::ranges::find_if(stack | std::views::reverse,
                                          [](const auto* window) { return window->Type() != UIWindowType::Fixed; });
    return top == stack.rend() ? nullptr : *top;
}

bool UICenterMasterManager::HidesOthers(const WindowBase& window) const
{
    return std::ranges::count(backSequence, window.ID(), &NavigationData::hideTargetWindow) > 0;
}

void UICenterMasterManager::ShowWindowDelay(float seconds, WindowID id, std::any data, const ShowWindowData& how)
{
    // Only one delayed window waits at a time: a newer request replaces the older one.
    StopRoutine(later);
    later = StartRoutine(ShowLater(seconds, id, std::move(data), how));
}

// Takes its parameters by value, since the routine goes on after the caller's own are gone.
engine::Routine UICenterMasterManager::ShowLater(float seconds, WindowID id, std::any data, ShowWindowData how)
{
    co_await engine::Seconds{seconds};
    ShowWindow(id, std::move(data), how);
}

bool UICenterMasterManager::ShowWindow(WindowID id, std::any data, const ShowWindowData& how)
{
    // A window that is already shown stays as it is, and the new data is dropped.
    if (GetShownWindow(id))
        return false;
    auto* window = GetGameWindow(id);
    const bool isNew = !window;
    if (isNew)
        window = Build(id);
    if (!window)
        return false;
    // A window that was only hidden isn't reset again unless forceResetWindow is set.
    if (isNew || how.forceResetWindow)
        engine::Contain(*window, "reset", [window] { window->OnResetWindow(); });
    // Comes before Show, which lists the window: otherwise the window would find itself in the
    // stack and could hide itself. It also comes before the depth is set, so that hidden windows
    // no longer count there.
    if (how.executeNavLogic)
        ApplyShowNavigation(*window, how);
    AdjustShownWindowDepth(*window);
    return Show(*window, std::move(data));
}

WindowBase* UICenterMasterManager::Build(WindowID id)
{
    const auto name = engine::NameOf(id);
    engine::Node* node = nullptr;
    if (WindowPrefabDefine::HasWindow(id))
        engine::Contain(
            name, "building",
            [&] { node = &engine::Templates::Instance().Instantiate(WindowPrefabDefine::TemplateOf(id), Host()); });
    // Null for an ID without a template as well as for a template without a WindowBase; in the
    // second case the node is destroyed again.
    auto* window = node ? node->Get<WindowBase>() : nullptr;
    if (!window)
    {
        engine::LogError("[window instance is null.]{}", name);
        if (node)
            node->Destroy();
        return nullptr;
    }
    window->id = id;
    node->SetParent(window->Type() == UIWindowType::PopUp   ? *UIPopUpWindowRoot
                    : window->Type() == UIWindowType::Fixed ? *UIFixedWindowRoot
                                                            : *UINormalWindowRoot);
    allWindows.emplace_back(window);
    return window;
}

void UICenterMasterManager::ApplyShowNavigation(const WindowBase& window, const ShowWindowData& how)
{
    const bool canGoBack = window._NavigationMode == UIWindowNavigationMode::NormalNavigation;
    // DestroyOtherWindow counts only with normal navigation. Both modes end in HideWindow, so the
    // others stay built and can return.
    const bool hides = window._ShowMode == UIWindowShowMode::HideOtherWindow ||
                       (canGoBack && window._ShowMode == UIWindowShowMode::DestroyOtherWindow);
    // Collected from the bottom up. If C opens over A and B, the entry is C with {A, B}, and
    // closing C shows A first and then B.
    std::vector<WindowID> below;
    for (const auto* other : Stack())
    {
        if (other->Type() == UIWindowType::Fixed)
            continue;
        below.push_back(other->ID());
        if (hides)
            HideWindow(other->ID());
    }
    // Recorded even when nothing was hidden; windows that are still in view are skipped when the
    // entry is used.
    if (canGoBack && !below.empty() && !how.ignoreAddNavData)
        backSequence.push_back({window.ID(), std::move(below)});
    // False right after the entry above was added, as that is this window's own. checkNavigation
    // therefore clears only when nothing was added and the last entry belongs to another window.
    const bool isAnothers = !backSequence.empty() && backSequence.back().hideTargetWindow != window.ID();
    if (window._ClearNavigation || how.forceClearBackSeqData || (how.checkNavigation && canGoBack && isAnothers))
        backSequence.clear();
}

// A pop-up comes to lie above all others. Any other window stays in its band, where it lies above those that were
// opened before.
void UICenterMasterManager::AdjustShownWindowDepth(const WindowBase& window) const
{
    // If the highest order is 25, a pop-up's panel at 0 moves to 26.
    if (window.Type() == UIWindowType::PopUp)
        return GameUtility::SetTargetMinPanelSortedOrder(window.Host(),
                                                         GameUtility::GetMaxTargetSortOrder(*UIPopUpWindowRoot) + 1);
    const auto* lowest = window.Host().Get<engine::Panel>();
    int lift = 0;
    for (const auto& other : shownWindows)
    {
        for (const auto* panel : other->Host().AllInChildren<engine::Panel>())
        {
            // Only panels with the window's own sorting order matter. With the window at depth 3
            // and another panel at 7, the lift is 5 and the window lands at 8. The lift is never
            // negative, and all panels of the window get the same one, so their distances stay.
            if (lowest && panel->SortingOrder() == lowest->SortingOrder())
                lift = std::max(lift, panel->Depth() + 1 - lowest->Depth());
        }
    }
    for (auto* panel : window.Host().AllInChildren<engine::Panel>(true))
        panel->SetDepth(panel->Depth() + lift);
}

// One that fails is gone.
bool UICenterMasterManager::Show(WindowBase& window, std::any data)
{
    // Listed first, so that the window already counts as shown while its own ShowWindow runs.
    shownWindows.emplace_back(window);
    if (window.ShowWindow(std::move(data)))
        return true;
    std::erase(shownWindows, &window);
    std::erase(allWindows, &window);
    window.FinishCloseWindow(true);
    // Showing it may have hidden others; without this they would stay away although nothing covers
    // them.
    BringBackHidden(window.ID());
    return false;
}

void UICenterMasterManager::HideWindow(WindowID id, const std::function<void()>& onHidden)
{
    auto* window = GetShownWindow(id);
    if (!window)
        return;
    // Stays in allWindows, where the next ShowWindow finds it. Windows that this one had hidden
    // are not brought back here.
    std::erase(shownWindows, window);
    window->CloseWindow(false);
    if (onHidden)
        onHidden();
}

void UICenterMasterManager::HideAllShownWindow(bool includeFixed)
{
    for (const auto* window : Stack())
    {
        if (includeFixed || window->Type() != UIWindowType::Fixed)
            HideWindow(window->ID());
    }
}

void UICenterMasterManager::CloseWindow(WindowID id)
{
    auto* window = GetShownWindow(id);
    if (!window)
        return;
    // Taken off both lists before it closes, so a later request for this ID builds a new window. A
    // hidden window doesn't get this far, as only shown ones are looked up.
    std::erase(shownWindows, window);
    std::erase(allWindows, window);
    window->CloseWindow(true);
    BringBackHidden(id);
}

void UICenterMasterManager::BringBackHidden(WindowID id)
{
    const auto entry = std::ranges::find(backSequence, id, &NavigationData::hideTargetWindow);
    if (entry == backSequence.end())
        return;
    // Taken out before the loop, because a window that fails to show calls BringBackHidden again
    // and may change backSequence.
    const auto hidden = std::move(entry->backShowTargets);
    backSequence.erase(entry);
    for (const auto back : hidden)
        ShowWindowForOtherWindowManager(back);
}

void UICenterMasterManager::ShowWindowForOtherWindowManager(WindowID id, std::any data)
{
    // Shows a built window again without a reset, navigation or a new depth, so it returns to its
    // old place. Closed windows are passed over.
    if (auto* window = GetGameWindow(id); window && !GetShownWindow(id))
        Show(*window, std::move(data));
}

void UICenterMasterManager::DealWithNavigationWhenPopWindow()
{
    // Picks the smallest ID among the shown, unlocked windows with normal navigation, whatever
    // their place in the picture. The entry has nothing to bring back, but HidesOthers now answers
    // true for that window.
    const WindowBase* first = nullptr;
    for (const auto& window : shownWindows)
    {
        const bool canGoBack = window->_NavigationMode == UIWindowNavigationMode::NormalNavigation && !window->IsLocked;
        if (canGoBack && (!first || window->ID() < first->ID()))
            first = window.Get();
    }
    if (first)
        backSequence.push_back({first->ID(), {}});
}

void UICenterMasterManager::ClearAllWindow()
{
    // Everything is forgotten first, so that no window comes back while the others are finished.
    // The roots are searched instead of the lists, inactive nodes included, which reaches hidden
    // windows too.
    backSequence.clear();
    shownWindows.clear();
    allWindows.clear();
    for (const auto& root : {UINormalWindowRoot, UIFixedWindowRoot, UIPopUpWindowRoot})
    {
        for (auto* window : root->AllInChildren<WindowBase>(true))
            window->FinishCloseWindow(true);
    }
}

} // namespace game
