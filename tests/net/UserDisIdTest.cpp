/*
 * Checks the displayed user id: a prefix and at most eight final characters, where é and 漢 count
 * as one each.
 */
#include "net/UserDisId.h"

#include <gtest/gtest.h>

namespace game
{

namespace
{

TEST(UserDisIdTest, IsTheEndOfALongOne)
{
    EXPECT_EQ(GetUserDisId("1234567"), "MOXA_1234567");
    EXPECT_EQ(GetUserDisId("12345678901234567890"), "MOXA_34567890");
    EXPECT_EQ(GetUserDisId("é漢é漢é漢é漢é漢"), "MOXA_é漢é漢é漢é漢");
    EXPECT_EQ(GetUserDisId(""), "");
}

} // namespace

} // namespace game
