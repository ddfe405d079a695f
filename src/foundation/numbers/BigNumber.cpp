/*
 * Calculates with amounts of the form number * 1000^units. Results go through SetNumber, which
 * refuses what is not finite and brings the mantissa into its range. Before two amounts are added,
 * subtracted or compared, Scale brings them to one exponent. ToString makes the short text, with
 * units from a source set from outside.
 */
#include "foundation/numbers/BigNumber.h"

#include <array>
#include <cmath>
#include <cstdlib>

#include "engine/core/Log.h"

namespace game
{

namespace
{

// Far below the limit of int, so the sum or difference of two exponents does not overflow.
constexpr int mostUnits = 1'000'000;
constexpr int mostUnitsGap = 5; // what is smaller by more than this is not subtracted

BigNumber::UnitTexts unitTexts = nullptr;

double Scale(int units)
{
    // The common gaps come exactly from the table, the rest from pow; Scale(-1) is 0.001.
    constexpr std::array near{1.0, 1e3, 1e6, 1e9, 1e12, 1e15};
    return units >= 0 && units < static_cast<int>(near.size()) ? near[static_cast<std::size_t>(units)]
                                                               : std::pow(1000.0, units);
}

std::string UnitText(int units)
{
    if (!unitTexts || units < 1)
        return {};
    const auto& texts = unitTexts();
    // The thousands have exponent 1 and index 0. With three texts, exponents 1 and 2 get one and 3
    // gets none.
    return static_cast<std::size_t>(units) < texts.size() ? texts[static_cast<std::size_t>(units) - 1] : std::string();
}

// Halves go away from 0. A value that misses a half only because it is not exact in binary counts as a half.
std::string Rounded(double value, int decimals)
{
    long one = 1;
    for (int i = 0; i < decimals; ++i)
        one *= 10;
    // 1.005 with 2 decimals is a little under 100.5 parts in binary; the last factor lifts it over
    // the half, which gives 101 and "1.01".
    const long parts = std::lround(value * static_cast<double>(one) * (1 + 1e-15));
    // Kept apart, because -5 parts of 10 have the whole part 0, which would lose the sign of
    // "-0.5".
    const char* sign = parts < 0 ? "-" : "";
    const long size = std::labs(parts);
    return decimals == 0 ? fmt::format("{}{}", sign, size)
                         : fmt::format("{}{}.{:0{}}", sign, size / one, size % one, decimals);
}

} // namespace

void BigNumber::SetUnitTexts(UnitTexts source)
{
    unitTexts = source;
}

BigNumber& BigNumber::SetNumber(double newNumber, int newUnits)
{
    // Infinity has to be turned away here: divided by 1000 it stays infinite, and the next loop
    // would not end.
    if (!std::isfinite(newNumber) || newUnits < -mostUnits || newUnits > mostUnits)
        return *this;
    // 2,500,000 with exponent 0 becomes 2500 with exponent 1; exactly 1,000,000 stays.
    for (; newNumber > 1e6; ++newUnits)
        newNumber /= 1000;
    // 5 with exponent 1 becomes 5000 with exponent 0. A 0 keeps its exponent, as no multiplication
    // would lift it to 1000.
    for (; newNumber < 1000 && newNumber > 0 && newUnits > 0; --newUnits)
        newNumber *= 1000;
    number = newNumber;
    units = newUnits;
    return *this;
}

BigNumber& BigNumber::Add(const BigNumber& other)
{
    if (other.number == 0)
        return *this;
    if (number == 0)
        return *this = other;
    const int gap = units - other.units;
    // The higher exponent is kept: 2000 * 1000^1 plus 500,000 is 2000 + 500, so 2500 * 1000^1.
    return gap > 0 ? SetNumber(number + other.number / Scale(gap), units)
                   : SetNumber(other.number + number / Scale(-gap), other.units);
}

BigNumber& BigNumber::Minus(const BigNumber& other)
{
    const int gap = units - other.units;
    // A lower exponent alone does not mean less: 1,000,000 minus 1000 * 1000^1 passes and gives 0.
    if (gap < 0 && *this < other)
    {
        engine::LogError("BigNumber Minus Error!!!!!!");
        return *this;
    }
    if (gap > mostUnitsGap)
        return *this;
    const double left = number - other.number / Scale(gap);
    // With an equal or higher exponent, taking away too much ends at 0 without a line in the log:
    // 3 - 5 is 0.
    return left < 0 ? SetNumber(0) : SetNumber(left, units);
}

double BigNumber::Divide(const BigNumber& other) const
{
    // 0 is caught first, so that 0 / 0 gives 0 and not NaN.
    return number == 0 ? 0 : number / other.number * Scale(units - other.units);
}

bool BigNumber::IsBiggerThan(const BigNumber& other) const
{
    return units == other.units ? number >= other.number : units > other.units;
}

bool BigNumber::IsBiggerAndNotEquals(const BigNumber& other) const
{
    return units == other.units ? number > other.number : units > other.units;
}

bool BigNumber::Equals(const BigNumber& other) const
{
    return units == other.units && std::trunc(number) == std::trunc(other.number);
}

std::partial_ordering operator<=>(const BigNumber& a, const BigNumber& b)
{
    const int gap = a.units - b.units;
    // The side with the lower exponent is divided, not the other multiplied: over a huge gap it
    // shrinks to 0 instead of the other growing to infinity.
    return gap < 0 ? a.number / Scale(-gap) <=> b.number : a.number <=> b.number / Scale(gap);
}

BigNumber::Score BigNumber::FixNumberLowerThan1000() const
{
    Score score{number, units};
    for (; score.number > 1000; ++score.units)
        score.number /= 1000;
    return score;
}

std::string BigNumber::ToString() const
{
    if (units == 0 && number < 100000)
        return Rounded(number, 0);
    Score shown{number, units};
    if (units == 0 || number > 1000)
        shown = {number / 1000, units + 1};
    // Four digits for most amounts: 123,456 is shown as 123.5 with the first unit, 1500 * 1000^1
    // as 1.500 with the second.
    const int decimals = shown.number < 10 ? 3 : shown.number < 100 ? 2 : 1;
    return Rounded(shown.number, decimals) + UnitText(shown.units);
}

void to_json(Json& json, const BigNumber& value)
{
    json = {{"number", value.number}, {"units", value.units}};
}

void from_json(const Json& json, BigNumber& value)
{
    // An exponent that fails the check leaves the value as it was.
    if (const auto& units = json.at("units"); CanHold<int>(units))
        value = BigNumber(json.at("number").get<double>(), units.get<int>());
}

} // namespace game
