// Chance for looks only: where a particle flies, when a figure begins its loop.
#pragma once

#include <random>

namespace engine
{

inline float Between(float low, float high)
{
    static std::minstd_rand source;
    // 24 bits fill a float; the library's own way takes logarithms.
    return low + (high - low) * static_cast<float>(source() >> 7) * 0x1p-24f;
}

} // namespace engine
