// Turns what the finger and the keys do into taps, presses, drags, scrolls and text. The program's window feeds it, and
// so do programs and tests that play without a picture: all work on what the scene holds at that moment.
//
// The topmost Collider takes a touch. A finger that moves on becomes a drag of the nearest drag item or scroll view, at
// or above the touched node, that moves in this direction; one that is lifted from the node is a tap, unless it has
// swept across a list. A second finger is ignored. A tap that the player can't have meant is lost: see SlipGuard.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string_view>

#include "engine/draw/DrawList.h"
#include "engine/widgets/DragArea.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/SlipGuard.h"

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
    // Which taps the player can't have meant.
    SlipGuard& Slips() { return slips; }

private:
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
    bool canTap = false; // the pressed node, which shows it
    Ref<Node> pressed, hovered;
    Ref<DragArea> dragged;
    Ref<Input> focus;
    Vec3 tapPoint{0, 0, 0};
    Ref<Node> tapped;
    SlipGuard slips;
    int touches = 0;
    std::optional<std::uint64_t> busyFrame;
    bool telling = false;
};

} // namespace engine
