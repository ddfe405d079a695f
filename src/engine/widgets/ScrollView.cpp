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
constexpr float pushSpeed = 700; // of one notch of the mouse wheel
constexpr float stillDistance = 0.5f;
constexpr float resistance = 0.55f;  // share of the finger's way that the content follows beyond its end
constexpr float speedMemory = 0.03f; // seconds of the finger's way that count for the momentum

} // namespace

void ScrollView::Bind(Fields& fields)
{
    fields.Optional("direction", direction).Optional("padding", padding).Optional("content", content);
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
    speed = 0;
    Host().SetPosition(Host().Position() + offset);
    panel->SetClipOffset(panel->ClipOffset() - Vec2{offset});
}

void ScrollView::ResetPosition()
{
    MoveRelative({panel->ClipOffset(), 0});
}

void ScrollView::Push(float notches)
{
    if (IsDragged())
        return;
    range = Measure();
    const float push = (direction == ScrollDirection::Vertical ? pushSpeed : -pushSpeed) * notches;
    speed = speed * push > 0 ? speed + push : push;
    gliding = true;
    dragStarts.Tell(*this);
}

void ScrollView::Shift(float distance)
{
    const Vec2 step = direction == ScrollDirection::Vertical ? Vec2{0, distance} : Vec2{distance, 0};
    Host().SetPosition(Host().Position() - Vec3{step, 0});
    panel->SetClipOffset(panel->ClipOffset() + step);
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
    const bool upright = direction == ScrollDirection::Vertical;
    const float least = upright ? room->bottom - window.bottom : room->left - window.left;
    const float most = upright ? room->top - window.top : room->right - window.right;
    return {std::min(0.0f, Place() + least - padding), std::max(0.0f, Place() + most + padding)};
}

float ScrollView::Beyond() const
{
    return Place() - std::clamp(Place(), range.least, range.most);
}

bool ScrollView::TakesDrag(Vec2 way) const
{
    const bool isUpright = std::abs(way.y) >= std::abs(way.x);
    return isUpright == (direction == ScrollDirection::Vertical);
}

bool ScrollView::IsMoving() const
{
    return gliding && (std::abs(speed) > stillSpeed * 5 || std::abs(Beyond()) > stillDistance * 20);
}

void ScrollView::OnDragDropStart()
{
    gliding = false;
    speed = pulled = 0;
    range = Measure();
    dragStarts.Tell(*this);
}

void ScrollView::OnDragDropMove(Vec2 step)
{
    float distance = -Along(step);
    if (const float beyond = Beyond(); beyond * distance > 0)
    {
        const float length = Along({panel->Width(), panel->Height()});
        const float left = std::max(0.0f, 1 - std::abs(beyond) / length);
        distance *= resistance * left * left;
    }
    pulled += distance;
    Shift(distance);
}

void ScrollView::OnDragDropRelease(Node*)
{
    gliding = true;
}

void ScrollView::OnDisable()
{
    DragArea::OnDisable();
    speed = 0;
}

void ScrollView::OnAnimate()
{
    const float seconds = World::Instance().Time().Delta();
    if (seconds <= 0)
        return;
    if (IsDragged())
        speed += (std::exchange(pulled, 0.0f) / seconds - speed) * (1 - std::exp(-seconds / speedMemory));
    else if (gliding && Beyond() != 0)
        Spring(seconds);
    else if (gliding)
        Glide(seconds);
}

// Both set their state before they move the view: a handler may move it elsewhere, which ends the movement.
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
