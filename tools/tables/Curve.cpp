/*
 * Keeps the points sorted by floor and reads values between them on a geometric line.
 */
#include "Curve.h"

#include <cmath>
#include <iterator>
#include <stdexcept>
#include <string>

namespace tables
{

Curve::Curve(const nlohmann::ordered_json& description)
{
    for (const auto& [floor, value] : description.items())
        points[std::stod(floor)] = value;
    if (points.size() < 2 || points.begin()->second <= 0)
        throw std::runtime_error("a curve needs two points or more, all above 0");
}

double Curve::At(double floor) const
{
    // Outside the points the nearest two are extended. With 2 at floor 1 and 8 at floor 3, floor 2
    // gives 2 * 4^0.5 = 4.
    auto above = points.upper_bound(floor);
    if (above == points.begin())
        ++above;
    if (above == points.end())
        --above;
    const auto& [left, low] = *std::prev(above);
    const auto& [right, high] = *above;
    return low * std::pow(high / low, (floor - left) / (right - left));
}

} // namespace tables
