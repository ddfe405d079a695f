/*
 * Advances a place between 0 and 1 with time and applies the curve's value there to the node. Play
 * sets the direction and starts the clock, OnAnimate waits out the delay and moves on, TurnBack
 * decides at an end whether the run is over, and Finish then stops it and calls the handlers.
 */
#include "engine/motion/Tween.h"

#include "engine/core/Templates.h"
#include "engine/draw/Translucent.h"

namespace engine
{

COMPONENT(AlphaTween)
COMPONENT(ScaleTween)
COMPONENT(RotationTween)
COMPONENT(PositionTween)

Curve ReadCurve(Fields& fields, std::string name)
{
    fields.Optional("curve", name);
    if (name.empty())
        return {};
    const auto* named = Curve::Named(name);
    if (!named)
        fields.Fail("curve", "knows no '" + name + "'");
    return *named;
}

void Tween::Bind(Fields& fields)
{
    playing = false;
    fields.Optional("duration", duration).Optional("delay", delay).Optional("repeat", repeat).Optional("play", playing);
    curve = ReadCurve(fields);
}

void Tween::Play(bool towardsEnd)
{
    if (!playing)
    {
        // Only from rest: turning a running tween around neither jumps in time nor waits again.
        waited = 0;
        pace.Begin();
    }
    playing = true;
    forward = towardsEnd;
    Show();
}

void Tween::Replay()
{
    // First, since it sets the direction by which the reset chooses its end.
    PlayForward();
    ResetToBeginning();
}

void Tween::ResetToBeginning()
{
    place = forward ? 0 : 1;
    waited = 0;
    Show();
}

void Tween::OnAnimate()
{
    if (!playing)
        return;
    float step = pace.Step();
    if (waited < delay)
    {
        waited += step;
        if (waited < delay)
            return Show();
        // What the step had left beyond the delay counts as motion: a delay of 0.5, passed at
        // 0.53, leaves 0.03.
        step = waited - delay;
    }
    // Without a duration, one step covers the whole way.
    place += (forward ? 1 : -1) * (duration > 0 ? step / duration : 1);
    const bool arrived = (forward ? place >= 1 : place <= 0) && !TurnBack();
    Show();
    if (arrived)
        Finish();
}

// At an end: false when the way is over.
bool Tween::TurnBack()
{
    if (repeat == Repeat::PingPong)
    {
        // Keeps what went beyond the end: 1.1 becomes 0.9 on the way back, or 0.1 in a loop.
        place = forward ? 2 - place : -place;
        forward = !forward;
    }
    else if (repeat == Repeat::Loop)
    {
        place += forward ? -1 : 1;
    }
    place = std::clamp(place, 0.0f, 1.0f);
    return repeat != Repeat::Once;
}

void Tween::Finish()
{
    playing = false;
    // The list is emptied before the first call, so a handler that is added meanwhile waits for
    // the next arrival.
    for (const auto& handler : std::exchange(finishHandlers, {}))
        Contain(*this, "end of the tween", handler);
}

void Bump(Node& node, float size, float seconds)
{
    auto& tween = Need<ScaleTween>(node);
    tween.from = {size, size, 1};
    tween.duration = seconds;
    tween.Replay();
}

void AlphaTween::Set(const float& alpha)
{
    // A curve may pass beyond its ends, but opacity must not.
    if (auto* shown = Host().GetInChildren<Translucent>(true))
        shown->SetAlpha(std::clamp(alpha, 0.0f, 1.0f));
}

} // namespace engine
