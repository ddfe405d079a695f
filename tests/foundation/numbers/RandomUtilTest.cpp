/*
 * Checks random draws by bounds, by weight and by order. Ranges with a single possible result need
 * no seed; the draws by weight set the shared generator first, so that their counts repeat.
 */
#include "foundation/numbers/RandomUtil.h"

#include <algorithm>
#include <array>
#include <map>

#include <gtest/gtest.h>

namespace game
{

namespace
{

TEST(RandomUtilTest, StaysWithinItsBounds)
{
    EXPECT_EQ(RandomUtil::GetRandom(3, 3), 3);
    EXPECT_EQ(RandomUtil::GetRandom(1), 0);
    EXPECT_THROW(RandomUtil::GetRandom(-1), std::out_of_range);
    EXPECT_THROW(RandomUtil::GetRandomT(std::vector<int>()), std::out_of_range);
    // 3 and 4 are the sole numbers in these ranges; with the flag set, 3 turns negative.
    EXPECT_EQ(RandomUtil::GetRandomFocusPower(3, 4, true), -3);
    EXPECT_EQ(RandomUtil::GetRandomFocusPower(4, 5, true), 4);
}

TEST(RandomUtilTest, DrawsByWeight)
{
    RandomUtil::Generator().seed(1);
    std::map<int, int> drawn;
    for (int i = 0; i < 4000; ++i)
        ++drawn[RandomUtil::GetRandomNumberByWeight(std::array<RandomBody, 3>{{{1, 10}, {0, 11}, {3, 12}}})];
    // Value 11 has weight 0 and must not turn up.
    EXPECT_EQ(drawn.size(), 2u);
    // Three parts of four in 4000 draws.
    EXPECT_NEAR(drawn[12], 3000, 150);

    EXPECT_EQ(RandomUtil::GetRandomNumberByWeight(std::array<RandomBody, 2>{{{2, 7}, {-1, 8}}}), 7);
    EXPECT_EQ(RandomUtil::GetRandomNumberByWeight({}), 0);
}

TEST(RandomUtilTest, SortsWithTheFirstLast)
{
    const std::vector list{1, 2, 3, 4};
    auto sorted = RandomUtil::RandomSort(list);
    // The first element goes to the end; the sort below shows that the rest is still there.
    EXPECT_EQ(sorted.back(), 1);
    std::ranges::sort(sorted);
    EXPECT_EQ(sorted, list);
}

} // namespace

} // namespace game
