// Keeps taps away from what they can't have been meant for: from what the player can't have seen yet.
//
// Who taps or holds, taps on for a moment; with two thumbs in turn, at both places. So after a tap:
// - What is new there, such as a window that has opened, is out of reach for a third of a second.
// - What costs and is new there, or where his other thumb was busy, is out of reach until he has paused for 0.7
//   seconds, or for a second and a half if he doesn't.
// - What costs close by is so for 0.3 seconds, as nobody answers sooner. After a habit it is so for as long as what is
//   new, as he may miss. Several taps at one place are a habit, and so is one that any place would have taken, such as
//   on the cards of a box, or one that pays: what that leads to isn't bought in the same go.
// - Where the second would do harm, two quick taps on one button count as one. See Button::Slip.
//
// What comes by itself is out of reach for half a second. Whoever touches anything in the first 0.3 seconds, or goes on
// where he has just been busy, hasn't seen it: he has to pause for half a second first. After a second and a half he
// means it.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/draw/DrawList.h"

namespace engine
{

class SlipGuard
{
public:
    // The finger goes down, in pixels of the window.
    void Touch(Vec2 pixel);
    // Whether it may press the node that it touches, if there is one. The scene is all that it could have reached.
    bool Press(Node* node, DrawList&& scene);
    // Such a press has ended, and not as a drag. To hold a node is as good as many taps on it.
    void Lift(Vec2 pixel, bool wasHeld);
    // Whatever comes next is meant.
    void Forget() { last.reset(); }

    // Whether a tap on the node that is touched there would now be lost.
    bool ComesTooSoon(Vec2 pixel, const Node* touched);
    // Whether the tap that has just ended on the node is the second of two that count as one.
    bool IsOneTooMany(const Node& tapped) const;
    // For what comes by itself now: whether the player has seen it, to be asked in each frame.
    std::function<bool()> WhetherSeen() const;

private:
    struct Place
    {
        double time;
        Vec2 pixel;
        Ref<Node> button{}; // that was tapped or held there
    };

    // A press that may become a tap, or has been one.
    struct Tap
    {
        Ref<Node> node;
        Vec2 pixel;
        std::optional<Vec2> other; // of who taps with two thumbs in turn: where the other one is
        DrawList scene;
        bool isHabit = false;
        double end = 0;
        double wentOn = 0; // the latest tap there, also one that was lost, as something else had come
    };

    bool TapsOn() const;     // the last tap was a moment ago
    bool FollowsTap() const; // or so shortly that the two may be one double tap
    // Of who touches this node now.
    bool IsHabit(const Node& node);
    std::optional<Vec2> OtherThumb(Vec2 pixel, const Node* node) const;

    float WayFromTap(Vec2 pixel) const;          // in units, from the last one
    bool WasThere(Vec2 pixel, const Node* node); // at the last tap
    bool WasBusyAt(Vec2 pixel); // just before the last tap, with the other thumb and what was still there at that tap

    Vec2 start{0, 0};          // of the latest touch
    std::vector<Place> places; // of the touches of the last three seconds
    std::optional<Tap> present, last;
    bool isSecond = false; // of two quick ones on one node
};

} // namespace engine
