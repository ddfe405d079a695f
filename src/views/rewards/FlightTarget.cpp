/*
 * Finds a currency's counter by searching the whole tree at each call, so nothing is cached.
 */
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
    // Searched from the back, so the last match in tree order wins.
    const auto last = std::ranges::find(targets | std::views::reverse, currency, &FlightTarget::currency);
    return last == targets.rend() ? nullptr : *last;
}

void FlightTarget::Bump() const
{
    engine::Bump(*icon, 1.35f);
}

} // namespace game
