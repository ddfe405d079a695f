#include "engine/widgets/ScrollView.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/widgets/Bounds.h"

namespace engine
{

namespace
{

COMPONENT(ScrollView)

constexpr float friction = 2;    // part of the speed that is lost in a second, at the start of it
constexpr float springRate = 12; // a second; the spring comes to rest without swinging
constexpr float stillSpeed = 20; // units a second
constexpr float notchWay = 350;  // of the mouse wheel
constexpr float rollRate = 16;   // a second; nine tenths of a notch come within 0.15 seconds
constexpr float stillDistance = 0.5f;
constexpr float resistance = 0.55f;  // share of the finger's first units that the content follows beyond its end
constexpr float speedMemory = 0.03f; // seconds of the finger's way that count for the momentum

} // namespace

void ScrollView::Bind(Fields& fields)
{
    fields.Optional("padding", padding).Optional("content", content).Optional("loose", loose);
}

void ScrollView::OnCreate()
{
    panel = Host().Get<engine::Panel>();
    if (!panel)
        throw std::logic_error("a ScrollView needs a Panel on its node");
    panel->SetClips(true);
    panel->SetGround(*this);
}

void ScrollView::MoveRelative(const Vec3& offset)
{
    gliding = false;
    speed = rolling = 0;
    Host().SetPosition(Host().Position() + offset);
    panel->SetClipOffset(panel->ClipOffset() - Vec2{offset});
}

void ScrollView::ResetPosition()
{
    MoveRelative({panel->ClipOffset(), 0});
}

void ScrollView::Push(float notches)
{
    range = Measure();
    const float way = notchWay * notches;
    const float left = rolling * way > 0 ? rolling : 0;
    rolling = std::clamp(Place() + left + way, range.least, range.most) - Place();
    gliding = false;
    speed = 0;
    dragStarts.Tell(*this);
}

void ScrollView::Shift(float distance)
{
    Host().SetPosition(Host().Position() - Vec3{0, distance, 0});
    panel->SetClipOffset(panel->ClipOffset() + Vec2{0, distance});
    moves.Tell(*this);
}

ScrollView::Range ScrollView::Measure() const
{
    const auto room = [this]() -> std::optional<Rect>
    {
        if (!content)
            return ContentOf(Host());
        return (Host().WorldMatrix().Inverse() * content->Host().WorldMatrix()).Bounds(content->Area());
    }();
    if (!room)
        return {};
    const auto window = panel->Window();
    const float least = room->bottom - window.bottom, most = room->top - window.top;
    return {std::min(0.0f, Place() + least - padding), std::max(0.0f, Place() + most + padding)};
}

float ScrollView::Beyond() const
{
    return Place() - std::clamp(Place(), range.least, range.most);
}

bool ScrollView::TakesDrag(Vec2 way) const
{
    return std::abs(way.y) >= std::abs(way.x);
}

// A click means what it sees, so it only ends the wheel's movement.
bool ScrollView::Stop()
{
    rolling = 0;
    return gliding && (std::abs(speed) > stillSpeed * 5 || std::abs(Beyond()) > stillDistance * 20);
}

void ScrollView::OnDragDropStart()
{
    gliding = false;
    speed = pulled = remembered = 0;
    range = Measure();
    dragStarts.Tell(*this);
}

// How far the content gives way to a finger that has pulled it so far beyond its end. It never gets a whole window
// away.
float ScrollView::Stretched(float pull) const
{
    return loose ? resistance * pull * Length() / (Length() + resistance * std::abs(pull)) : 0;
}

float ScrollView::PullOf(float stretched) const
{
    const float left = std::max(Length() - std::abs(stretched), stillDistance);
    return stretched * Length() / (resistance * left);
}

// The way back is that of the way out, so that the content meets the finger again where it left it.
void ScrollView::OnDragDropMove(Vec2 step)
{
    if (range.least == range.most)
        return;
    const float place = Place() - Beyond() + PullOf(Beyond()) - step.y;
    const float end = std::clamp(place, range.least, range.most);
    const float distance = end + Stretched(place - end) - Place();
    pulled += distance;
    Shift(distance);
}

void ScrollView::OnDragDropRelease(Node*)
{
    if (remembered > 0)
        speed = loose ? speed / remembered : 0;
    gliding = true;
}

void ScrollView::OnDisable()
{
    DragArea::OnDisable();
    speed = rolling = pulled = 0;
}

void ScrollView::OnAnimate()
{
    const float seconds = World::Instance().Time().Delta();
    if (seconds <= 0)
        return;
    const float latest = std::exchange(pulled, 0.0f) / seconds;
    if (gliding && loose && seconds > speedMemory && std::abs(latest) > std::abs(speed))
        speed = latest; // most of a flick may lie in a single frame of a slow machine
    if (IsDragged())
    {
        const float share = 1 - std::exp(-seconds / speedMemory);
        speed += (latest - speed) * share;
        remembered += (1 - remembered) * share;
    }
    else if (rolling != 0)
        Roll(seconds);
    else if (gliding && Beyond() != 0)
        Spring(seconds);
    else if (gliding)
        Glide(seconds);
}

// On a screen of another size there is no room beyond the ends either.
void ScrollView::OnLateUpdate()
{
    const float former = std::exchange(length, Length());
    if (former == 0 || former == length)
        return;
    range = Measure();
    MoveRelative({0, Beyond(), 0});
}

// All three set their state before they move the view: a handler may move it elsewhere, which ends the movement.
void ScrollView::Roll(float seconds)
{
    const float left = rolling * std::exp(-rollRate * seconds);
    const float distance = std::abs(left) < stillDistance ? rolling : rolling - left;
    rolling -= distance;
    Shift(distance);
}

void ScrollView::Spring(float seconds)
{
    const float from = Beyond();
    const float decay = std::exp(-springRate * seconds);
    const float pull = speed + springRate * from;
    float to = (from + pull * seconds) * decay;
    speed = (speed - springRate * pull * seconds) * decay;
    if (std::abs(to) < stillDistance && std::abs(speed) < stillSpeed)
    {
        to = 0;
        gliding = false;
    }
    Shift(to - from);
}

void ScrollView::Glide(float seconds)
{
    const float left = std::exp(-friction * seconds);
    const float distance = speed * (1 - left) / friction;
    speed *= left;
    gliding = std::abs(speed) > stillSpeed;
    Shift(distance);
}

} // namespace engine
