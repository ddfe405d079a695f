// Where the characters of a text stand: markup, word wrap, alignment and size, all in design units and independent of
// the window. It knows nothing of pixels; TextDrawing shows it. Centred lines are about equally long, so that no last
// word stands alone.
//
// Markup: "[FF8000]" a colour, "[-]" back to the former one, "[u]" underlined "[/u]", "[url=target]" a link "[/url]",
// and whatever the text's symbols recognise as a picture. What is none of these is shown as it stands.
#pragma once

#include <cstdint>
#include <limits>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/Math.h"

namespace engine
{

class Atlas;
struct SpriteImage;

// What a layout must know of a font, in parts of the font size.
class FontMetrics
{
public:
    virtual ~FontMetrics() = default;
    virtual float Advance(char32_t character) const = 0;
    virtual float Kerning(char32_t left, char32_t right) const = 0;
    virtual float LineHeight() const = 0;
    virtual float Baseline() const = 0; // from the top of the line down
};

// A run of characters that shows as a picture. Lengths are in units at the font size symbolSize and grow with the text.
struct TextSymbol
{
    std::size_t length = 0; // bytes of the run
    const SpriteImage* image = nullptr;
    Vec2 offset{0, 0}; // from the pen and the top of the line, y down
    Vec2 size{0, 0};
    float advance = 0;
};

// Recognises such runs.
class TextSymbols
{
public:
    static constexpr float symbolSize = 40;

    virtual ~TextSymbols() = default;
    virtual std::optional<TextSymbol> Match(std::string_view text, std::size_t start) const = 0;
};

// "[#coin]" is the sprite "coin" of an atlas.
class AtlasSymbols : public TextSymbols
{
public:
    explicit AtlasSymbols(const Atlas& atlas) : atlas(atlas) {}
    std::optional<TextSymbol> Match(std::string_view text, std::size_t start) const override;

private:
    const Atlas& atlas;
};

NAMED_ENUM(TextAlignment, Left, Center, Right)
NAMED_ENUM(SpriteAlignment, Top, Center, Bottom)

struct TextStyle
{
    static constexpr float unlimited = std::numeric_limits<float>::infinity();

    const FontMetrics* font = nullptr; // none: nothing is printed
    float size = 36;
    Vec2 spacing{0, 0};       // between characters and between lines
    float width = unlimited;  // room for a line; at 0 and below nothing is printed
    float height = unlimited; // room for the text; only one that shrinks keeps to it
    int maxLines = 0;         // 0: any number
    bool shrink = false;      // a smaller size until the whole text has room
    bool markup = true;       // else all characters show as they are
    bool evenDigits = false;  // all as wide as a 0: for numbers that run
    TextAlignment alignment = TextAlignment::Left;
    const TextSymbols* symbols = nullptr;
    SpriteAlignment symbolAlignment = SpriteAlignment::Center;
    bool symbolsStand = false; // tall pictures stand on their line and push it down, whatever their alignment
};

class TextLayout
{
public:
    // One printed character, blank or line break. Markup has none; a symbol has one.
    struct Character
    {
        char32_t code;      // 0 for a symbol
        std::uint32_t byte; // where it begins in the source text
        int line;
        float left, right;
        int color; // place in Colors(), -1: the text's own
        int link;  // place in links, -1: none
        bool underlined;
    };
    struct Line
    {
        float top, baseline, bottom; // y up: 0 is the top of the text, all others are below
        float left, right;           // without the blanks at its end
        std::size_t first, end;      // places in Characters()
    };
    struct Picture
    {
        const SpriteImage* image;
        Rect area;
        std::size_t character; // its place in Characters()
    };

    void Arrange(std::string_view text, const TextStyle& style);
    int Revision() const { return revision; } // changes with every arrangement and differs between layouts

    // All positions are in units from the upper left corner of the text's room, y up. The room is as wide as the style
    // says, and as the longest line when that is unlimited.
    const std::vector<Character>& Characters() const { return characters; }
    const std::vector<Line>& Lines() const { return lines; }
    const std::vector<Picture>& Pictures() const { return pictures; }
    const std::vector<Color>& Colors() const { return colors; }

    Vec2 Size() const { return size; } // of what is printed; tall pictures in the text don't count
    float RoomWidth() const { return roomWidth; }
    float FontSize() const { return fontSize; } // after shrinking
    const FontMetrics* Font() const { return font; }

    // The target of the link under a point; empty when there is none.
    std::string_view LinkAt(Vec2 point) const;

private:
    class Reader;

    // What the size has no part in.
    struct Measure
    {
        float advance;    // in parts of the font size
        int symbol;       // place in symbols, -1: none
        float indent = 0; // before the letter, part of the advance
    };

    void MeasureCharacters(const TextStyle& style);
    void Shrink(const TextStyle& style);
    bool BreakLines(const TextStyle& style, float atSize);
    void MendPhrases(const TextStyle& style);
    void Balance(TextStyle style);
    bool EndsOpen() const;
    std::size_t EndOfLine(std::size_t first, const TextStyle& style, float atSize, bool& whole);
    std::size_t BreakBefore(std::size_t character, std::size_t first, bool& whole);
    float HeightOf(std::size_t lineCount, const TextStyle& style, float atSize) const;
    void Place(const TextStyle& style);
    void Align(Line& line, const TextStyle& style);
    void PlaceSymbol(std::size_t character, const Line& line, SpriteAlignment alignment);

    const TextSymbol* SymbolAt(std::size_t character) const
    {
        const int symbol = measures[character].symbol;
        return symbol < 0 ? nullptr : &symbols[static_cast<std::size_t>(symbol)];
    }
    float SymbolScale() const { return fontSize / TextSymbols::symbolSize; }

    std::vector<Character> characters;
    std::vector<Measure> measures;
    std::vector<TextSymbol> symbols;
    std::vector<Line> lines;
    std::vector<Picture> pictures;
    std::vector<Color> colors;
    std::vector<std::string> links;
    const FontMetrics* font = nullptr;
    Vec2 size{0, 0};
    float roomWidth = 0;
    float fontSize = 0;
    int revision = 0;
    std::size_t printed = 0; // characters, before the lines were placed
    bool isJapanese = false;
    int tornPhrases = 0; // lines that end within one
};

} // namespace engine
