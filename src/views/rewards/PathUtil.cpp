/*
 * Stretches both ends, then puts points between them in equal steps sideways, each a little above
 * or below the height of the start.
 */
#include "views/rewards/PathUtil.h"

#include "engine/draw/Screen.h"
#include "engine/motion/Chance.h"

namespace game::PathUtil
{

namespace
{

// A little narrower and higher than what is asked for.
constexpr engine::Vec3 stretch{1 / engine::Screen::unitsPerWorld + 0.9f, 1 / engine::Screen::unitsPerWorld + 1.1f, 1};

} // namespace

std::vector<engine::Vec3> GetMovePath(const engine::Vec3& start, const engine::Vec3& target, int count)
{
    const auto from = start * stretch;
    const auto to = target * stretch;
    const float step = (to.x - from.x) / static_cast<float>(count);
    std::vector<engine::Vec3> path{from};
    // The loop stops one short of the end, so the last hop is two steps wide: with 5 points over a
    // width of 10, x goes 0, 2, 4, 6, 10.
    for (int i = 1; i < count - 1; ++i)
    {
        const float wave = engine::Between(0.01f, 0.03f);
        path.emplace_back(path.back().x + step, from.y + (i % 2 == 0 ? -wave : wave), 0);
    }
    path.push_back(to);
    return path;
}

} // namespace game::PathUtil
