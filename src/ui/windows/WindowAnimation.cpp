/*
 * Turns the models of a template into tweens and plays them together. Bind reads the lists, Play
 * adds one tween to the node of each usable model, and the length it returns tells the window how
 * long to wait before it is hidden or destroyed. Opening and closing share the list of running
 * tweens, so starting one cuts off what is left of the other.
 */
#include "ui/windows/WindowAnimation.h"

#include <algorithm>

#include "engine/core/Templates.h"

namespace game
{

namespace
{

COMPONENT(WindowAnimation)

template <class T, class Value> engine::Tween& Add(engine::Node& node, const Value& from, const Value& to)
{
    // The ends have another type in each kind of tween, so they are set here, before only the
    // common base is handed on.
    auto& tween = node.Add<T>();
    tween.from = from;
    tween.to = to;
    return tween;
}

engine::Tween& Add(const WindowAnimModel& model)
{
    auto& node = *model.tweenObj;
    switch (model.animType)
    {
    case TweenType::Scale:
        // Templates give x and y; z stays 1 at both ends.
        return Add<engine::ScaleTween>(node, engine::Vec3(model.scaleFrom, 1), engine::Vec3(model.scaleTo, 1));
    case TweenType::Rotate:
        return Add<engine::RotationTween>(node, model.rotateFrom, model.rotateTo);
    case TweenType::Position:
        return Add<engine::PositionTween>(node, model.positionFrom, model.positionTo);
    default:
        return Add<engine::AlphaTween>(node, model.alphaFrom, model.alphaTo);
    }
}

} // namespace

void WindowAnimModel::Bind(engine::Fields& fields)
{
    fields("tweenObj", tweenObj)("animType", animType);
    fields.Optional("startDelay", startDelay).Optional("duration", duration);
    fields.Optional("alphaFrom", alphaFrom).Optional("alphaTo", alphaTo);
    fields.Optional("scaleFrom", scaleFrom).Optional("scaleTo", scaleTo);
    fields.Optional("rotateFrom", rotateFrom).Optional("rotateTo", rotateTo);
    fields.Optional("positionFrom", positionFrom).Optional("positionTo", positionTo);
    // Read last, because the default depends on the type and the scales read above. Only x is
    // compared: 0.8 to 1 gives "Bomb", 1 to 0.8 "ReverseBomb", and so do equal values.
    curve = engine::ReadCurve(fields, animType != TweenType::Scale ? "Line"
                                      : scaleFrom.x < scaleTo.x    ? "Bomb"
                                                                   : "ReverseBomb");
}

void WindowAnimation::Bind(engine::Fields& fields)
{
    fields.Optional("_OpenWindowModels", _OpenWindowModels).Optional("_CloseWindowModels", _CloseWindowModels);
}

float WindowAnimation::Play(const std::vector<WindowAnimModel>& models, const Ends& ends)
{
    // The list is emptied first. Tweens that came to their end have destroyed themselves, hence
    // the test.
    for (const auto& tween : std::exchange(running, {}))
    {
        if (tween)
            tween->Destroy();
    }
    float length = 0;
    for (std::size_t i = 0; const auto& model : models)
    {
        // Counts before a model can be skipped, so the numbers given to OnOpened stay those of the
        // template's list.
        const auto end = ends.find(i++);
        if (!model.tweenObj || !model.tweenObj->ActiveInHierarchy())
            continue;
        auto& tween = Add(model);
        tween.duration = model.duration;
        tween.delay = model.startDelay;
        tween.curve = model.curve;
        tween.ResetToBeginning();
        // The action is copied into the tween: a later OnOpened takes effect from the next
        // opening.
        tween.OnFinish(
            [&tween, tell = end == ends.end() ? nullptr : end->second]
            {
                tween.Destroy();
                if (tell)
                    tell();
            });
        running.emplace_back(tween);
        // The models run side by side, so the latest end counts: 0.1 delay with 0.3 duration
        // beside a plain 0.15 gives 0.4. If all are skipped it stays 0, and the window closes at
        // once.
        length = std::max(length, model.startDelay + model.duration);
    }
    return length;
}

} // namespace game
