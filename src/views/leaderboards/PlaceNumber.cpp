#include "views/leaderboards/PlaceNumber.h"

#include <cmath>

#include "engine/core/Templates.h"
#include "engine/core/World.h"

namespace game
{

namespace
{

COMPONENT(PlaceNumber)

constexpr float climbTime = 0.8f; // seconds

} // namespace

void PlaceNumber::Show(int place)
{
    if (left > 0 && place == own)
        return; // it is on its way
    left = 0;
    own = place;
    _Label->SetText(std::to_string(place));
}

void PlaceNumber::Climb(int from, int to, float delay)
{
    start = from;
    own = to;
    left = climbTime + delay;
    _Label->SetText(std::to_string(from));
}

void PlaceNumber::OnAnimate()
{
    if (left <= 0)
        return;
    left -= engine::World::Instance().Time().Delta();
    const float share = std::clamp(left / climbTime, 0.0f, 1.0f);
    _Label->SetText(std::to_string(std::lround(std::lerp(static_cast<float>(own), static_cast<float>(start), share))));
    if (left <= 0)
        _Pop->Replay();
}

} // namespace game
