/*
 * Lets a label glide to a new amount. SetValue shows the first one at once and later only sets the
 * target. OnAnimate then closes in on it frame by frame until both read the same.
 */
#include "views/main/RunningNumber.h"

#include <cmath>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Touch.h"

namespace game
{

namespace
{

COMPONENT(RunningNumber)

constexpr float pace = 10;          // the larger, the sooner it arrives
constexpr double worthALook = 1.05; // times what was there

void Bump(engine::Node& node)
{
    auto& tween = engine::Need<engine::ScaleTween>(node);
    tween.from = {1.2f, 1.2f, 1};
    tween.duration = 0.25f;
    tween.ResetToBeginning();
    tween.PlayForward();
}

} // namespace

void RunningNumber::SetValue(const BigNumber& amount)
{
    target = amount;
    if (!std::exchange(hasValue, true))
        return Show(amount);
    isRunning = true;
    // From 100, a rise to 104 passes quietly and one to 106 bumps.
    if (amount > shown * worthALook)
        Bump(label->Host());
}

void RunningNumber::OnAnimate()
{
    if (!isRunning)
        return;
    // What is left of the way shrinks exponentially, so the pace does not hang on the frame rate:
    // 0.1 s covers about 63 percent, in one frame or in ten.
    const double step = 1 - std::exp(-pace * engine::World::Instance().Time().Delta());
    const auto next = shown * (1 - step) + target * step;
    // Compares the texts, as the amounts would come ever closer without quite meeting; the last
    // step then sets the exact target.
    isRunning = Text(next) != Text(target);
    Show(isRunning ? next : target);
}

void RunningNumber::Show(const BigNumber& amount)
{
    shown = amount;
    label->SetText(Text(amount));
}

std::string RunningNumber::Text(const BigNumber& amount) const
{
    return allDigits ? fmt::format("{:.0f}", amount.Number() * std::pow(1000, amount.Units())) : amount.ToString();
}

} // namespace game
