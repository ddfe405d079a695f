/*
 * Checks a number kept as a double and an exponent, worth Number() times 1000 to the power of
 * Units(). ExpectParts looks at both parts, because one worth can have two forms, such as 1e6 with
 * 0 units and 1000 with 1 unit. The tests go from this normal form through arithmetic and
 * comparison to refused values, short texts and JSON. The texts for the units come from a function
 * set on the class, which the test that sets it must also take away.
 */
#include "foundation/numbers/BigNumber.h"

#include <cmath>
#include <limits>

#include <gtest/gtest.h>

namespace game
{

namespace
{

void ExpectParts(const BigNumber& value, double number, int units)
{
    EXPECT_DOUBLE_EQ(value.Number(), number);
    EXPECT_EQ(value.Units(), units);
}

TEST(BigNumberTest, KeepsItsNormalForm)
{
    // A number above 1e6 is divided by 1000 and its units go up, so 1000000.5 becomes 1000.0005
    // with 1 unit; exactly 1e6 stays. Below 1000 it goes the other way while there are units left:
    // 999 with 2 becomes 999000 with 1. Negative numbers and zero keep their units.
    ExpectParts({1e6}, 1e6, 0);
    ExpectParts({1000000.5}, 1000.0005, 1);
    ExpectParts({999, 2}, 999000, 1);
    ExpectParts({0.5, 1}, 500, 0);
    ExpectParts({5}, 5, 0);
    ExpectParts({-5, 2}, -5, 2);
    ExpectParts(BigNumber(1500, 3).Times(0), 0, 3);
}

TEST(BigNumberTest, AddsAcrossExponents)
{
    ExpectParts(BigNumber(2000, 1) + 500, 2000.5, 1);
    ExpectParts(BigNumber(500) + BigNumber(2000, 1), 2000.5, 1);
    // A zero may still carry units from before; the sum must take those of the other side.
    ExpectParts(BigNumber(0, 3) + 5, 5, 0);
    ExpectParts(BigNumber(5) + BigNumber(0, 3), 5, 0);
    // So small a part is lost beside the larger one, which must come out unchanged.
    ExpectParts(BigNumber(1000, 60) + 1, 1000, 60);
}

TEST(BigNumberTest, TakesAwayWhatThereIs)
{
    ExpectParts(BigNumber(500) - 2000, 0, 0);
    ExpectParts(BigNumber(500) - BigNumber(1500, 1), 500, 0); // too much by far: nothing is taken
    // Six units apart, nothing is taken. Five units apart, as in the next check, 1e6 is still 1e-9
    // of the larger unit and makes a difference.
    ExpectParts(BigNumber(1000, 6) - BigNumber(1e6, 0), 1000, 6);
    EXPECT_LT(BigNumber(1000, 5) - BigNumber(1e6, 0), BigNumber(1000, 5));
    ExpectParts(BigNumber(1e6) - BigNumber(1000, 1), 0, 0); // the same amount in two forms
}

TEST(BigNumberTest, ComparesByExponentOrByWorth)
{
    const BigNumber zero = BigNumber(1500, 3) * 0;
    // IsBiggerThan looks at the units first, so a zero with 3 units beats 5. The operators go by
    // worth.
    EXPECT_TRUE(zero.IsBiggerThan(5));
    EXPECT_LT(zero, 5);
    EXPECT_EQ(zero, 0);

    const BigNumber million = 1e6;
    const BigNumber sameMillion(1000, 1);
    EXPECT_FALSE(million.IsBiggerThan(sameMillion));
    EXPECT_EQ(million, sameMillion);

    // Despite its name it is also true for equal values; IsBiggerAndNotEquals leaves those out.
    EXPECT_TRUE(million.IsBiggerThan(million));
    EXPECT_FALSE(million.IsBiggerAndNotEquals(million));
    EXPECT_GT(BigNumber(2000, 2), BigNumber(999000, 1));
    // Equals compares whole numbers with the fraction cut off, so 7.2 and 7.9 are both 7.
    EXPECT_TRUE(BigNumber(7.2).Equals(7.9));
}

TEST(BigNumberTest, DividesAndLeavesBothAlone)
{
    const BigNumber small = 3000;
    const BigNumber big(1500, 1);
    // 3000 / 1500000. Both sides must be brought to the same units without changing the operands,
    // which the checks below look at.
    EXPECT_DOUBLE_EQ(small / big, 0.002);
    EXPECT_DOUBLE_EQ(big / small, 500);
    ExpectParts(small, 3000, 0);
    ExpectParts(big, 1500, 1);
    // Zero by zero gives 0, not a NaN.
    EXPECT_EQ(BigNumber() / BigNumber(), 0);
}

TEST(BigNumberTest, NeverBecomesInfinite)
{
    const double infinite = std::numeric_limits<double>::infinity();
    // A change that would not leave a finite number is refused, and the old value stays.
    ExpectParts(BigNumber(5).Times(infinite), 5, 0);
    ExpectParts(BigNumber(5).Add(std::nan("")), 5, 0);
    ExpectParts(BigNumber(5).SetNumber(-infinite), 5, 0);
    // 2e6 would have to move up one unit, which no int can hold any more.
    ExpectParts(BigNumber(5).SetNumber(2e6, std::numeric_limits<int>::max()), 5, 0);
}

TEST(BigNumberTest, ShowsShortTexts)
{
    // Static, because the function hands out a reference to it. The fifth text belongs to 5 units,
    // which are shown without one: 2000 with 4 units is "2.000".
    static const std::vector<std::string> units{"K", "M", "B", "T", "never shown"};
    BigNumber::SetUnitTexts([]() -> const std::vector<std::string>& { return units; });
    // Up to 99999 the number is shown whole, above that with four digits and a unit: 123456 is
    // "123.5K". Halves go up, so 1.0005e6 ends in 1. Exactly 1000 is not carried on, hence
    // "1000.0M".
    const std::pair<BigNumber, const char*> cases[] = {
        {0, "0"},
        {0.5, "1"},
        {99999, "99999"},
        {123456, "123.5K"},
        {1234567, "1.235M"},
        {45.6e6, "45.60M"},
        {1.0005e6, "1.001M"},
        {{1000, 2}, "1000.0M"},
        {BigNumber(1500, 3) * 0, "0.000B"},
        {{2000, 3}, "2.000T"},
        {{2000, 4}, "2.000"},
        {-2.4, "-2"},
    };
    for (const auto& [value, text] : cases)
        EXPECT_EQ(value.ToString(), text);
    // The function is shared by all BigNumbers and must not stay behind for other tests.
    BigNumber::SetUnitTexts(nullptr);
}

TEST(BigNumberTest, FixesScoresBelow1000)
{
    // Kept as 1234.567 with 1 unit, and brought below 1000 by one more step.
    const auto score = BigNumber(1234567).FixNumberLowerThan1000();
    EXPECT_DOUBLE_EQ(score.number, 1.234567);
    EXPECT_EQ(score.units, 2);
}

TEST(BigNumberTest, SurvivesJson)
{
    const BigNumber value(1234.5678901234567, 7);
    const auto text = ToJsonText(value);
    const auto read = Json::parse(text).get<BigNumber>();
    // Compared exactly, since a saved number must not drift by even its last bit.
    EXPECT_EQ(read.Number(), value.Number());
    EXPECT_EQ(read.Units(), 7);
    EXPECT_EQ(ToJsonText(BigNumber(1500, 1)), R"({"number":1500.0,"units":1})");
    // Units that fit no int spoil the whole value; falling back to 0 units alone would have given
    // 5.
    EXPECT_EQ(Json::parse(R"({"number":5,"units":1e30})").get<BigNumber>(), 0) << "nothing can be so much";
}

} // namespace

} // namespace game
