#include "engine/widgets/InputDriver.h"

#include <algorithm>
#include <utility>

#include <glm/geometric.hpp>

#include "engine/core/World.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/PressArea.h"
#include "engine/widgets/ScrollView.h"

namespace engine
{

namespace
{

// Design units.
constexpr float slop = 20;      // that a resting finger may move
constexpr float samePlace = 60; // between two taps that are meant for one
constexpr float missed = 160;   // by one of several taps, at most: what it has opened lies under the next one

constexpr float tapsOnTime = 0.7f;   // until who taps on and on has seen that something has changed, and stops
constexpr float longestHabit = 1.5f; // of him who doesn't; then he means it

// The taps of a double tap follow each other within 0.3 seconds, and are heard up to a frame later.
float DoubleTapTime()
{
    return 0.29f + std::max(World::Instance().Time().Delta(), 0.05f);
}

Vec2 WorldPoint(Vec2 pixel)
{
    return Vec2{Screen::Current().PixelsToWorld(pixel)};
}

Node& TopOf(Node& node)
{
    auto* top = &node;
    while (top->Parent() != &World::Instance().Root())
        top = top->Parent();
    return *top;
}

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

float UnitsBetween(Vec2 pixel, Vec2 other)
{
    return glm::distance(pixel, other) / Screen::Current().PixelsPerUnit();
}

// The player isn't busy there any more.
bool IsOver(double time)
{
    const float age = Since(time); // below zero when the world has begun anew
    return age < 0 || age > 3;
}

Button::Slip WhatSlipDoes(const Node* touched)
{
    const auto* button = touched ? touched->Get<Button>() : nullptr;
    return button ? button->WhatSlipDoes() : Button::Slip::Harmless;
}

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
    static auto* driver = new InputDriver;
    return *driver;
}

Node* InputDriver::Touched(Vec2 pixel, const Node* carried)
{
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
    return found && !IsClosed(*found) ? found : nullptr;
}

bool InputDriver::TapsOn() const
{
    return lastTap && lastTap->top && Since(lastTap->wentOn) <= tapsOnTime && Since(lastTap->end) <= longestHabit;
}

bool InputDriver::FollowsTap() const
{
    return TapsOn() && Since(lastTap->end) <= DoubleTapTime();
}

std::optional<Vec2> InputDriver::OtherPlace(Vec2 pixel, const Node* node) const
{
    if (!TapsOn())
        return {};
    if (UnitsBetween(pixel, lastTap->pixel) <= samePlace)
        return lastTap->other;
    const bool goesOn = node == lastTap->node.Get() && node->Get<Button>();
    const bool isBack = lastTap->other && UnitsBetween(pixel, *lastTap->other) <= samePlace;
    return goesOn || isBack ? std::optional(lastTap->pixel) : std::nullopt;
}

float InputDriver::WayFromTap(Vec2 pixel) const
{
    const float way = UnitsBetween(pixel, lastTap->pixel);
    return lastTap->other ? std::min(way, UnitsBetween(pixel, *lastTap->other)) : way;
}

bool InputDriver::WasThere(Vec2 pixel, const Node* node)
{
    const Node* top = nullptr;
    lastTap->scene.VisitTouched(pixel,
                                [&](const Component* target)
                                {
                                    top = target ? &target->Host() : nullptr;
                                    return true;
                                });
    return top == node;
}

bool InputDriver::WasBusyAt(Vec2 pixel)
{
    const auto isOthers = [&](const Start& touch)
    {
        const auto* node = touch.node.Get();
        const double before = lastTap->end - touch.time;
        return node && node != lastTap->node.Get() && before >= 0 && before <= longestHabit &&
               UnitsBetween(pixel, touch.pixel) <= missed && WasThere(touch.pixel, node);
    };
    // A single tap may belong to the way to the price.
    return WayFromTap(pixel) > missed && std::ranges::count_if(starts, isOthers) > 1;
}

bool InputDriver::ComesTooSoon(Vec2 pixel, const Node* touched)
{
    if (!TapsOn() || touched == lastTap->node.Get())
        return false;
    const float way = WayFromTap(pixel);
    if (WhatSlipDoes(touched) == Button::Slip::Pays)
        return way <= missed || (WasBusyAt(pixel) && !WasThere(pixel, touched));
    return way <= samePlace && FollowsTap() && !WasThere(pixel, touched);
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
    if (finger)
        return;
    finger = which;
    start = now = pixel;
    std::erase_if(starts, [](const Start& touch) { return IsOver(touch.time); });
    starts.push_back({Now(), pixel});
    auto* node = Touched(pixel);
    if (focus && &focus->Host() != node)
        focus = nullptr;
    for (auto* above = node; above; above = above->Parent())
    {
        auto* area = above->Get<DragArea>();
        if (area && area->IsActive() && area->Stop())
            return StartDrag(*area, pixel);
    }
    pressed = node;
    canTap = node && !ComesTooSoon(pixel, node);
    isSecond = !isSecond && FollowsTap() && node == lastTap->node.Get();
    if (!canTap)
    {
        if (TapsOn() && (WayFromTap(pixel) <= samePlace || WasBusyAt(pixel)) && !WasThere(pixel, node))
            lastTap->wentOn = Now();
        return;
    }
    present = {node, TopOf(*node), pixel, OtherPlace(pixel, node), std::move(touchable)};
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
    return UnitsBetween(start, now) >= units;
}

bool InputDriver::TurnsIntoDrag()
{
    auto* node = pressed.Get();
    if (!node || !HasMoved(slop))
        return false;
    const auto* held = node->Get<PressArea>();
    if (held && held->TapSkipped())
        return false;
    const Vec2 way{now.x - start.x, start.y - now.y};
    for (auto* above = node; above; above = above->Parent())
    {
        auto* area = above->Get<DragArea>();
        if (!area || !area->IsActive() || !area->TakesDrag(way))
            continue;
        Release();
        StartDrag(*area, area->Carries() ? start : now);
        return true;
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
    if (!area.IsActive())
        area.CancelDrag();
    if (area.IsDragged())
        area.MoveDrag(WorldPoint(now));
    if (area.Carries())
        Hover(area.IsDragged() ? Below(area) : nullptr);
}

Node* InputDriver::Below(const DragArea& area)
{
    return Touched(Screen::Current().WorldToPixels().Point(area.DropPoint()), &area.Host());
}

void InputDriver::Hover(Node* surface)
{
    if (hovered == surface)
        return;
    if (auto* left = std::exchange(hovered, Ref<Node>(surface)).Get())
        Tell(*left, "drag out", [](TouchListener& listener) { listener.OnDragOver(false); });
    if (surface)
        Tell(*surface, "drag over", [](TouchListener& listener) { listener.OnDragOver(true); });
}

void InputDriver::EndPress()
{
    auto* node = pressed.Get();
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
    Move(pixel, which);
    finger.reset();
    Hover(nullptr);
    if (auto* area = std::exchange(dragged, {}).Get())
        return area->EndDrag(area->Carries() ? Below(*area) : nullptr);

    const auto node = pressed;
    const auto* held = node ? node->Get<PressArea>() : nullptr;
    const bool isTap = canTap && !(held && held->TapSkipped()) && node && Touched(pixel) == node.Get();
    if (canTap) // also when the press has removed the node
    {
        if (node && node->Get<Button>())
            starts.back().node = node;
        if (held && held->TapSkipped()) // as good as many taps
            starts.insert(starts.end(), 2, {Now(), pixel, node});
        lastTap = std::exchange(present, {});
        lastTap->end = lastTap->wentOn = Now();
    }
    Release();
    if (!isTap || !IsReachable(*node))
        return;
    tapPoint = {WorldPoint(pixel), 0};
    tapped = node;
    if (IsSecondTap() && WhatSlipDoes(node.Get()) != Button::Slip::Harmless)
        return;
    Tell(*node, "tap", [](TouchListener& listener) { listener.OnTap(); });
}

void InputDriver::Wheel(Vec2 pixel, float notches)
{
    // What is held stays under the finger; and a touchpad also tells what goes sideways.
    if (finger || notches == 0)
        return;
    lastTap.reset(); // what the wheel brings under the mouse is meant
    for (const auto* above = Touched(pixel); above; above = above->Parent())
    {
        if (auto* view = above->Get<ScrollView>(); view && view->IsActive())
            return view->Push(notches);
    }
}

void InputDriver::Cancel()
{
    finger.reset();
    busyFrame.reset();
    lastTap.reset();
    Release();
    Hover(nullptr);
    if (auto* area = std::exchange(dragged, {}).Get())
        area->CancelDrag();
}

void InputDriver::Press(Key key)
{
    BeginTouch();
    if (key == Key::Back && onBack)
        return onBack();
    if (focus)
        focus->Press(key);
}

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
        lastTap.reset(); // a key means what it does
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

std::vector<Vec2> InputDriver::BusyPlaces() const
{
    std::vector<Vec2> places{start};
    for (const auto& touch : starts)
    {
        if (!IsOver(touch.time))
            places.push_back(touch.pixel);
    }
    return places;
}

bool InputDriver::IsNear(const std::vector<Vec2>& places) const
{
    return std::ranges::any_of(places, [this](Vec2 place) { return UnitsBetween(start, place) <= samePlace; });
}

bool InputDriver::IsBusy() const
{
    return finger || (busyFrame && World::Instance().Time().Frame() - *busyFrame <= 1);
}

} // namespace engine
