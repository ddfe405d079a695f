#include "views/guide/Hand.h"

#include <algorithm>

#include "engine/core/Templates.h"
#include "engine/draw/Screen.h"

namespace game
{

namespace
{

constexpr engine::Vec2 finger{50, 248}; // the fingertip, from the glove's node
constexpr float fingerDepth = 28;       // below the place, so that prices stay readable

} // namespace

COMPONENT(Hand)

float Hand::PointAt(engine::Vec2 place)
{
    tip = place - engine::Vec2{0, fingerDepth};
    const bool isLow = tip.y - finger.y < -engine::Screen::Current().UnitSize().y / 2;
    const engine::Vec2 way{tip.x > 0 ? -1 : 1, isLow ? -1 : 1};
    const auto node = tip - finger * way;
    Host().SetActive(true);
    Host().SetScale({way, 1});
    Host().SetPosition(node.x, node.y);
    return std::max(node.y, tip.y);
}

} // namespace game
