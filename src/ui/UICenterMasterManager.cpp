/*
 * Builds windows, orders them in depth and remembers which ones to bring back. ShowWindow takes a
 * built window or makes one from its template, then settles navigation and depth before it
 * appears. allWindows holds what is built, shownWindows what is on the screen, and backSequence
 * what lay below a window when it was opened. Hiding takes a window out of shownWindows only, so
 * it can return; closing takes it out of both and shows again what its entry names.
 */
#include "ui/UICenterMasterManager.h"

#include <algorithm>

#include "engine/app/NamedValues.h"
#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/widgets/Panel.h"
#include "ui/GameUtility.h"
#include "ui/WindowDepth.h"
#include "ui/WindowPrefabDefine.h"

namespace game
{

namespace
{

const engine::ComponentType<UICenterMasterManager> uiCenterMasterManager("UICenterMasterManager");

engine::Ref<UICenterMasterManager> instance;

// The place of a window in the picture: that of its own panel. Single parts of it may lie above other windows.
std::pair<int, int> PlaceOf(const WindowBase& window)
{
    const auto* panel = window.Host().Get<engine::Panel>();
    // Pairs compare the sorting order first and the depth only when that is equal. A window
    // without a panel counts as the lowest, at 0 and 0.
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
    // The first one keeps its windows; the newcomer leaves before it touches the instance or
    // registers anything.
    if (instance && !instance->IsDestroyed())
        return Host().Destroy(); // a scene has brought another one
    instance = this;
    engine::World::Instance().SurviveSceneLoads(Host());
    UIFixedWindowRoot = Host().AddChild("UIFixedWindowRoot");
    UIPopUpWindowRoot = Host().AddChild("UIPopUpWindowRoot");
    UINormalWindowRoot = Host().AddChild("UINormalWindowRoot");

    // Neither function holds this object: the names are gathered from the present instance at each
    // request, and without one the list is empty.
    engine::NamedValues::Add("windows", [](auto) { return fmt::format("{}", fmt::join(ShownNames(), " ")); });
    engine::NamedValues::Add("window",
                             [](auto)
                             {
                                 const auto names = ShownNames();
                                 return names.empty() ? "None" : names.back();
                             });
}

WindowBase* UICenterMasterManager::Find(const Windows& windows, WindowID id)
{
    // A reference may have become empty since it was stored, so it is tested before its ID is
    // read.
    const auto found = std::ranges::find_if(windows, [id](const auto& window) { return window && window->ID() == id; });
    return found == windows.end() ? nullptr : found->Get();
}

std::vector<WindowBase*> UICenterMasterManager::Stack() const
{
    std::vector<WindowBase*> stack;
    for (const auto& window : shownWindows)
        stack.push_back(window.Get());
    // Stable, so windows in the same place keep the order in which they were shown.
    std::ranges::stable_sort(stack, {}, [](const WindowBase* window) { return PlaceOf(*window); });
    return stack;
}

bool UICenterMasterManager::IsCovered() const
{
    return std::ranges::any_of(UIFixedWindowRoot->Children(),
                               [](const auto& window)
                               {
                                   const auto* panel = window->template Get<engine::Panel>();
                                   return panel && panel->SortingOrder() >= WindowDepth::Splash;
                               });
}

bool UICenterMasterManager::ShowWindow(WindowID id, std::shared_ptr<BaseWindowContextData> context)
{
    // A window that is already shown stays as it is, and the new context is dropped.
    if (GetShownWindow(id))
        return false;
    auto* window = GetGameWindow(id);
    if (!window)
        window = Build(id);
    // Given up before navigation is touched, so a failed build neither hides a window nor leaves
    // an entry behind.
    if (!window)
        return false;
    // Must come before Show, which adds the window to shownWindows. In the other order a window
    // that hides others would find itself among them and be hidden too.
    ApplyShowNavigation(*window);
    AdjustShownWindowDepth(*window);
    Show(*window, std::move(context));
    return true;
}

WindowBase* UICenterMasterManager::Build(WindowID id)
{
    const auto name = engine::NameOf(id);
    engine::Node* node = nullptr;
    // Without a template, or when building does not finish, node stays null and the check below
    // logs it. The window starts under the host, because its type, which decides the root, is
    // known only once it exists.
    if (WindowPrefabDefine::HasWindow(id))
        engine::Contain(
            name, "building",
            [&] { node = &engine::Templates::Instance().Instantiate(WindowPrefabDefine::TemplateOf(id), Host()); });
    auto* window = node ? node->Get<WindowBase>() : nullptr;
    // A window with another ID would not be found under the one asked for, so it is destroyed
    // instead of kept.
    if (!window || window->ID() != id)
    {
        if (window)
            engine::LogError("[BaseWindowId :{} != shownWindowId :{}]", engine::NameOf(window->ID()), name);
        else
            engine::LogError("[window instance is null.]{}", name);
        if (node)
            node->Destroy();
        return nullptr;
    }
    const auto type = window->windowData.windowType;
    node->SetParent(type == UIWindowType::PopUp   ? *UIPopUpWindowRoot
                    : type == UIWindowType::Fixed ? *UIFixedWindowRoot
                                                  : *UINormalWindowRoot);
    allWindows.emplace_back(window);
    return window;
}

void UICenterMasterManager::ApplyShowNavigation(const WindowBase& window)
{
    const auto& wanted = window.windowData;
    std::vector<WindowID> below;
    // Stack returns a list of its own, so HideWindow can take entries out of shownWindows during
    // the loop. Fixed windows are neither hidden nor noted.
    for (const auto* other : Stack())
    {
        if (other->windowData.windowType == UIWindowType::Fixed)
            continue;
        below.push_back(other->ID());
        if (wanted.showMode == UIWindowShowMode::HideOtherWindow)
            HideWindow(other->ID());
    }
    // Clearing drops all earlier ways back and adds none for this window. In the remaining modes
    // the sequence is left alone and the list gathered above is discarded.
    if (wanted.forceClearNavigation)
        backSequence.clear();
    else if (wanted.navigationMode == UIWindowNavigationMode::NormalNavigation)
        backSequence.push_back({window.ID(), std::move(below)});
}

// A pop-up comes to lie above all others. Any other window stays in its band, where it lies above those that were
// opened before.
void UICenterMasterManager::AdjustShownWindowDepth(const WindowBase& window) const
{
    // With nothing there above 20 the lift is 21, so a panel of order 0 comes to 21; if the
    // highest is 25, it comes to 26.
    if (window.windowData.windowType == UIWindowType::PopUp)
        return GameUtility::SetTargetMinPanelSortedOrder(window.Host(),
                                                         GameUtility::GetMaxTargetSortOrder(*UIPopUpWindowRoot) + 1);
    const auto* lowest = window.Host().Get<engine::Panel>();
    int lift = 0;
    for (const auto& other : shownWindows)
    {
        for (const auto* panel : other->Host().AllInChildren<engine::Panel>())
        {
            // Only panels of the same sorting order compete by depth. If this window's panel has
            // depth 2 and another's has 7, the lift is 7 + 1 - 2 = 6, which brings it to 8. It
            // starts at 0, so no window is lowered.
            if (lowest && panel->SortingOrder() == lowest->SortingOrder())
                lift = std::max(lift, panel->Depth() + 1 - lowest->Depth());
        }
    }
    // The same lift for all panels keeps their order within the window.
    for (auto* panel : window.Host().AllInChildren<engine::Panel>(true))
        panel->SetDepth(panel->Depth() + lift);
}

void UICenterMasterManager::Show(WindowBase& window, std::shared_ptr<BaseWindowContextData> context)
{
    // Listed only after this call returns, so a window that throws while opening does not count as
    // shown.
    window.ShowWindow(std::move(context));
    shownWindows.emplace_back(window);
}

void UICenterMasterManager::HideWindow(WindowID id)
{
    auto* window = GetShownWindow(id);
    if (!window)
        return;
    // It stays in allWindows, from where it can be shown again without being built anew.
    std::erase(shownWindows, window);
    window->CloseWindow(false);
}

void UICenterMasterManager::CloseWindow(WindowID id)
{
    auto* window = GetShownWindow(id);
    if (!window)
        return;
    // Taken out of both lists before it closes, so whatever its closing sets off no longer finds
    // it here. A window that is only hidden does not get this far.
    std::erase(shownWindows, window);
    std::erase(allWindows, window);
    window->CloseWindow(true);

    const auto entry = std::ranges::find(backSequence, id, &NavigationData::hideTargetWindow);
    if (entry == backSequence.end())
        return;
    // Moved out first, because erasing ends the entry, and showing a window below may change the
    // sequence again.
    const auto hidden = std::move(entry->backShowTargets);
    backSequence.erase(entry);
    for (const auto back : hidden)
    {
        // Windows closed meanwhile are no longer built, and those that were noted but not hidden
        // are still shown; both are passed over. If C hid A and B, closing C shows A, then B, at
        // their old depths and without a context.
        if (auto* target = GetGameWindow(back); target && !GetShownWindow(back))
            Show(*target, {});
    }
}

void UICenterMasterManager::ClearAllWindow()
{
    // Cleared first, so that no closing window can bring back another.
    backSequence.clear();
    shownWindows.clear();
    // The loop walks through a list of its own, so changes to allWindows during closing cannot
    // disturb it. References that have become empty are skipped.
    for (const auto& window : std::exchange(allWindows, {}))
    {
        if (window)
            window->FinishCloseWindow(true);
    }
}

} // namespace game
