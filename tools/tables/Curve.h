// A value that changes from floor to floor: a few given points, and the same factor per floor between two of them.
#pragma once

#include <map>

#include <nlohmann/json.hpp>

namespace tables
{

class Curve
{
public:
    // {"1": 0.8, "10": 45}
    explicit Curve(const nlohmann::ordered_json& points);

    double At(double floor) const;

private:
    std::map<double, double> points;
};

} // namespace tables
