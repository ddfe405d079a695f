// An amount of the economy: a mantissa and an exponent to base 1000. It grows without end and is shown as a short text
// with a unit.
//
// The mantissa of an amount above 0 stays between 1000 and 1,000,000 unless the exponent is 0. An operation whose
// result is infinite or not a number leaves the amount as it was.
#pragma once

#include <compare>
#include <string>
#include <vector>

#include "foundation/Json.h"

namespace game
{

class BigNumber
{
public:
    BigNumber() = default;
    BigNumber(double number, int units = 0) { SetNumber(number, units); }

    double Number() const { return number; }
    int Units() const { return units; }
    BigNumber& SetNumber(double newNumber, int newUnits = 0);

    BigNumber& Add(const BigNumber& other);
    // Never goes below 0. Taking away too much, in a higher exponent, is logged and changes nothing: compare first.
    BigNumber& Minus(const BigNumber& other);
    BigNumber& Times(double factor) { return SetNumber(number * factor, units); }
    BigNumber& Times(const BigNumber& factor) { return SetNumber(number * factor.number, units + factor.units); }
    double Divide(const BigNumber& other) const;

    // These two look at the exponent first, so 0 * 1000^3 counts as bigger than 5, and 1,000,000 as smaller than
    // 1000 * 1000^1. The operators compare what the amounts are worth.
    bool IsBiggerThan(const BigNumber& other) const; // or equal
    bool IsBiggerAndNotEquals(const BigNumber& other) const;
    bool Equals(const BigNumber& other) const; // in exponent and whole mantissa

    // The amount with a mantissa of at most 1000, as leaderboards write it.
    struct Score
    {
        double number;
        int units;
    };
    Score FixNumberLowerThan1000() const;

    std::string ToString() const;

    // Where the unit texts come from: that of the thousands first. The last one of the list is never shown.
    using UnitTexts = const std::vector<std::string>& (*)();
    static void SetUnitTexts(UnitTexts source);

    friend BigNumber operator+(BigNumber a, const BigNumber& b) { return a.Add(b); }
    friend BigNumber operator-(BigNumber a, const BigNumber& b) { return a.Minus(b); }
    friend BigNumber operator*(BigNumber a, double factor) { return a.Times(factor); }
    friend double operator/(const BigNumber& a, const BigNumber& b) { return a.Divide(b); }
    friend std::partial_ordering operator<=>(const BigNumber& a, const BigNumber& b);
    friend bool operator==(const BigNumber& a, const BigNumber& b) { return (a <=> b) == 0; }

    friend void to_json(Json& json, const BigNumber& value);
    friend void from_json(const Json& json, BigNumber& value);

private:
    double number = 0;
    int units = 0;
};

} // namespace game
