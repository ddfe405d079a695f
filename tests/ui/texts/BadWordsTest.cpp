/*
 * Runs a table of texts through the masking of bad words, which changes the text in place and
 * returns whether it found one.
 */
#include "ui/texts/BadWords.h"

#include <stdexcept>

#include <gtest/gtest.h>

namespace game
{

namespace
{

TEST(BadWordsTest, MasksThemWhereverTheyStand)
{
    // The mask stands for a character, not a byte: four Cyrillic letters give four masks. One
    // foreign character may stand between the two Chinese ones, two may not, and darn may not be
    // split by a space. The mask for baa holds an a itself and is not searched again: babab.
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
        const auto before = text;
        EXPECT_EQ(MaskBadWords(text, words, mask), before != result || before == "Xx");
        EXPECT_EQ(text, result);
    }
    std::string text = "a";
    EXPECT_THROW(MaskBadWords(text, {"a"}, ""), std::invalid_argument);
}

} // namespace

} // namespace game
