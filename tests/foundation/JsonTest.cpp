/*
 * Checks how JSON written by others is read into records, and how names and ids from outside are
 * cut down. A table of texts goes through FromOutside, get and ToJsonText, so the expected text
 * shows at once which members were taken and which kept their defaults. A null or a number that
 * does not fit costs just that member, while a broken or too deeply nested text is refused whole.
 */
#include "foundation/Json.h"

#include <gtest/gtest.h>

#include "foundation/OutsideText.h"

namespace game
{

namespace
{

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
    // The 7s in an expected text are defaults: 3000000000 does not fit an int, so number stays 7,
    // and a null among the rows is dropped. Nesting counts the outer object too: 99 arrays inside
    // it make 100 levels and pass, 100 arrays make 101 and throw.
    const std::pair<std::string, std::string> cases[] = {
        {R"({"number":1,"time":-2,"text":"\"1e999"})", R"({"number":1,"time":-2,"text":"\"1e999","rows":[]})"},
        {R"({"number":null,"text":null,"rows":[null,{}]})",
         R"({"number":7,"time":7,"text":"7","rows":[{"number":7,"time":7,"text":"7","rows":[]}]})"},
        {R"({"number":3000000000,"time":1e30})", R"({"number":7,"time":7,"text":"7","rows":[]})"},
        {R"({"number":-1e999,"time":2147483648})", R"({"number":7,"time":2147483648,"text":"7","rows":[]})"},
        {R"({"time":9223372036854775807})", R"({"number":7,"time":9223372036854775807,"text":"7","rows":[]})"},
        {R"({"time":9223372036854775808})", R"({"number":7,"time":7,"text":"7","rows":[]})"},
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
    const auto numbers = FromJsonText(R"({"held":3,"too large":1e30})").get<Dictionary<std::string, int>>();
    EXPECT_EQ(ToJsonText(numbers), R"({"held":3})");
}

TEST(JsonTest, NamesAndIdsOfOthersHaveAnEnd)
{
    const auto letters = [](int pairs)
    {
        std::string text;
        for (int i = 0; i < pairs; ++i)
            text += "é漢"; // of two and three bytes
        return text;
    };
    // 200 pairs are cut to 16, which is 32 characters or 80 bytes, with no character split.
    EXPECT_EQ(OutsideText::Name(letters(200)), letters(16));
    EXPECT_EQ(OutsideText::Name("\n[u]Zoë\r\n\x1B[31m"), "[u]Zoë   [31m");
    // An id is not shortened: 64 characters pass whole, and one more gives an empty id.
    EXPECT_EQ(OutsideText::Id(letters(32)), letters(32));
    EXPECT_EQ(OutsideText::Id(letters(32) + "7"), "");
    EXPECT_EQ(OutsideText::Id("7\n"), "");
}

} // namespace

} // namespace game
