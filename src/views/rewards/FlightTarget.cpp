#include "views/rewards/FlightTarget.h"

#include <algorithm>
#include <ranges>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/motion/Tween.h"

namespace game
{

COMPONENT(FlightTarget)

FlightTarget* FlightTarget::Find(CurrencyType currency)
{
    const auto targets = engine::World::Instance().Root().AllInChildren<FlightTarget>();
    const auto last = std::ranges::find(targets | std::views::reverse, currency, &FlightTarget::currency);
    return last == targets.rend() ? nullptr : *last;
}

void FlightTarget::Bump() const
{
    auto& tween = engine::Need<engine::ScaleTween>(*icon);
    tween.from = {1.35f, 1.35f, 1};
    tween.duration = 0.25f;
    tween.ResetToBeginning();
    tween.PlayForward();
}

} // namespace game
