/*
 * Turns the glove toward the roomier side of a place, sets its fingertip there and reports the
 * heights that it covers.
 */
#include "views/guide/Hand.h"

#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/draw/Screen.h"

namespace game
{

namespace
{

constexpr engine::Vec2 finger{-50, 248}; // the fingertip, from the glove's node
constexpr float length = 190;
constexpr float leastDepth = 28, mostDepth = 70; // of the fingertip, from the middle
constexpr float edge = 15;

} // namespace

COMPONENT(Hand)

Hand::Reach Hand::PointAt(engine::Vec2 place, float height)
{
    // A height of 120 gives 60 - 15 = 45; without a height the -15 is raised to 28.
    const float depth = std::clamp(height / 2 - edge, leastDepth, mostDepth);
    const bool isLow = place.y - depth - length < -engine::Screen::Current().UnitSize().y / 2;
    const engine::Vec2 way{place.x > 0 ? -1 : 1, isLow ? -1 : 1};
    tip = place - engine::Vec2{0, depth * way.y};
    // The finger's offset is mirrored along with the glove, or the tip would miss.
    const auto node = tip - finger * way;
    Host().SetActive(true);
    Host().SetScale({way, 1});
    Host().SetPosition(node.x, node.y);
    const float cuff = tip.y - length * way.y;
    return {std::min(tip.y, cuff), std::max(tip.y, cuff)};
}

} // namespace game
