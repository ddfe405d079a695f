// Chance for looks only: where a particle flies, when a figure begins its loop.
#pragma once

#include <random>

namespace engine
{

inline float Between(float low, float high)
{
    static std::minstd_rand source;
    return low + (high - low) * std::generate_canonical<float, 24>(source);
}

} // namespace engine
