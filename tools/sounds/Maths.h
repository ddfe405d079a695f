// The functions behind every sound, made of plain arithmetic alone, so that a sound comes out the same on every
// machine.
#pragma once

#include <numbers>

#pragma STDC FP_CONTRACT OFF

namespace sounds
{

constexpr int rate = 44100; // samples a second
constexpr double circle = 2 * std::numbers::pi;

double Sine(double turns);
double PowerOfTwo(double exponent);

inline double Semitones(double count)
{
    return PowerOfTwo(count / 12);
}
inline double Decibels(double level)
{
    return PowerOfTwo(level / 6.020599913279624);
}

// By what a sound shrinks each sample when it has faded, by 60 decibels, after so many seconds.
inline double Fading(double seconds)
{
    return Decibels(-60 / (seconds * rate));
}

} // namespace sounds
