// Turns what the finger and the keys do into taps, presses, drags, scrolls and text. The program's window feeds it, and
// so do programs and tests that play without a picture: all work on what the scene holds at that moment.
//
// The topmost Collider takes a touch. A finger that moves on becomes a drag of the nearest drag item or scroll view, at
// or above the touched node, that moves in this direction; one that is lifted from the node is a tap. A second finger
// is ignored.
//
// A tap means what the player has seen. What he can't have seen yet doesn't get it:
// - Who taps or holds, taps on for a moment; with two thumbs in turn, at both places. What comes there, such as a
//   window that has opened, is out of reach for a third of a second. What costs is so until he has paused for 0.7
//   seconds, or for a second and a half if he doesn't; also close by, as he may have missed what he taps on, and where
//   his other thumb was busy when the window opened. Where it would do harm, two quick taps on one button count as one.
//   See Button::Slip.
// - What comes by itself is out of reach for half a second. Whoever touches anything in the first half of that, or goes
//   on where he has just been busy, is still busy with something else: he has to pause for half a second first. After a
//   second and a half he means it. See TouchLock.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/draw/DrawList.h"
#include "engine/widgets/DragArea.h"
#include "engine/widgets/Input.h"

namespace engine
{

class InputDriver
{
public:
    static InputDriver& Instance();

    // Pixels of the window, y down.
    void Down(Vec2 pixel, int which = 0);
    void Move(Vec2 pixel, int which = 0);
    void Up(Vec2 pixel, int which = 0);
    void Wheel(Vec2 pixel, float notches); // upwards; moves the scroll view under the mouse
    void Cancel();                         // the window lost the finger: nothing was tapped, nothing dropped

    void Press(Key key);
    std::function<void()> onBack{}; // the key that goes back
    void Write(std::string_view typed);

    // As a finger that taps the node in its middle or, where something lies over that, near a corner of the screen.
    // False, and nothing has happened, when no tap can reach it.
    bool Tap(const Node& node);

    // The field that the player writes in; while there is one, a keyboard is wanted.
    Input* Focus() const { return focus.Get(); }
    void SetFocus(Input* input) { focus = input; }

    // A key or finger went down in this frame, or a finger is still down.
    bool IsBusy() const;
    // Where the player is busy: where the finger went down last, and all places of the last three seconds, in pixels.
    // And whether it last went down close to one of such places.
    std::vector<Vec2> BusyPlaces() const;
    bool IsNear(const std::vector<Vec2>& places) const;
    // The player acts at this very moment: a tap, a press or a drag has called the code that asks.
    bool IsTelling() const { return telling; }
    // Where the player last tapped, in the world.
    const Vec3& TapPoint() const { return tapPoint; }
    // How often a key or a finger went down, and the node that the last of them has tapped: null as long as it is down,
    // and when it was no tap.
    int Touches() const { return touches; }
    const Node* Tapped() const { return tapped.Get(); }

    // The node that a finger would touch; null when there is none, or when it is closed to touches. A node that is
    // being carried is looked through.
    Node* Touched(Vec2 pixel, const Node* carried = nullptr);
    // Whether a tap on the node that is touched there would now be one too many and lost.
    bool ComesTooSoon(Vec2 pixel, const Node* touched);

private:
    // A touch that may become a tap, or has been one.
    struct Touch
    {
        Ref<Node> node;
        Ref<Node> top; // the node above it that has none above; once it is gone, this is another scene
        Vec2 pixel;
        std::optional<Vec2> other; // of who taps with two thumbs in turn: where the other one is
        DrawList scene;            // all that it could have reached
        double end = 0;
        double wentOn = 0; // the latest tap there, also one that was lost, as something else had come
    };

    struct Start
    {
        double time;
        Vec2 pixel;
        Ref<Node> node{}; // the button that it has tapped or held
    };

    bool TapsOn() const;     // the last tap was a moment ago
    bool FollowsTap() const; // or so shortly that the two may be one double tap
    bool IsSecondTap() const { return isSecond; }
    std::optional<Vec2> OtherPlace(Vec2 pixel, const Node* node) const; // of who touches this now
    float WayFromTap(Vec2 pixel) const;                                 // in units, from the last one
    bool WasThere(Vec2 pixel, const Node* node);
    bool WasBusyAt(Vec2 pixel); // just before the last tap, with the other thumb and what was still there at that tap
    void StartDrag(DragArea& area, Vec2 from);
    void FollowDrag();
    bool HasMoved(float units) const;
    bool TurnsIntoDrag();
    void Hover(Node* surface);
    Node* Below(const DragArea& area);
    void EndPress();
    void Release();
    void BeginTouch();

    DrawList touchable;
    std::optional<int> finger;
    Vec2 start{0, 0}, now{0, 0};
    std::vector<Start> starts; // the latest
    bool canTap = false;       // the pressed node, which shows it
    Ref<Node> pressed, hovered;
    Ref<DragArea> dragged;
    Ref<Input> focus;
    Vec3 tapPoint{0, 0, 0};
    Ref<Node> tapped;
    std::optional<Touch> present, lastTap;
    bool isSecond = false; // of two quick ones on one node
    int touches = 0;
    std::optional<std::uint64_t> busyFrame;
    bool telling = false;
};

} // namespace engine
