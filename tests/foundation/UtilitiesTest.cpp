// Conversions, JSON, times and random draws.
#include <algorithm>
#include <array>
#include <clocale>
#include <map>

#include "engine/Scene.h"
#include "foundation/BusinessType.h"
#include "foundation/ConvertUtils.h"
#include "foundation/Json.h"
#include "foundation/RandomUtil.h"
#include "foundation/SceneId.h"
#include "foundation/TimeUtil.h"

namespace game
{

namespace
{

// The defaults are 7 and not 0, so that a member left alone can be told from one that was zeroed.
struct Row
{
    int number = 7;
    std::int64_t time = 7;
    std::string text = "7";
    std::vector<Row> rows;
    JSON_RECORD(Row, number, time, text, rows)
};

TEST(JsonTest, ReadsWhatOthersWrite)
{
    const auto nested = [](std::size_t depth) { return std::string(depth, '[') + std::string(depth, ']'); };
    // Two kinds of trouble are kept apart. A null or a number out of range leaves its member at 7,
    // as with 1e30 for time, while a cut-off text, a number for a string or more than 100 levels
    // throw, and read stays "none".
    const std::pair<std::string, std::string> cases[] = {
        {R"({"number":1,"time":-2,"text":"\"1e999"})", R"({"number":1,"time":-2,"text":"\"1e999","rows":[]})"},
        {R"({"number":null,"text":null,"rows":[null,{}]})",
         R"({"number":7,"time":7,"text":"7","rows":[{"number":7,"time":7,"text":"7","rows":[]}]})"},
        {R"({"number":3000000000,"time":1e30})", R"({"number":7,"time":7,"text":"7","rows":[]})"},
        {R"({"number":-1e999,"time":2147483648})", R"({"number":7,"time":2147483648,"text":"7","rows":[]})"},
        {"{\"number\":1", "none"},
        {R"({"text":3})", "none"},
        {"{\"other\":" + nested(99) + "}", R"({"number":7,"time":7,"text":"7","rows":[]})"},
        {"{\"other\":" + nested(100) + "}", "none"},
        {nested(100'000), "none"},
        {"", "none"},
    };
    for (const auto& [text, expected] : cases)
    {
        std::string read = "none";
        try
        {
            read = ToJsonText(FromOutside(text).get<Row>());
        }
        catch (const Json::exception&)
        {
        }
        EXPECT_EQ(read, expected) << text.substr(0, 100);
    }
    // An entry whose number does not fit an int is left out of the dictionary; the others stay.
    const auto numbers = FromJsonText(R"({"held":3,"too large":1e30})").get<Dictionary<std::string, int>>();
    EXPECT_EQ(ToJsonText(numbers), R"({"held":3})");
}

TEST(ConvertUtilsTest, ReadsNumbers)
{
    using namespace ConvertUtils;
    EXPECT_EQ(Str2Int(std::nullopt), 0);
    EXPECT_EQ(Str2Int(" +12 "), 12);
    // An empty text is 0 for Str2Long, but Str2Int and Str2Double refuse it below.
    EXPECT_EQ(Str2Long(""), 0);
    EXPECT_EQ(Str2Long("-3000000000"), -3000000000);
    EXPECT_DOUBLE_EQ(Str2Double("1.5e3"), 1500);
    EXPECT_EQ(Str2Float("0.1"), 0.1f);

    for (const auto* text : {"", " ", "1.5", "x", "1 2", "+-1"})
        EXPECT_THROW(Str2Int(text), std::invalid_argument) << text;
    // The decimal sign is a point, and words or hexadecimal forms that the C library would read
    // are refused.
    for (const auto* text : {"", "1,5", "nan", "inf", "0x10"})
        EXPECT_THROW(Str2Double(text), std::invalid_argument) << text;
    // Well written but above 2147483647, hence another exception than for bad text.
    EXPECT_THROW(Str2Int("3000000000"), std::out_of_range);
}

TEST(ConvertUtilsTest, ReadsFlagsAndMembers)
{
    using namespace ConvertUtils;
    EXPECT_TRUE(Str2Bool(" tRue "));
    EXPECT_FALSE(Str2Bool("False"));
    EXPECT_FALSE(Str2Bool(""));
    EXPECT_THROW(Str2Bool("1"), std::invalid_argument);

    EXPECT_EQ(ParseEnum<SceneId>("scene4"), SceneId::Scene4);
    // Members are found by name in any case or by their number; 101 is Event1.
    EXPECT_EQ(ParseEnum<SceneId>("101"), SceneId::Event1);
    EXPECT_THROW(ParseEnum<SceneId>("Scene9"), std::invalid_argument);
    // This member has a negative value, which must not be mistaken for "not found".
    EXPECT_EQ(ParseEnum<BusinessType>("Hall"), static_cast<BusinessType>(-1));
}

TEST(ConvertUtilsTest, MasksWords)
{
    // The mask is written once for each masked character, so "darn" becomes four stars. A '*'
    // inside a word does not count: "da*rn" still finds "darn". One foreign character between the
    // two of "五星" is masked along with them, two are not, and "d arn" shows that a gap is not
    // allowed in that word. In "ddarn" the search must begin again at the second d. In "baa" both
    // a's become "ab", and what was put in is not searched again.
    struct
    {
        std::string text;
        std::vector<std::string> words;
        std::string mask, result;
    } cases[] = {
        {"Oh DaRn it", {"darn"}, "*", "Oh **** it"},
        {"darndarn", {"", "**", "da*rn"}, "*", "********"},
        {"d arn", {"darn"}, "*", "d arn"},
        {"dad, ddarn", {"darn"}, "*", "dad, d****"},
        {"五x星y", {"五星"}, "*", "***y"},
        {"五xx星", {"五星"}, "*", "五xx星"},
        {"Ёлка", {"ёлка"}, "#", "####"},
        {"Xx", {"X"}, "x", "xx"},
        {"baa", {"a"}, "ab", "babab"},
    };
    for (auto& [text, words, mask, result] : cases)
    {
        // Filter changes the text in place, so the copy must be taken before the call.
        const auto before = text;
        EXPECT_EQ(ConvertUtils::Filter(text, words, mask), before != result || before == "Xx");
        EXPECT_EQ(text, result);
    }
    std::string text = "a";
    EXPECT_THROW(ConvertUtils::Filter(text, {"a"}, ""), std::invalid_argument);

    EXPECT_EQ(ConvertUtils::GetUserDisId("1234567"), "MOXA_1234567");
    // The last eight characters of a long id are kept; an empty id gets no prefix either.
    EXPECT_EQ(ConvertUtils::GetUserDisId("12345678901234567890"), "MOXA_34567890");
    EXPECT_EQ(ConvertUtils::GetUserDisId(""), "");
}

TEST(TimeUtilTest, KnowsDays)
{
    using namespace TimeUtil;
    EXPECT_FALSE(IsSameDay(86399, 86400));
    EXPECT_TRUE(IsSameDay(86400, 172799));
    EXPECT_TRUE(IsSameDay(-1, 1));
    EXPECT_TRUE(IsNextDay(86399, 86400));
    // The order counts: the second time must lie on the day after the first.
    EXPECT_FALSE(IsNextDay(86400, 86399));
    // Midnight itself belongs to the day it begins, so the answer is the next midnight: 172800 is
    // the start of day 2 and 259200 that of day 3.
    EXPECT_EQ(GetTomorrowBeginUTCSeconds(172800), 259200);
    EXPECT_EQ(GetTomorrowBeginUTCSeconds(172801), 259200);
    // Days are counted, not hours: the times lie five seconds less than four days apart, but on
    // days 10 and 14.
    EXPECT_TRUE(DifferFourDays(10 * 86400 + 5, 14 * 86400));
    EXPECT_FALSE(DifferFourDays(10 * 86400, 15 * 86400));
    EXPECT_FALSE(DifferFourDays(14 * 86400, 10 * 86400));
    EXPECT_EQ(GetDateNumber(0), 19700101);
    // A leap day in a year divisible by 400, written as year, month and day in one number.
    EXPECT_TRUE(IsSameDate(951782400, 20000229));
}

TEST(TimeUtilTest, WritesLengthsOfTime)
{
    using namespace TimeUtil;
    // 3725.9 is 3600 + 120 + 5 seconds with the fraction cut off. Negative lengths become zero,
    // and hours run past two digits instead of turning into days.
    EXPECT_EQ(GetTimeStrFromSeconds(3725.9), "01:02:05");
    EXPECT_EQ(GetTimeStrFromSeconds(-5), "00:00:00");
    EXPECT_EQ(GetTimeStrFromSeconds(360000), "100:00:00");
    // This one takes milliseconds: 1500 are one whole second.
    EXPECT_EQ(GetTimeHourString(1500), "00:00:01");
    EXPECT_EQ(GetTimeHMFromSeconds(59), "00:00");
    EXPECT_EQ(GetTimeHMFromSeconds(90000), "25:00");
    EXPECT_EQ(GetDHMS(93784), "1d 2h 3m 4s");
    // An infinite length fits no integer; the text is left open here as long as it does not turn
    // negative.
    EXPECT_FALSE(GetTimeStrFromSeconds(1 / 0.0).starts_with('-'));
}

class TimeUtilClockTest : public Scene
{
};

TEST_F(TimeUtilClockTest, FollowsTheGamesClock)
{
    // The clock is set in milliseconds. The last day of a month is chosen so that tomorrow falls
    // into February.
    world.Time().DriveUtc(1706684709042);
    EXPECT_EQ(TimeUtil::GetCurrentTimeString(), "2024-01-31T07:05:09.042Z");
    EXPECT_EQ(TimeUtil::GetTomorrowBeginUTCSeconds(), 1706745600);
    // Ten frames of one second each move the UTC time from 1706684709 to 1706684719.
    Frames(10, 1);
    EXPECT_EQ(TimeUtil::GetCurrentUTCSeconds(), 1706684719);
}

TEST(RandomUtilTest, StaysWithinItsBounds)
{
    EXPECT_EQ(RandomUtil::GetRandom(3, 3), 3);
    // The upper bound is left out, so a bound of 1 leaves 0 alone. Equal bounds give that number,
    // and a negative one throws.
    EXPECT_EQ(RandomUtil::GetRandom(1), 0);
    EXPECT_THROW(RandomUtil::GetRandom(-1), std::out_of_range);
    EXPECT_THROW(RandomUtil::GetRandomT(std::vector<int>()), std::out_of_range);
    // A range one wide leaves nothing to chance, so the sign can be checked: with the flag set, 3
    // comes back negative and 4 does not.
    EXPECT_EQ(RandomUtil::GetRandomFocusPower(3, 4, true), -3);
    EXPECT_EQ(RandomUtil::GetRandomFocusPower(4, 5, true), 4);
}

TEST(RandomUtilTest, DrawsByWeight)
{
    // A fixed seed makes the counts the same from run to run.
    RandomUtil::Generator().seed(1);
    std::map<int, int> drawn;
    for (int i = 0; i < 4000; ++i)
        ++drawn[RandomUtil::GetRandomNumberByWeight(std::array<RandomBody, 3>{{{1, 10}, {0, 11}, {3, 12}}})];
    // Two values and not three, since weight 0 is never drawn. This must be checked before
    // drawn[12], because reading a map that way can add an entry.
    EXPECT_EQ(drawn.size(), 2u);
    // The weights add up to 4, so 12 is due in three of four draws. The spread is about 27, which
    // makes 150 a wide margin.
    EXPECT_NEAR(drawn[12], 3000, 150);

    // A negative weight counts as none, which leaves 7 as the sole choice; with no entries at all
    // the answer is 0.
    EXPECT_EQ(RandomUtil::GetRandomNumberByWeight(std::array<RandomBody, 2>{{{2, 7}, {-1, 8}}}), 7);
    EXPECT_EQ(RandomUtil::GetRandomNumberByWeight({}), 0);
}

TEST(RandomUtilTest, SortsWithTheFirstLast)
{
    const std::vector list{1, 2, 3, 4};
    auto sorted = RandomUtil::RandomSort(list);
    EXPECT_EQ(sorted.back(), 1);
    // Sorting a shuffled copy must give back the list, which shows that nothing was lost or
    // doubled.
    std::ranges::sort(sorted);
    EXPECT_EQ(sorted, list);
}

} // namespace

} // namespace game
