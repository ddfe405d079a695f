// Opens, closes and finds windows by their ids. This is the only way from the rules of the game to its screens.
//
//     WindowControlUtil::ShowWindow(WindowID::ShopView, ShopViewData{ShopViewItemType::Diamond});
//
// The window keeps the record as long as it lives (see WindowBase::DataAs).
//
// Opening a window that is shown closes it first. Each opening and closing is announced by OnWindowShow and
// OnWindowClose, with the id.
#pragma once

#include <any>
#include <functional>
#include <initializer_list>
#include <vector>

#include "engine/core/Node.h"

namespace game
{
enum class WindowID : int;
}

namespace game::WindowControlUtil
{

// Windows that bring rewards or news are not shown at once but by CheckQueueWindow, one after the other.
void ShowWindow(WindowID window, std::any data = {});

// For good: it takes no more taps, and goes when its animation is over.
void CloseWindow(WindowID window);

// What the key does that goes back: a step back in the topmost window, or from it to the one that it hid; else what a
// tap on its cross or beside it would do. Nothing where neither is possible.
void GoBack();

// The window keeps its state and can be shown again.
void HideWindow(WindowID window);

// Closes all that lies over the main screen, except for these; toasts and tutorials stay as well.
void CloseOthers(std::initializer_list<WindowID> left);

// Also forgets those that wait.
void CloseAllWindows();

// Shows the next waiting window when there is none before it, no splash over it, and nothing that plays; once a frame.
// Those that only bring news come between everything else: see WindowPrefabDefine.
void CheckQueueWindow();
bool IsWaiting(WindowID window); // or shown, after it has waited

bool HasShowWindow(WindowID window);
bool HasPopUpWindow();
bool IsCovered();                                        // by a splash, or there are no windows yet
bool OnlyMainIsOpen(WindowID page = {});                 // or only this page over it, and nothing waits but news;
                                                         // toasts and tutorials don't count
bool OnlyPopUpWindowID(WindowID window);                 // it is shown, and no other pop-up is
bool OnlyShown(std::initializer_list<WindowID> windows); // one of them at least, and none of any kind besides
engine::Node* GetWindowObject(WindowID window);          // also a hidden one; null when there is none
std::vector<WindowID> CurrentShownWindowList();          // in the order in which they were shown; not for each frame

// Looks for tutorials that can begin, after each closed window. The tutorials set it when they start.
extern std::function<void()> checkGuide;

} // namespace game::WindowControlUtil
