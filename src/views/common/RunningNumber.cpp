#include "views/common/RunningNumber.h"

#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/motion/Tween.h"

namespace game
{

namespace
{

COMPONENT(RunningNumber)

constexpr float runTime = 0.4f;     // seconds
constexpr double worthALook = 1.05; // times as much, or as little

} // namespace

void RunningNumber::SetValue(const BigNumber& amount)
{
    target = amount;
    if (!std::exchange(hasValue, true))
        return Show(amount);
    if (timeLeft > 0) // whatever comes in on the way, it arrives in time
        return;
    const bool isGain = amount > shown * worthALook;
    if (!isGain && amount * worthALook >= shown)
        return Show(amount);
    timeLeft = runTime;
    if (isGain)
        engine::Bump(label->Host(), 1.2f);
}

void RunningNumber::OnAnimate()
{
    if (timeLeft <= 0)
        return;
    const float seconds = std::min(engine::World::Instance().Time().Delta(), timeLeft);
    const double step = seconds / timeLeft;
    timeLeft -= seconds;
    Show(timeLeft > 0 ? shown * (1 - step) + target * step : target);
}

void RunningNumber::Show(const BigNumber& amount)
{
    shown = amount;
    label->SetText(amount.ToString());
}

} // namespace game
