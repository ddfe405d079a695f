/*
 * Checks how texts become numbers, flags and enum members. The functions share no state; bad text
 * ends in invalid_argument, and a whole number too large for its type in out_of_range. Blanks
 * around a value are allowed, but blanks inside it are not.
 */
#include "foundation/numbers/ConvertUtils.h"

#include <gtest/gtest.h>

#include "foundation/towns/BusinessType.h"
#include "foundation/towns/SceneId.h"

namespace game
{

namespace
{

TEST(ConvertUtilsTest, ReadsNumbers)
{
    using namespace ConvertUtils;
    EXPECT_EQ(Str2Int(std::nullopt), 0);
    EXPECT_EQ(Str2Int(" +12 "), 12);
    // Empty text counts as 0 here, though Str2Int and Str2Double throw on it.
    EXPECT_EQ(Str2Long(""), 0);
    EXPECT_EQ(Str2Long("-3000000000"), -3000000000);
    EXPECT_DOUBLE_EQ(Str2Double("1.5e3"), 1500);
    EXPECT_EQ(Str2Float("0.1"), 0.1f);

    for (const auto* text : {"", " ", "1.5", "x", "1 2", "+-1"})
        EXPECT_THROW(Str2Int(text), std::invalid_argument) << text;
    for (const auto* text : {"", "1,5", "nan", "inf", "0x10"})
        EXPECT_THROW(Str2Double(text), std::invalid_argument) << text;
    EXPECT_THROW(Str2Int("3000000000"), std::out_of_range);
}

TEST(ConvertUtilsTest, ReadsFlagsAndMembers)
{
    using namespace ConvertUtils;
    EXPECT_TRUE(Str2Bool(" tRue "));
    EXPECT_FALSE(Str2Bool("False"));
    // No text means false, but a "1" is refused rather than taken for true.
    EXPECT_FALSE(Str2Bool(""));
    EXPECT_THROW(Str2Bool("1"), std::invalid_argument);

    EXPECT_EQ(ParseEnum<SceneId>("scene4"), SceneId::Scene4);
    // The number of a member works as well as its name.
    EXPECT_EQ(ParseEnum<SceneId>("101"), SceneId::Event1);
    EXPECT_THROW(ParseEnum<SceneId>("Scene9"), std::invalid_argument);
    EXPECT_EQ(ParseEnum<BusinessType>("Hall"), static_cast<BusinessType>(-1));
}

} // namespace

} // namespace game
