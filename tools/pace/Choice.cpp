/*
 * Two simple ways to pick the next purchase, neither of which compares gains. LitChoice returns a
 * step only if there is money for it; LedChoice may return one that can't be paid yet, so its
 * caller has to check.
 */
#include "pace/Choice.h"

#include "game/building/BusinessDataManager.h"
#include "game/guide/Hints.h"
#include "game/SingletonManager.h"

namespace game
{

std::optional<Choice> LitChoice()
{
    if (const auto next = NextFloor(); next && next->step.CurrencyEnough())
        return next;
    std::vector<BusinessType> places;
    // Counts downwards, so that the newest floor is asked first.
    for (int business = Managers().BiDataManager().MaxUnlockBiId(); business > 0; --business)
        places.push_back(static_cast<BusinessType>(business));
    places.insert(places.end(), {BusinessType::Elevator, BusinessType::Hall});
    for (const auto place : places)
    {
        // Empty when the place has no further step.
        const auto step = Managers().Place(place).NextStep(PlusLevelState::One);
        if (step && step->CurrencyEnough())
            return Choice{place, *step};
    }
    return std::nullopt;
}

std::optional<Choice> LedChoice()
{
    auto& hints = Hints::Instance();
    for (const auto& hint : hints.OnBuilding())
    {
        if (!hint.Purchase)
            continue;
        // Tells the hints that this one was used, before its purchase is handed out.
        hints.Remember(hint);
        return hint.Purchase;
    }
    return std::nullopt;
}

} // namespace game
