// A tween brings one property of its node from one value to another: opacity, scale, rotation or position.
//
// A tween that code adds to a node runs from that moment; one in a template waits for PlayForward, unless it says
// play="true". A node may have several. They stand still while the node is hidden, and end without a word when it is
// destroyed.
#pragma once

#include <algorithm>
#include <functional>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/motion/Curve.h"
#include "engine/motion/Pace.h"

namespace engine
{

// The curve that a template names in its field "curve"; where it names none, that of the given name, or a straight
// line.
Curve ReadCurve(Fields& fields, std::string name = {});

NAMED_ENUM(Repeat, Once, Loop, PingPong)

class Tween : public Component
{
public:
    float duration = 0.3f;
    float delay = 0; // before each run that begins from rest; the node already shows the value that the run starts with
    Curve curve;
    Repeat repeat = Repeat::Once;

    // From wherever it stands now, towards "to" or back towards "from".
    void PlayForward() { Play(true); }
    void PlayReverse() { Play(false); }
    void Play(bool forward);

    void Replay(); // from "from" to "to", wherever it stands

    // Shows the value with which a run in the last direction starts.
    void ResetToBeginning();

    // Called once, when the tween arrives. The handler may destroy the tween or its node, or start it again.
    void OnFinish(std::function<void()> handler) { finishHandlers.push_back(std::move(handler)); }

    void Bind(Fields& fields) override;
    void OnEnable() override { pace.Begin(); }
    void OnAnimate() override;

protected:
    virtual void Apply(float share) = 0; // 0 "from", 1 "to"; a curve may pass beyond both

private:
    void Show() { Apply(curve.At(place)); }
    bool TurnBack();
    void Finish();

    std::vector<std::function<void()>> finishHandlers;
    Pace pace;
    float place = 0; // on the way: 0 at "from", 1 at "to"
    float waited = 0;
    bool playing = true;
    bool forward = true;
};

template <class Value> class ValueTween : public Tween
{
public:
    Value from, to;

    void Bind(Fields& fields) override
    {
        Tween::Bind(fields);
        fields.Optional("from", from).Optional("to", to);
    }

protected:
    ValueTween(const Value& from, const Value& to) : from(from), to(to) {}
    void Apply(float share) override { Set(from + (to - from) * share); }
    virtual void Set(const Value& value) = 0;
};

// Fades what the node draws, or the first thing below it that can be faded.
class AlphaTween final : public ValueTween<float>
{
public:
    AlphaTween() : ValueTween(0, 1) {}

protected:
    void Set(const float& alpha) override;
};

class ScaleTween final : public ValueTween<Vec3>
{
public:
    ScaleTween() : ValueTween({0, 0, 1}, {1, 1, 1}) {}

protected:
    void Set(const Vec3& scale) override { Host().SetScale(scale); }
};

// Shows the node so many times as large; it comes down to its plain size.
void Bump(Node& node, float size, float seconds = 0.25f);

// Turns by plain numbers of degrees: from 0 to -720 are two whole turns. It never turns past its ends.
class RotationTween final : public ValueTween<Vec3>
{
public:
    RotationTween() : ValueTween({0, 0, 0}, {0, 0, 0}) {}

protected:
    void Apply(float share) override { ValueTween::Apply(std::clamp(share, 0.0f, 1.0f)); }
    void Set(const Vec3& degrees) override { Host().SetRotation(degrees); }
};

class PositionTween final : public ValueTween<Vec3>
{
public:
    PositionTween() : ValueTween({0, 0, 0}, {0, 0, 0}) {}

protected:
    void Set(const Vec3& position) override { Host().SetPosition(position); }
};

} // namespace engine
