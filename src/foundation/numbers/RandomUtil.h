// Random draws, all from one generator that is seeded once.
#pragma once

#include <random>
#include <span>
#include <vector>

namespace game
{

// A candidate of a weighted draw; with a weight below 1 it is never drawn.
struct RandomBody
{
    int Weight = 0;
    int Number = 0;
};

namespace RandomUtil
{

std::mt19937& Generator();

// From the lower bound up to below the upper one; the lower bound itself when both are equal. Bounds the wrong way
// round throw.
int GetRandom(int lower, int upper);
int GetRandom(int upper);

// The Number of one body, each with a chance proportional to its weight; 0 when there is none to draw.
int GetRandomNumberByWeight(std::span<const RandomBody> bodies);

// As GetRandom; with negatives allowed, an odd number comes back negated.
int GetRandomFocusPower(int lower, int upper, bool allowNegative);
// Both bounds included; with negatives allowed, one in two comes back negated.
float GetRandomFocusPowerForFloat(float lower, float upper, bool allowNegative);

template <class T> const T& GetRandomT(const std::vector<T>& list)
{
    return list.at(static_cast<std::size_t>(GetRandom(static_cast<int>(list.size()))));
}

// Each element goes to a random place before the last one, so the first element always ends up last.
template <class T> std::vector<T> RandomSort(const std::vector<T>& list)
{
    std::vector<T> sorted;
    sorted.reserve(list.size());
    for (const auto& element : list)
        sorted.insert(sorted.begin() + GetRandom(static_cast<int>(sorted.size())), element);
    return sorted;
}

} // namespace RandomUtil

} // namespace game
