/*
 * Counts a label from one place to another with a float tween, rounded so that 7.6 reads as 8,
 * while Show sets a place at once unless the tween already ends there.
 */
#include "views/leaderboards/PlaceNumber.h"

#include <cmath>

#include "engine/core/Templates.h"

namespace game
{

COMPONENT(PlaceNumber)

void PlaceNumber::Show(int place)
{
    if (std::lround(to) == place)
        return; // it may be on its way
    from = to = static_cast<float>(place);
    ResetToBeginning();
}

void PlaceNumber::Climb(int first, int last, float pause)
{
    from = static_cast<float>(first);
    to = static_cast<float>(last);
    delay = pause;
    Replay();
    OnFinish([this] { _Pop->Replay(); });
}

void PlaceNumber::Set(const float& place)
{
    _Label->SetText(std::to_string(std::lround(place)));
}

} // namespace game
