/*
 * Draws whole numbers, floats and weighted picks from one shared generator, the whole ones through
 * the two-bound GetRandom.
 */
#include "foundation/numbers/RandomUtil.h"

#include <algorithm>
#include <stdexcept>

namespace game::RandomUtil
{

std::mt19937& Generator()
{
    static std::mt19937 generator{std::random_device{}()};
    return generator;
}

int GetRandom(int lower, int upper)
{
    if (lower > upper)
        throw std::out_of_range("a random number was asked for between bounds the wrong way round");
    // The distribution includes both of its ends, hence upper - 1; equal bounds would turn that
    // range round, so they skip it.
    return lower == upper ? lower : std::uniform_int_distribution(lower, upper - 1)(Generator());
}

int GetRandom(int upper)
{
    return GetRandom(0, upper);
}

int GetRandomNumberByWeight(std::span<const RandomBody> bodies)
{
    int sum = 0;
    for (const auto& body : bodies)
        sum += std::max(body.Weight, 0);
    int drawn = GetRandom(sum);
    // Weights 2, 0 and 3 sum to 5: a draw of 3 passes the first body and drops to 1, passes the
    // second, and takes the third as 1 < 3.
    for (const auto& body : bodies)
    {
        if (drawn < body.Weight)
            return body.Number;
        drawn -= std::max(body.Weight, 0);
    }
    return 0;
}

int GetRandomFocusPower(int lower, int upper, bool allowNegative)
{
    const int number = GetRandom(lower, upper);
    return allowNegative && number % 2 != 0 ? -number : number;
}

float GetRandomFocusPowerForFloat(float lower, float upper, bool allowNegative)
{
    const auto draw = [](float from, float to) { return std::uniform_real_distribution(from, to)(Generator()); };
    const float number = draw(lower, upper);
    return allowNegative && draw(0, 10) <= 5 ? -number : number;
}

} // namespace game::RandomUtil
