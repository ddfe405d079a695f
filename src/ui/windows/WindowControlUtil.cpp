/*
 * Opens and closes windows by id and lets some of them wait their turn. ShowWindow hands a window
 * straight to the manager or puts it into windowsQueue, from which CheckQueueWindow takes the next
 * one when nothing stands in its way. The entry stays at the front while its window is shown, and
 * CloseWindow removes it, which frees the way for the next. isAskedFor carries a tap from the
 * request to the next check, so that a window the player asked for listens at once. The questions
 * at the end read the manager's list of shown windows.
 */
#include "ui/windows/WindowControlUtil.h"

#include <algorithm>
#include <deque>
#include <utility>

#include "engine/core/Log.h"
#include "engine/widgets/InputDriver.h"
#include "ui/messages/MessageManager.h"
#include "ui/messages/MessageName.h"
#include "ui/windows/CloseWindow.h"
#include "ui/windows/UICenterMasterManager.h"
#include "ui/windows/WindowID.h"
#include "ui/windows/WindowPrefabDefine.h"

namespace game::WindowControlUtil
{

// May be empty. Called at the end of CloseWindow, when the queue and the manager are already up to
// date.
std::function<void()> checkGuide;

namespace
{

struct WindowData
{
    WindowID windowID;
    std::any data;
};

// The first one stays while it is shown.
std::deque<WindowData> windowsQueue;
bool isAskedFor = false; // the next one, by a tap in this frame

using ShownWindow = engine::Ref<WindowBase>;

// Gives the manager's own list, not a copy: whoever closes windows while walking through it must
// copy it first. Before the manager exists it is empty.
const std::vector<ShownWindow>& Shown()
{
    static const std::vector<ShownWindow> none;
    const auto* manager = UICenterMasterManager::Instance();
    return manager ? manager->ShownWindows() : none;
}

bool IsPopUp(const ShownWindow& window)
{
    return window->Type() == UIWindowType::PopUp;
}

bool IsMain(const ShownWindow& window)
{
    return window->ID() == WindowID::MainView || window->ID() == WindowID::EventMainView;
}

// It, or something that may lie over it at any time.
bool IsPartOfMain(const ShownWindow& window)
{
    return IsMain(window) || window->Type() == UIWindowType::Fixed;
}

// Money is seen to land before there is news, and no tutorial is interrupted. But one tells of the first new food.
bool IsTimeFor(WindowID window)
{
    // What isn't news may come at any time. Fixed windows don't count for OnlyMainIsOpen, so the
    // two views are asked for by id.
    return !WindowPrefabDefine::IsNews(window) ||
           (OnlyMainIsOpen() && !HasShowWindow(WindowID::CurrencyAnimView) &&
            (window == WindowID::FoodUnlockView || !HasShowWindow(WindowID::GuideView)));
}

void NoteTap()
{
    // Only ever sets the flag, so a later request without a tap doesn't wipe out an earlier one;
    // CheckQueueWindow clears it.
    isAskedFor = isAskedFor || engine::InputDriver::Instance().IsTelling();
}

// Who comes back is welcomed before they are told anything else.
void Queue(WindowData window)
{
    auto place = windowsQueue.end();
    // With A shown and B waiting, the queue becomes A, OfflineView, B; if A isn't shown yet,
    // OfflineView goes before it. The front entry of a shown window must not be displaced, or
    // CloseWindow wouldn't find it.
    if (window.windowID == WindowID::OfflineView && !windowsQueue.empty())
        place = windowsQueue.begin() + (HasShowWindow(windowsQueue.front().windowID) ? 1 : 0);
    windowsQueue.insert(place, std::move(window));
    NoteTap();
}

bool ToShowWindow(WindowID window, std::any data)
{
    // One that is shown already is ended first, so that it opens again with the new data; the
    // manager would refuse it otherwise.
    CloseWindow(window);
    auto* manager = UICenterMasterManager::Instance();
    if (!manager || !manager->ShowWindow(window, std::move(data)))
        return false;
    // The window may have closed itself while it was being shown, and then it isn't announced.
    if (HasShowWindow(window))
        MessageManager::Instance().SendMessage(MessageName::OnWindowShow, window);
    return true;
}

} // namespace

void ShowWindow(WindowID window, std::any data)
{
    if (WindowPrefabDefine::IsQueued(window))
        Queue({window, std::move(data)});
    else
        ToShowWindow(window, std::move(data));
}

void CloseWindow(WindowID window)
{
    // A window that is only hidden, or still waiting in the queue, is left as it is.
    if (!HasShowWindow(window))
        return;
    // Taken out before the manager and the listeners act, so that what they ask for meets a queue
    // without it.
    if (!windowsQueue.empty() && windowsQueue.front().windowID == window)
    {
        windowsQueue.pop_front();
        if (!windowsQueue.empty() && windowsQueue.front().windowID == window)
            NoteTap(); // who puts away one of several asks for the next
    }
    UICenterMasterManager::Instance()->CloseWindow(window);
    MessageManager::Instance().SendMessage(MessageName::OnWindowClose, window);
    if (checkGuide)
        checkGuide();
}

void GoBack()
{
    auto* manager = UICenterMasterManager::Instance();
    // IsCovered is also true without a manager, so the pointer isn't used when it is null.
    const auto* top = IsCovered() ? nullptr : manager->CurrentShownWindow();
    if (!top || top->ExecuteReturnLogic())
        return;
    // Tried in this order: what the window hid comes back by closing it; otherwise its PreWindowID
    // is shown once it is hidden, without navigation, so that this step back hides nothing itself;
    // last, its own close button is tapped. The id is copied because the window may not outlive
    // the call.
    if (const auto id = top->ID(); manager->HidesOthers(*top))
        CloseWindow(id);
    else if (const auto former = top->PreWindowID(); former != WindowID::Invalid)
        manager->HideWindow(id, [&] { manager->ShowWindow(former, {}, {.executeNavLogic = false}); });
    else
    {
        for (const auto* button : top->Host().AllInChildren<game::CloseWindow>())
        {
            if (engine::InputDriver::Instance().Tap(button->Host()))
                break;
        }
    }
}

void HideWindow(WindowID window)
{
    if (HasShowWindow(window))
        UICenterMasterManager::Instance()->HideWindow(window);
}

void CloseOthers(std::initializer_list<WindowID> left)
{
    // Works on a copy, since each close changes the list. Closing one window may end another,
    // whose reference is then null.
    for (const auto& window : std::vector(Shown()))
    {
        if (window && !IsPartOfMain(window) && std::ranges::find(left, window->ID()) == left.end())
            CloseWindow(window->ID());
    }
}

void CloseAllWindows()
{
    // Cleared before the queue, because windows that end here may still ask for others. No
    // OnWindowClose is sent from here, and checkGuide isn't called.
    if (auto* manager = UICenterMasterManager::Instance())
        manager->ClearAllWindow();
    windowsQueue.clear(); // also what the end of a window has asked for
    isAskedFor = false;
}

void CheckQueueWindow()
{
    // Taken before any return, so that a tap counts for this check alone and doesn't open up a
    // window that comes much later.
    const bool wasAskedFor = std::exchange(isAskedFor, false);
    if (IsCovered() || windowsQueue.empty() || HasShowWindow(windowsQueue.front().windowID))
        return;
    // Passes over news whose time hasn't come: with news A before an ordinary B, B may go first,
    // and A keeps waiting.
    const auto first = std::ranges::find_if(windowsQueue, IsTimeFor, &WindowData::windowID);
    if (first == windowsQueue.end() || UICenterMasterManager::Instance()->IsPlaying())
        return;
    // Moves the chosen one to the front and keeps the order of the rest: A, B, C with C chosen
    // becomes C, A, B.
    std::rotate(windowsQueue.begin(), first, first + 1);
    // A copy, as showing it may close it again and so remove the entry.
    const auto next = windowsQueue.front();
    if (!ToShowWindow(next.windowID, next.data))
    {
        // Dropped, or it would be tried again at each check and hold up those behind it.
        engine::LogError("{} was to be shown and is left out", engine::NameOf(next.windowID));
        windowsQueue.pop_front();
    }
    else if (const auto* window = UICenterMasterManager::Instance()->GetShownWindow(next.windowID);
             window && wasAskedFor)
        window->Listen();
}

bool IsWaiting(WindowID window)
{
    return std::ranges::find(windowsQueue, window, &WindowData::windowID) != windowsQueue.end();
}

bool HasShowWindow(WindowID window)
{
    return std::ranges::any_of(Shown(), [window](const auto& shown) { return shown->ID() == window; });
}

bool HasPopUpWindow()
{
    return std::ranges::any_of(Shown(), IsPopUp);
}

bool IsCovered()
{
    const auto* manager = UICenterMasterManager::Instance();
    return !manager || manager->IsCovered();
}

bool OnlyMainIsOpen(WindowID page)
{
    const auto isLeft = [page](const auto& window) { return IsPartOfMain(window) || window->ID() == page; };
    // Waiting news doesn't count against it, or news could never pass IsTimeFor, which asks this
    // while the news is still in the queue. Anything else that waits does.
    return !IsCovered() && std::ranges::all_of(windowsQueue, WindowPrefabDefine::IsNews, &WindowData::windowID) &&
           std::ranges::any_of(Shown(), IsMain) && std::ranges::all_of(Shown(), isLeft);
}

bool OnlyPopUpWindowID(WindowID window)
{
    // Other windows may be shown too, as long as they aren't pop-ups.
    return HasShowWindow(window) && std::ranges::none_of(Shown(), [window](const auto& shown)
                                                         { return shown->ID() != window && IsPopUp(shown); });
}

bool OnlyShown(std::initializer_list<WindowID> windows)
{
    // The first test is needed because all_of is true for an empty list.
    return !Shown().empty() &&
           std::ranges::all_of(Shown(), [windows](const auto& shown)
                               { return std::ranges::find(windows, shown->ID()) != windows.end(); });
}

engine::Node* GetWindowObject(WindowID window)
{
    const auto* manager = UICenterMasterManager::Instance();
    // Also finds hidden windows, unlike HasShowWindow.
    const auto* found = manager ? manager->GetGameWindow(window) : nullptr;
    return found ? &found->Host() : nullptr;
}

std::vector<WindowID> CurrentShownWindowList()
{
    std::vector<WindowID> list;
    for (const auto& window : Shown())
        list.push_back(window->ID());
    return list;
}

} // namespace game::WindowControlUtil
