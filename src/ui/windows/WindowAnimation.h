// How a window comes and goes. It stands anywhere in the window's template, mostly in the frame that windows share;
// each model moves one thing:
//
//     <WindowAnimation>
//       <_OpenWindowModels tweenObj="@Frame" animType="Scale" scaleFrom="0.8 0.8"/>
//       <_OpenWindowModels tweenObj="@Dim" animType="Alpha"/>
//       <_CloseWindowModels tweenObj="@Frame" animType="Alpha" duration="0.15" alphaFrom="1" alphaTo="0"/>
//     </WindowAnimation>
#pragma once

#include <functional>
#include <map>
#include <vector>

#include "engine/motion/Tween.h"

namespace game
{

NAMED_ENUM(TweenType, Alpha, Scale, Rotate, Position)

struct WindowAnimModel
{
    engine::Ref<engine::Node> tweenObj;
    TweenType animType = TweenType::Alpha;
    float startDelay = 0;
    float duration = 0.3f;
    // What grows springs a little beyond its end, and what shrinks takes a short run-up, unless the template names
    // another.
    engine::Curve curve;
    float alphaFrom = 0, alphaTo = 1;
    engine::Vec2 scaleFrom{0, 0}, scaleTo{1, 1};
    engine::Vec3 rotateFrom{0, 0, 0}, rotateTo{0, 0, 0};
    engine::Vec3 positionFrom{0, 0, 0}, positionTo{0, 0, 0};

    void Bind(engine::Fields& fields);
};

class WindowAnimation final : public engine::Component
{
public:
    void PlayOpenWindowAnim() { Play(_OpenWindowModels, onOpened); }
    // Returns how many seconds it takes: 0 when there is nothing to see.
    float PlayCloseWindowAnim() { return Play(_CloseWindowModels, {}); }

    // Does something when one of the opening models has come to its end, each time.
    void OnOpened(std::size_t model, std::function<void()> action) { onOpened[model] = std::move(action); }

    void Bind(engine::Fields& fields) override;

private:
    using Ends = std::map<std::size_t, std::function<void()>>;

    float Play(const std::vector<WindowAnimModel>& models, const Ends& ends);

    std::vector<WindowAnimModel> _OpenWindowModels, _CloseWindowModels;
    std::vector<engine::Ref<engine::Tween>> running;
    Ends onOpened;
};

} // namespace game
