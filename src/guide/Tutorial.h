// What a tutorial teaches, and what its steps wait for. The game describes its tutorials in this way; GuideBase leads
// the player through one.
#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "guide/GuideEventListener.h"

namespace game
{

enum class WindowID : int;

enum class GuideMove
{
    Stay,
    Next,   // to the step behind, or to the end
    Hide,   // the step is taken away and waits for something that comes by itself
    Finish, // whatever steps follow
};

struct GuideReaction
{
    GuideTrigger Trigger;
    std::string_view Step; // only at this one; empty: at any
    GuideMove Move;
    std::string_view Event{};       // for the statistics
    std::function<bool()> If{};     // otherwise the next one that fits
    std::function<void()> Before{}; // what the player gets for it
    std::function<void()> After{};
};

struct Tutorial
{
    GuideGroup Group;
    GuideTrigger Start;
    bool Resumes = true;        // after a restart it goes on where it stood
    bool IsWelcome = false;     // to a town: it comes before all others
    bool IsOfFirstHour = false; // such ones follow each other by themselves, in their order
    bool OverWindow = false;    // it introduces the window that has just opened; others wait until none is open
    WindowID Page{};            // on which it can begin as well, when nothing else is open
    std::string_view Event{};   // at each beginning, for the statistics
    std::function<bool()> CanEnter{};
    std::function<void()> Enter{}; // at each beginning; what the next step asks for is paid here
    std::vector<GuideReaction> Reactions{};

    // A step that asks for what is already there, or for what can't be done any more, is passed over.
    struct Need
    {
        std::string_view Step;
        std::function<bool()> IsMet;
    };
    std::vector<Need> Needs{};
    std::string_view DecisiveStep{}; // behind it the player knows what matters
    std::function<bool()> IsKnown{}; // the player has done it all without being told
};

} // namespace game
