/*
 * Checks line breaking, shrinking, measuring, markup and pictures in the text with a made-up font,
 * so that the results can be worked out by hand. At size 10 a letter is 5 wide, other characters
 * are 10, and a line is 10 high. Places run to the right from 0 and downwards into the negative.
 * Most tests go through Style and Printed, which turn a layout back into text with its line ends
 * marked; the others read places and sizes directly.
 */
#include "engine/draw/TextLayout.h"

#include <random>

#include <gtest/gtest.h>

#include "engine/draw/Atlas.h"
#include "engine/draw/Utf8.h"

using namespace engine;

namespace
{

// Letters are half as wide as high, all others are squares; a line is as high as the font.
class PlainFont : public FontMetrics
{
public:
    // All measures are parts of the font size: at size 10 a letter takes 5, a Chinese character
    // 10, and the pair AV moves together by 1.
    float Advance(char32_t character) const override { return character < 0x2000 ? 0.5f : 1; }
    float Kerning(char32_t left, char32_t right) const override { return left == 'A' && right == 'V' ? -0.1f : 0; }
    float LineHeight() const override { return 1; }
    float Baseline() const override { return 0.8f; }
};

// Styles keep a pointer to it, so it has to outlive them all.
const PlainFont font;

TextStyle Style(float width = TextStyle::unlimited)
{
    TextStyle style;
    style.font = &font;
    style.size = 10;
    style.width = width;
    return style;
}

// What is printed, with a bar between lines and "*" for a picture.
std::string Printed(const TextLayout& layout, std::string_view source)
{
    std::string printed;
    for (const auto& line : layout.Lines())
    {
        for (auto i = line.first; i < line.end; ++i)
        {
            const auto& character = layout.Characters()[i];
            // Moves from the first byte of the character to the first byte after it, so that
            // letters of several bytes are copied whole. The source must be the text that was
            // arranged.
            auto end = std::size_t{character.byte};
            NextCharacter(source, end);
            // The code 0 stands for a picture. A line break belongs to its line but is not
            // printed, as the bar already shows it.
            if (character.code != '\n')
                printed += character.code ? source.substr(character.byte, end - character.byte) : "*";
        }
        printed += '|';
    }
    return printed;
}

std::string Printed(std::string_view text, const TextStyle& style)
{
    TextLayout layout;
    layout.Arrange(text, style);
    return Printed(layout, text);
}

} // namespace

TEST(TextLayout, RunningNumbersKeepTheirWidth)
{
    struct NarrowOne : PlainFont
    {
        float Advance(char32_t character) const override { return character == '1' ? 0.3f : 0.5f; }
        // Would pull each 4 closer and make "8.44K" 2 narrower than its five places of 5.
        float Kerning(char32_t, char32_t right) const override { return right == '4' ? -0.1f : 0; }
    } narrowOne;
    auto style = Style();
    style.font = &narrowOne;
    style.evenDigits = true;
    TextLayout layout;
    for (const auto* text : {"1.11K", "8.44K"})
    {
        layout.Arrange(text, style);
        // Without even digits "1.11K" would be only 19 wide, with three ones of 3 and two
        // characters of 5.
        EXPECT_FLOAT_EQ(layout.Size().x, 25) << text;
    }
    layout.Arrange("10", style);
    // A one is 3 wide in a place of 5, so (5 - 3) / 2 = 1 is free on each side.
    EXPECT_FLOAT_EQ(layout.Characters()[0].left, 1); // in the middle of its place
    EXPECT_FLOAT_EQ(layout.Characters()[1].left, 5);
}

TEST(TextLayout, BreaksLinesWhereTheLanguageAllows)
{
    // A width of 50 holds ten letters or five squares. The five signs before the comma would just
    // fit, but then the comma would begin a line, so the fifth goes down with it.
    const struct
    {
        std::string_view text, lines;
    } cases[] = {
        {"", ""},
        {"one two three", "one two |three|"},
        {"one  two   ", "one  two   |"}, // blanks at the end take no room
        {"abcdefghijklm n", "abcdefghij|klm n|"},
        {"a\n\nb\n", "a||b||"},
        {"well-known -5000", "well-known |-5000|"},
        {"扩大生意", "扩大生意|"},
        {"扩大生意了，开店", "扩大生意|了，开店|"}, // a comma never begins a line
        {"扩大生意「开店", "扩大生意|「开店|"},     // a bracket never ends one
        {"お店Lv.12です", "お店Lv.12|です|"},
        {"ここは店です", "ここは|店です|"}, // a Japanese line ends with a phrase,
        {"ハンバーガー", "ハンバー|ガー|"}, // if it can
    };
    for (const auto& [text, lines] : cases)
        EXPECT_EQ(Printed(text, Style(50)), lines) << text;

    // A little smaller, if that is all it takes.
    auto shrinking = Style(54);
    // Six squares need 60 at size 10, but exactly 54 at size 9, so the line stays whole.
    shrinking.shrink = true;
    EXPECT_EQ(Printed("ハンバーグ。", shrinking), "ハンバーグ。|");

    // No lonely word below a centred line.
    auto style = Style(55);
    // Eleven letters and blanks take just 55, so only "ten" is left over. When centred, "six" goes
    // down with it.
    EXPECT_EQ(Printed("one two six ten", style), "one two six |ten|");
    style.alignment = TextAlignment::Center;
    EXPECT_EQ(Printed("one two six ten", style), "one two |six ten|");
}

TEST(TextLayout, CutsWhatHasNoRoom)
{
    auto style = Style(50);
    // What follows the first line is dropped, and the tags take no room in it.
    style.maxLines = 1;
    EXPECT_EQ(Printed("[u]one two[/u] three four", style), "one two |");

    style.maxLines = 0;
    // No width at all gives no lines, and a width that is not a number must not slip through the
    // comparison.
    for (const float width : {0.0f, -3.0f, std::nanf("")})
        EXPECT_EQ(Printed("text", Style(width)), "") << width;
    // Narrower than any letter, yet each line takes one, or the breaking would never come to an
    // end.
    EXPECT_EQ(Printed("text", Style(1)), "t|e|x|t|");
}

TEST(TextLayout, ShrinksToTheLargestSizeThatHasRoom)
{
    auto style = Style(50);
    style.shrink = true;
    // Two lines at size 10 need 20; at size 9 they need 18, and all 13 characters on one line
    // would be 58.5 wide.
    style.height = 18;
    TextLayout layout;
    layout.Arrange("one two three", style);
    EXPECT_EQ(layout.FontSize(), 9);
    EXPECT_EQ(layout.Lines().size(), 2u);

    // Twenty letters fit into 50 only at size 5. Broken in two they would have room at size 9, as
    // 11 and 9 letters, but a word is not broken to stay larger.
    layout.Arrange("abcdefghijklmnopqrst", style); // words stay whole
    EXPECT_EQ(layout.FontSize(), 5);
    EXPECT_EQ(layout.Lines().size(), 1u);
    EXPECT_LE(layout.Size().x, 50);
}

TEST(TextLayout, MeasuresWithKerningAndSpacing)
{
    auto style = Style();
    style.spacing = {2, 3};
    TextLayout layout;
    layout.Arrange("AVA\nB", style);
    // Spacing stands only between characters: three letters of 5, less 1 for AV, plus twice 2,
    // make 18.
    EXPECT_FLOAT_EQ(layout.Size().x, 5 - 1 + 2 + 5 + 2 + 5);
    EXPECT_FLOAT_EQ(layout.Size().y, 23);
    // The second line begins at -10 - 3 = -13, and its baseline is 8 further down.
    EXPECT_FLOAT_EQ(layout.Lines()[1].baseline, -13 - 8);

    style.alignment = TextAlignment::Right;
    layout.Arrange("AVA\nB", style);
    EXPECT_FLOAT_EQ(layout.Characters().back().right, layout.Size().x);
    style.width = 100;
    style.alignment = TextAlignment::Center;
    layout.Arrange("B", style);
    // The free room is halved: (100 - 5) / 2 = 47.5.
    EXPECT_FLOAT_EQ(layout.Characters().back().left, 47.5f);
}

TEST(TextLayout, ReadsMarkup)
{
    TextLayout layout;
    const std::string_view text = "é[FF0000]a[00ff00]b[-]c[-]d[-][u]e[url=1/7]f[/u]g[/url]h";
    layout.Arrange(text, Style());
    ASSERT_EQ(Printed(layout, text), "éabcdefgh|");
    const auto& characters = layout.Characters();
    // Each number is a place in Colors, -1 the colour of the text itself. An end tag goes back to
    // the colour before, so c is red again; the one after d finds nothing to end and does no harm.
    const int colors[] = {-1, 0, 1, 0, -1, -1, -1, -1, -1};
    for (std::size_t i = 0; i < characters.size(); ++i)
    {
        EXPECT_EQ(characters[i].color, colors[i]) << i;
        EXPECT_EQ(characters[i].underlined, i == 5 || i == 6) << i;
    }
    EXPECT_EQ(layout.Colors()[1], Color::Parse("00FF00"));
    // The two bytes of é and the eight of the colour tag come before it.
    EXPECT_EQ(characters[1].byte, 10u); // é has two

    // Five below the top is the middle of the first line. The link covers f and g and overlaps the
    // underlining of e and f.
    const auto at = [&](std::size_t i) { return layout.LinkAt({characters[i].left + 1, -5}); };
    EXPECT_EQ(at(5), "");
    EXPECT_EQ(at(6), "1/7");
    EXPECT_EQ(at(7), "1/7");
    EXPECT_EQ(at(8), "");
    EXPECT_EQ(layout.LinkAt({characters[6].left + 1, 5}), "");

    // A tag that is cut off, unknown or has wrong digits stays in the text as it was written.
    for (const std::string_view plain : {"[", "[]", "[zz]", "[FF00]", "[url=x", "[GG0000]", "a]b", "[[u"})
        EXPECT_EQ(Printed(plain, Style()), std::string(plain) + '|');
    auto letters = Style();
    letters.markup = false;
    EXPECT_EQ(Printed("[u]x", letters), "[u]x|");
}

TEST(TextLayout, PutsPicturesIntoTheLine)
{
    Atlas atlas("Icons", "1");
    SpriteImage coin;
    coin.name = "coin";
    coin.size = {80, 120}; // at the size of the text: 20 and 30
    atlas.Add(coin);
    const AtlasSymbols symbols(atlas);
    auto style = Style();
    style.symbols = &symbols;

    const std::string_view text = "a[#coin]b[#Coin]\nc";
    TextLayout layout;
    // Indexed by the alignment's value. The picture is 30 high beside a line of 10, so it begins
    // at 0, 10 or 20 to share the top, middle or bottom with the letters.
    const float tops[] = {0, 10, 20}; // 20 higher than the line of letters
    for (const auto alignment : {SpriteAlignment::Top, SpriteAlignment::Center, SpriteAlignment::Bottom})
    {
        style.symbolAlignment = alignment;
        layout.Arrange(text, style);
        // Names are compared with upper and lower case, so the second tag finds no picture and
        // stays text.
        ASSERT_EQ(Printed(layout, text), "a*b[#Coin]|c|");
        ASSERT_EQ(layout.Pictures().size(), 1u);
        const float top = tops[static_cast<int>(alignment)];
        EXPECT_EQ(layout.Pictures()[0].area, (Rect{5, top - 30, 25, top}));
    }
    EXPECT_FLOAT_EQ(layout.Characters()[2].left, 25);
    EXPECT_FLOAT_EQ(layout.Lines()[1].top, -30); // the line below makes room
    EXPECT_FLOAT_EQ(layout.Size().y, 20);        // but the text stays where it is without the picture

    // Now the line is as high as its picture: the letters stand at its foot, 20 below the top, and
    // the next line begins at -30.
    style.symbolsStand = true;
    layout.Arrange(text, style);
    EXPECT_EQ(layout.Pictures()[0].area, (Rect{5, -30, 25, 0}));
    EXPECT_FLOAT_EQ(layout.Lines()[0].top, -20); // pushed down
    EXPECT_FLOAT_EQ(layout.Lines()[1].top, -30);
}

TEST(TextLayout, SurvivesAnyText)
{
    // The fixed seed gives the same texts in each run, so a failure can be repeated.
    std::mt19937 random(7);
    // Tags without partners, names of no picture, and bytes that are no valid UTF-8: characters
    // cut short, a byte that never occurs and a surrogate.
    const std::string_view pieces[] = {"[u]",      "[/url]", "[url=", "]",        "[",    "\n",           " ",
                                       "[FF00FF]", "[-]",    "\xE4",  "\xF0\x9F", "\xFF", "\xED\xA0\x80", "字。",
                                       "é",        "[#x]",   "\r",    "-"};
    Atlas atlas("Icons", "1");
    const AtlasSymbols symbols(atlas);
    // Used for all rounds, so nothing of an earlier text may be left in it.
    TextLayout layout;
    for (int round = 0; round < 2000; ++round)
    {
        std::string text;
        for (auto i = random() % 20; i > 0; --i)
            text += pieces[random() % std::size(pieces)];
        // Includes the width 0, and many that are narrower than a single square.
        auto style = Style(static_cast<float>(random() % 40));
        style.maxLines = static_cast<int>(random() % 4);
        style.shrink = random() % 2;
        style.symbols = &symbols;
        layout.Arrange(text, style);
        EXPECT_LE(CharacterCount(FirstCharacters(text, 5)), 5u);
        // Lines refer to characters by number, so an end beyond the last one would make a reader
        // leave the array.
        for (const auto& line : layout.Lines())
            ASSERT_LE(line.end, layout.Characters().size());
    }
}
