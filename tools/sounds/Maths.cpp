/*
 * Computes sines and powers of two as short series, after bringing the argument into a small range
 * where few terms are enough.
 */
#include "Maths.h"

#include <cmath>

namespace sounds
{

double Sine(double turns)
{
    // Whole turns go first, then the outer quarters are mirrored: 0.4 becomes 0.1.
    turns -= std::floor(turns + 0.5);
    if (turns > 0.25)
        turns = 0.5 - turns;
    else if (turns < -0.25)
        turns = -0.5 - turns;
    const double x = turns * circle;
    double term = x, sum = x;
    for (int n = 2; n < 18; n += 2)
    {
        term *= -x * x / (n * (n + 1));
        sum += term;
    }
    return sum;
}

double PowerOfTwo(double exponent)
{
    // 2.7 is split into 3 and -0.3.
    const double whole = std::floor(exponent + 0.5);
    const double x = (exponent - whole) * 0.6931471805599453;
    double term = 1, sum = 1;
    for (int n = 1; n < 13; ++n)
    {
        term *= x / n;
        sum += term;
    }
    return std::ldexp(sum, static_cast<int>(whole));
}

} // namespace sounds
