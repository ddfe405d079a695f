/*
 * Checks the day arithmetic and the time formats with fixed numbers, mostly at the borders of a
 * day of 86400 seconds. The first two tests pass their times in and need no clock. The last one
 * needs a Scene, because the functions without an argument follow the clock of its world.
 */
#include "foundation/time/TimeUtil.h"

#include "engine/Scene.h"

namespace game
{

namespace
{

TEST(TimeUtilTest, KnowsDays)
{
    using namespace TimeUtil;
    EXPECT_FALSE(IsSameDay(86399, 86400));
    EXPECT_TRUE(IsSameDay(86400, 172799));
    // Both sides of second 0 count as one day, as they do when a division by 86400 cuts towards
    // zero.
    EXPECT_TRUE(IsSameDay(-1, 1));
    EXPECT_TRUE(IsNextDay(86399, 86400));
    EXPECT_FALSE(IsNextDay(86400, 86399));
    EXPECT_EQ(GetTomorrowBeginUTCSeconds(172800), 259200);
    EXPECT_EQ(GetTomorrowBeginUTCSeconds(172801), 259200);
    // Day numbers are compared, not lengths: these two are 5 seconds short of four full days.
    EXPECT_TRUE(DifferFourDays(10 * 86400 + 5, 14 * 86400));
    EXPECT_FALSE(DifferFourDays(10 * 86400, 15 * 86400));
    EXPECT_FALSE(DifferFourDays(14 * 86400, 10 * 86400));
    EXPECT_EQ(GetDateNumber(0), 19700101);
    EXPECT_TRUE(IsSameDate(951782400, 20000229));
}

TEST(TimeUtilTest, WritesLengthsOfTime)
{
    using namespace TimeUtil;
    EXPECT_EQ(GetTimeStrFromSeconds(3725.9), "01:02:05");
    EXPECT_EQ(GetTimeStrFromSeconds(-5), "00:00:00");
    EXPECT_EQ(GetTimeStrFromSeconds(360000), "100:00:00");
    // This one takes milliseconds, so 1500 is one whole second.
    EXPECT_EQ(GetTimeHourString(1500), "00:00:01");
    EXPECT_EQ(GetTimeHMFromSeconds(59), "00:00");
    EXPECT_EQ(GetTimeHMFromSeconds(90000), "25:00");
    EXPECT_EQ(GetDHMS(93784), "1d 2h 3m 4s");
    // An endless length must not turn negative on its way to whole numbers.
    EXPECT_FALSE(GetTimeStrFromSeconds(1 / 0.0).starts_with('-'));
}

class TimeUtilClockTest : public Scene
{
};

TEST_F(TimeUtilClockTest, FollowsTheGamesClock)
{
    world.Time().DriveUtc(1706684709042);
    EXPECT_EQ(TimeUtil::GetCurrentTimeString(), "2024-01-31T07:05:09.042Z");
    EXPECT_EQ(TimeUtil::GetTomorrowBeginUTCSeconds(), 1706745600);
    // Ten frames of one second each move the clock from 1706684709 to 1706684719.
    Frames(10, 1);
    EXPECT_EQ(TimeUtil::GetCurrentUTCSeconds(), 1706684719);
}

} // namespace

} // namespace game
