/*
 * Checks that an id keeps its last eight characters, counted as characters and not bytes, behind a
 * prefix.
 */
#include "net/ShortId.h"

#include <gtest/gtest.h>

namespace game
{

namespace
{

TEST(ShortIdTest, IsTheEndOfALongOne)
{
    EXPECT_EQ(ShortId("1234567"), "MOXA_1234567");
    EXPECT_EQ(ShortId("12345678901234567890"), "MOXA_34567890");
    EXPECT_EQ(ShortId("é漢é漢é漢é漢é漢"), "MOXA_é漢é漢é漢é漢");
    EXPECT_EQ(ShortId(""), "");
}

} // namespace

} // namespace game
