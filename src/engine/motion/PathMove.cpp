/*
 * Samples a smooth curve through the given points once, then walks the node along it. Start stores
 * with each sample the length of the way up to it; OnAnimate turns the elapsed share of the time
 * into such a length and places the node between the two samples around it, so that points set far
 * apart don't speed it up.
 */
#include "engine/motion/PathMove.h"

#include <algorithm>

#define GLM_ENABLE_EXPERIMENTAL
#include <glm/geometric.hpp>
#include <glm/gtx/spline.hpp>

namespace engine
{

namespace
{

constexpr int samplesPerSegment = 10;

} // namespace

void PathMove::Start(std::span<const Vec3> points, float seconds)
{
    duration = seconds;
    elapsed = 0;
    pace.Begin();
    stops.clear();
    if (points.empty())
        return;

    // The curve enters the first and leaves the last point in the direction of its neighbour.
    std::vector<Vec3> around{points.begin(), points.end()};
    // For points at 0 and 10 the added ends are -10 and 20. A single point is its own neighbour;
    // that makes three points, too few for a segment, and one stop remains.
    around.insert(around.begin(), 2.0f * points.front() - points[std::min<std::size_t>(1, points.size() - 1)]);
    around.push_back(2.0f * around.back() - around[around.size() - 2]);
    stops.push_back({points.front(), 0});
    for (std::size_t i = 0; i + 3 < around.size(); ++i)
    {
        // Begins at 1, because the segment's start is already the last stop.
        for (int k = 1; k <= samplesPerSegment; ++k)
        {
            const auto place = glm::catmullRom(around[i], around[i + 1], around[i + 2], around[i + 3],
                                               static_cast<float>(k) / samplesPerSegment);
            stops.push_back({place, stops.back().way + glm::distance(stops.back().place, place)});
        }
    }
}

void PathMove::OnAnimate()
{
    elapsed += pace.Step();
    if (stops.empty() || elapsed >= duration)
    {
        if (!stops.empty())
            Host().SetWorldPosition(stops.back().place);
        return Destroy();
    }
    const float way = stops.back().way * elapsed / duration;
    // Strictly greater, so that the divisor below is above zero.
    const auto next = std::ranges::find_if(stops, [way](const Stop& stop) { return stop.way > way; });
    if (next == stops.end()) // all points are one, or rounding has come to the last of them early
        return Host().SetWorldPosition(stops.back().place);
    const auto& last = next[-1];
    Host().SetWorldPosition(last.place + (next->place - last.place) * ((way - last.way) / (next->way - last.way)));
}

} // namespace engine
