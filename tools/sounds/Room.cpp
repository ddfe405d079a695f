#include "Room.h"

#include <array>
#include <numeric>

#include "Maths.h"

namespace sounds
{
namespace
{

// Sound runs around between walls at different distances; each wall swallows some of it, high notes first.
constexpr std::array<std::size_t, 8> distances = {743, 907, 1051, 1213, 1367, 1531, 1693, 1871}; // samples
constexpr double softness = 0.35;

struct Wall
{
    std::vector<double> way;
    double loss;
    double dull = 0;
    std::size_t place = 0;
};

} // namespace

void AddRoom(std::vector<double>& left, std::vector<double>& right, double strength, double seconds)
{
    std::array<Wall, distances.size()> walls;
    for (std::size_t i = 0; i < walls.size(); ++i)
        walls[i] = {std::vector<double>(distances[i]),
                    Decibels(-60 * static_cast<double>(distances[i]) / rate / seconds)};

    for (std::size_t i = 0; i < left.size(); ++i)
    {
        std::array<double, distances.size()> heard;
        for (std::size_t w = 0; w < walls.size(); ++w)
        {
            auto& wall = walls[w];
            wall.dull += (wall.way[wall.place] - wall.dull) * (1 - softness);
            heard[w] = wall.dull * wall.loss;
        }
        // Every wall throws its sound to all others; none is lost on the way.
        const double shared = std::accumulate(heard.begin(), heard.end(), 0.0) * 2 / walls.size();
        const std::array<double, 2> in = {left[i], right[i]};
        std::array<double, 2> out = {0, 0};
        for (std::size_t w = 0; w < walls.size(); ++w)
        {
            auto& wall = walls[w];
            wall.way[wall.place] = in[w % 2] + heard[w] - shared;
            wall.place = (wall.place + 1) % wall.way.size();
            out[w % 2] += w / 2 % 2 == 0 ? heard[w] : -heard[w];
        }
        left[i] += out[0] * strength;
        right[i] += out[1] * strength;
    }
}

} // namespace sounds
