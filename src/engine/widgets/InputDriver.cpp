/*
 * Follows one finger from Down over Move to Up and decides whether it means a tap or a drag. Down
 * finds the node and presses it; Move may hand the finger over to a drag area at the node or above
 * it, which ends the press. Up ends the drag, or tells the node of a tap if the press still
 * stands. Cancel drops all of this without a tap or a drop. Keys and text go to the focused input,
 * which a touch elsewhere takes the focus from.
 */
#include "engine/widgets/InputDriver.h"

#include <utility>

#include <glm/geometric.hpp>

#include "engine/core/World.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/PressArea.h"
#include "engine/widgets/ScrollView.h"

namespace engine
{

namespace
{

// Design units.
constexpr float slop = 20;         // that a resting finger may move
constexpr float longestSlide = 60; // of a tap on a list

Vec2 WorldPoint(Vec2 pixel)
{
    return Vec2{Screen::Current().PixelsToWorld(pixel)};
}

// A closed lock anywhere above the node closes it too.
bool IsClosed(const Node& node)
{
    for (const auto* above = &node; above; above = above->Parent())
    {
        const auto* lock = above->Get<TouchLock>();
        if (lock && lock->IsClosed())
            return true;
    }
    return false;
}

bool IsReachable(const Node& node)
{
    return node.ActiveInHierarchy() && !node.IsDestroyed() && !IsClosed(node);
}

// The carried node and all below it are passed over, or it would hide the surface it is held
// above. A target that is a collider can also refuse points that lie in its holes.
bool Takes(const Component& target, const Vec3& point, const Node* carried)
{
    const auto& node = target.Host();
    const auto* collider = dynamic_cast<const Collider*>(&target);
    return !(carried && node.IsPartOf(*carried)) && (!collider || collider->Covers(Vec2{node.ToLocal(point)}));
}

// Marks the time in which listeners hear of the player.
class Telling
{
public:
    // The former value comes back at the end, so a nested call, such as Move within Up, does not
    // end the marking too early.
    explicit Telling(bool& mark) : mark(mark), former(std::exchange(mark, true)) {}
    ~Telling() { mark = former; }
    Telling(const Telling&) = delete;
    Telling& operator=(const Telling&) = delete;

private:
    bool& mark;
    const bool former;
};

// A listener may add components, and destroy the node.
template <class F> void Tell(Node& node, const char* what, const F& tell)
{
    for (std::size_t i = 0; i < node.Components().size(); ++i)
    {
        auto& component = *node.Components()[i];
        auto* listener = dynamic_cast<TouchListener*>(&component);
        if (listener && component.Enabled() && !component.IsDestroyed())
            Contain(component, what, [&] { tell(*listener); });
    }
}

void TellPress(Node& node, bool down)
{
    Tell(node, "press", [down](TouchListener& listener) { listener.OnPress(down); });
}

} // namespace

InputDriver& InputDriver::Instance()
{
    // Never deleted, so it can still be used while other static objects are being destroyed.
    static auto* driver = new InputDriver;
    return *driver;
}

Node* InputDriver::Touched(Vec2 pixel, const Node* carried)
{
    // Collected anew for each question, as nodes may have moved or gone since the last one.
    touchable.Collect(World::Instance().Root(), Screen::Current(), true);
    const Vec3 point{WorldPoint(pixel), 0};
    Node* found = nullptr;
    touchable.VisitTouched(pixel,
                           [&](const Component* target)
                           {
                               if (target && Takes(*target, point, carried))
                                   found = &target->Host();
                               return found != nullptr;
                           });
    // A closed node still blocks what lies below it: the answer is then none, not the next node.
    return found && !IsClosed(*found) ? found : nullptr;
}

void InputDriver::BeginTouch()
{
    busyFrame = World::Instance().Time().Frame();
    ++touches;
    tapped = nullptr;
}

void InputDriver::Down(Vec2 pixel, int which)
{
    const Telling mark(telling);
    if (finger == which)
        Cancel(); // its end was lost
    BeginTouch();
    // A second finger counts as a touch, but has no further effect while the first is down.
    if (finger)
        return;
    finger = which;
    start = now = pixel;
    slips.Touch(pixel);
    auto* node = Touched(pixel);
    if (focus && &focus->Host() != node)
        focus = nullptr;
    for (auto* above = node; above; above = above->Parent())
    {
        auto* area = above->Get<DragArea>();
        // An area that stops takes the finger at once, so no node is pressed and no tap can
        // follow.
        if (area && area->IsActive() && area->Stop())
            return StartDrag(*area, pixel);
    }
    pressed = node;
    canTap = slips.Press(node, std::move(touchable));
    if (canTap)
        TellPress(*node, true);
}

void InputDriver::Move(Vec2 pixel, int which)
{
    const Telling mark(telling);
    if (finger != which)
        return;
    now = pixel;
    if (dragged || TurnsIntoDrag())
        FollowDrag();
    else if (canTap && HasMoved(slop) && Touched(pixel) != pressed.Get())
        EndPress();
}

bool InputDriver::HasMoved(float units) const
{
    // The distance is in pixels, the limit in units: at 2 pixels per unit, 20 units are 40 pixels.
    return glm::distance(start, now) / Screen::Current().PixelsPerUnit() >= units;
}

bool InputDriver::TurnsIntoDrag()
{
    auto* node = pressed.Get();
    if (!node || !HasMoved(slop))
        return false;
    const auto* held = node->Get<PressArea>();
    // A press that already counted as held is not turned into a drag.
    if (held && held->TapSkipped())
        return false;
    // Pixels count downwards, but areas expect y up: from (20, 150) to (30, 100) is the way (10,
    // 50).
    const Vec2 way{now.x - start.x, start.y - now.y};
    for (auto* above = node; above; above = above->Parent())
    {
        auto* area = above->Get<DragArea>();
        if (!area || !area->IsActive())
            continue;
        if (area->TakesDrag(way))
        {
            Release();
            // What is carried starts where the finger came down, so its first step makes up for
            // the way so far and it stays under the finger. Other areas start from here, without a
            // jump.
            StartDrag(*area, area->Carries() ? start : now);
            return true;
        }
        // The press ends but the node is kept, so an area can still take the drag later.
        if (HasMoved(longestSlide)) // a swipe to the side, which moves no list
            EndPress();
    }
    return false;
}

void InputDriver::StartDrag(DragArea& area, Vec2 from)
{
    dragged = area;
    area.StartDrag(WorldPoint(from));
}

void InputDriver::FollowDrag()
{
    auto& area = *dragged;
    // An area that was hidden or switched off loses its drag, yet remains noted until the finger
    // lifts, so that the same finger starts nothing else.
    if (!area.IsActive())
        area.CancelDrag();
    if (area.IsDragged())
        area.MoveDrag(WorldPoint(now));
    if (area.Carries())
        Hover(area.IsDragged() ? Below(area) : nullptr);
}

Node* InputDriver::Below(const DragArea& area)
{
    // The drop point may differ from the finger's place, since the area decides it.
    return Touched(Screen::Current().WorldToPixels().Point(area.DropPoint()), &area.Host());
}

void InputDriver::Hover(Node* surface)
{
    if (hovered == surface)
        return;
    // The new surface is noted before anyone is told, so a listener that leads back here finds the
    // change already made.
    if (auto* left = std::exchange(hovered, Ref<Node>(surface)).Get())
        Tell(*left, "drag out", [](TouchListener& listener) { listener.OnDragOver(false); });
    if (surface)
        Tell(*surface, "drag over", [](TouchListener& listener) { listener.OnDragOver(true); });
}

void InputDriver::EndPress()
{
    auto* node = pressed.Get();
    // The flag is cleared first, so that each press is told of its end once.
    if (std::exchange(canTap, false) && node)
        TellPress(*node, false);
}

void InputDriver::Release()
{
    EndPress();
    pressed = nullptr;
}

void InputDriver::Up(Vec2 pixel, int which)
{
    const Telling mark(telling);
    if (finger != which)
        return;
    // The last stretch counts as well: it may still turn the press into a drag or lead off the
    // node. It has to come before the finger is forgotten, as Move would ignore it otherwise.
    Move(pixel, which);
    finger.reset();
    // The surface hears that the drag has left before the area hears of the drop.
    Hover(nullptr);
    if (auto* area = std::exchange(dragged, {}).Get())
        return area->EndDrag(area->Carries() ? Below(*area) : nullptr);

    // A copy, because Release clears the member before the tap is told.
    const auto node = pressed;
    const auto* area = node ? node->Get<PressArea>() : nullptr;
    const bool wasHeld = area && area->TapSkipped();
    const bool isTap = canTap && !wasHeld && node && Touched(pixel) == node.Get();
    if (canTap) // also when the press has removed the node
        slips.Lift(pixel, wasHeld);
    Release();
    // Those who heard of the end of the press may have hidden, destroyed or locked the node.
    if (!isTap || !IsReachable(*node))
        return;
    tapPoint = {WorldPoint(pixel), 0};
    tapped = node;
    if (!slips.IsOneTooMany(*node))
        Tell(*node, "tap", [](TouchListener& listener) { listener.OnTap(); });
}

void InputDriver::Wheel(Vec2 pixel, float notches)
{
    // What is held stays under the finger; and a touchpad also tells what goes sideways.
    if (finger || notches == 0)
        return;
    // The innermost active list takes the wheel; those further up get nothing.
    for (const auto* above = Touched(pixel); above; above = above->Parent())
    {
        if (auto* view = above->Get<ScrollView>(); view && view->IsActive())
            return view->Push(notches);
    }
}

void InputDriver::Cancel()
{
    finger.reset();
    // A cancelled touch no longer counts as busy. Down calls this before BeginTouch, which sets
    // the frame again.
    busyFrame.reset();
    slips.Forget();
    Release();
    Hover(nullptr);
    if (auto* area = std::exchange(dragged, {}).Get())
        area->CancelDrag();
}

void InputDriver::Press(Key key)
{
    BeginTouch();
    // With a handler for going back, the focused input does not hear of that key.
    if (key == Key::Back && onBack)
        return onBack();
    if (focus)
        focus->Press(key);
}

// Plays a whole touch at a point where the node is really on top, so it takes the same path as a
// finger. It tries the node's middle, then the corners of the screen, which help when something
// covers the middle of a large node. False means that no point would do or a finger is down.
bool InputDriver::Tap(const Node& node)
{
    constexpr float inset = 4; // pixels
    const auto& screen = Screen::Current();
    const float right = static_cast<float>(screen.width) - inset, bottom = static_cast<float>(screen.height) - inset;
    for (const auto& pixel : {screen.WorldToPixels().Point(Vec2{MiddleOf(node)}), Vec2{inset, inset},
                              Vec2{right, inset}, Vec2{inset, bottom}, Vec2{right, bottom}})
    {
        if (finger || Touched(pixel) != &node)
            continue;
        slips.Forget(); // a key means what it does
        Down(pixel);
        Up(pixel);
        return true;
    }
    return false;
}

void InputDriver::Write(std::string_view typed)
{
    if (focus)
        focus->Write(typed);
}

bool InputDriver::IsBusy() const
{
    // A touch in frame 10 keeps it busy in frames 10 and 11, even if the finger is up again.
    return finger || (busyFrame && World::Instance().Time().Frame() - *busyFrame <= 1);
}

} // namespace engine
