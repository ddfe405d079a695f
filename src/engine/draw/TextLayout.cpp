/*
 * Breaks a text into characters, lines and pictures with positions in units, y up from the upper
 * left corner. Arrange runs the steps in a fixed order: Reader resolves the markup,
 * MeasureCharacters notes widths as parts of the font size, then BreakLines is tried at various
 * sizes and widths, and Place sets the positions once. Shrink, MendPhrases and Balance search by
 * calling BreakLines, which overwrites lines, printed and tornPhrases, so each must end with these
 * three matching its final choice. Characters and measures run in parallel.
 */
#include "engine/draw/TextLayout.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/draw/Atlas.h"
#include "engine/draw/LineBreak.h"
#include "engine/draw/Utf8.h"

namespace engine
{

namespace
{

constexpr float tolerance = 0.05f; // units; a text measured once must fit into that width again

} // namespace

std::optional<TextSymbol> AtlasSymbols::Match(std::string_view text, std::size_t start) const
{
    const auto rest = text.substr(start);
    if (!rest.starts_with("[#"))
        return std::nullopt;
    const auto end = rest.find(']');
    // For "[#coin]" the bracket is at 6, the name is the 4 bytes from 2 on, and the length is 7.
    // Without a closing bracket, or when the atlas finds no picture, the text stays as it is.
    const auto* image = end == std::string_view::npos ? nullptr : atlas.Probe(rest.substr(2, end - 2));
    if (!image)
        return std::nullopt;
    return TextSymbol{end + 1, image, {0, 0}, image->size, image->size.x};
}

// Takes a text apart into characters, with what the markup says about each.
class TextLayout::Reader
{
public:
    Reader(TextLayout& layout, std::string_view text, const TextStyle& style)
        : layout(layout),
          text(text),
          symbols(style.markup ? style.symbols : nullptr),
          markup(style.markup)
    {
    }

    void Read()
    {
        while (position < text.size())
        {
            // A tag is tried first, then a symbol, then a plain character. Apply refuses "#coin",
            // so "[#coin]" gets through to the symbols.
            if (markup && text[position] == '[' && ReadTag())
                continue;
            if (symbols && ReadSymbol())
                continue;
            const auto start = position;
            const auto code = NextCharacter(text, position);
            if (code != '\r')
                Add(code, start, -1);
        }
    }

private:
    void Add(char32_t code, std::size_t start, int symbol)
    {
        layout.characters.push_back({code, static_cast<std::uint32_t>(start), 0, 0, 0,
                                     shades.empty() ? -1 : shades.back(), link, underlines > 0});
        layout.measures.push_back({0, symbol});
    }

    bool ReadSymbol()
    {
        const auto symbol = symbols->Match(text, position);
        // A symbol without length would leave the position where it is, and Read would never end.
        if (!symbol || symbol->length == 0)
            return false;
        Add(0, position, static_cast<int>(layout.symbols.size()));
        layout.symbols.push_back(*symbol);
        position += symbol->length;
        return true;
    }

    // False when it is no tag, so that it shows as text.
    bool ReadTag()
    {
        const auto rest = text.substr(position);
        // The limit keeps a text with many open brackets from being searched to its end for each
        // of them.
        const auto end = rest.substr(0, longestTag).find(']');
        if (end == std::string_view::npos || !Apply(rest.substr(1, end - 1)))
            return false;
        position += end + 1;
        return true;
    }

    bool Apply(std::string_view tag)
    {
        constexpr std::string_view linkTag = "url=";
        // Colours nest: this tag closes the innermost and brings back the one before. Underlines
        // are counted, links do not nest, and closing tags without an opening one change nothing
        // but still vanish from the text.
        if (tag == "-")
            shades.resize(shades.empty() ? 0 : shades.size() - 1);
        else if (tag == "u")
            ++underlines;
        else if (tag == "/u")
            underlines = std::max(underlines - 1, 0);
        else if (tag == "/url")
            link = -1;
        else if (tag.starts_with(linkTag))
        {
            link = static_cast<int>(layout.links.size());
            layout.links.emplace_back(tag.substr(linkTag.size()));
        }
        else if (tag.size() == 6 && tag.find_first_not_of("0123456789abcdefABCDEF") == std::string_view::npos)
        {
            shades.push_back(static_cast<int>(layout.colors.size()));
            layout.colors.push_back(Color::Parse(tag));
        }
        else
            return false;
        return true;
    }

    static constexpr std::size_t longestTag = 2048;

    TextLayout& layout;
    std::string_view text;
    const TextSymbols* symbols;
    bool markup;
    std::size_t position = 0;
    std::vector<int> shades; // those that are open
    int link = -1;
    int underlines = 0;
};

void TextLayout::Arrange(std::string_view text, const TextStyle& style)
{
    // Counted over all layouts, so a TextDrawing that is handed another layout also finds a new
    // revision.
    static int arrangements = 0;
    revision = ++arrangements;
    characters.clear();
    measures.clear();
    symbols.clear();
    lines.clear();
    pictures.clear();
    colors.clear();
    links.clear();
    font = style.font;
    fontSize = style.size;
    size = {0, 0};
    roomWidth = 0;
    // Written as negations so that NaN is refused as well; the layout then stays empty.
    if (!font || !(style.width > 0) || !(style.size > 0))
        return;

    Reader(*this, text, style).Read();
    MeasureCharacters(style);
    // Kana decide; a text of ideographs alone is broken wherever MayBreak allows it, without
    // regard to phrases.
    isJapanese = std::ranges::any_of(characters, IsKana, &Character::code);
    if (!BreakLines(style, fontSize) && style.shrink)
        Shrink(style);
    if (tornPhrases > 0 && style.shrink)
        MendPhrases(style);
    const bool hasWidth = style.width < TextStyle::unlimited;
    if (hasWidth && style.alignment == TextAlignment::Center && lines.size() > 1 && printed == characters.size())
        Balance(style);
    Place(style);
}

void TextLayout::MeasureCharacters(const TextStyle& style)
{
    const auto isEven = [&](char32_t code) { return style.evenDigits && code >= '0' && code <= '9'; };
    for (std::size_t i = 0; i < characters.size(); ++i)
    {
        auto& [advance, symbol, indent] = measures[i];
        const auto code = characters[i].code;
        if (symbol >= 0)
            advance = symbols[static_cast<std::size_t>(symbol)].advance / TextSymbols::symbolSize;
        else if (code == '\t')
            advance = 4 * font->Advance(' ');
        else if (isEven(code))
        {
            // Every digit gets the room of a 0 and stands in its middle: with 0.6 for the 0 and
            // 0.4 for the 1, the 1 is moved by 0.1.
            advance = font->Advance('0');
            indent = (advance - font->Advance(code)) / 2;
        }
        else if (code != '\n')
        {
            advance = font->Advance(code);
            if (i + 1 < characters.size() && characters[i + 1].code > ' ' && !isEven(characters[i + 1].code))
                advance += font->Kerning(code, characters[i + 1].code);
        }
    }
}

// Finds the largest whole size at which the text has room.
void TextLayout::Shrink(const TextStyle& style)
{
    // The original size has failed, and 1 is taken without a test. From 40, with room up to 23,
    // the tries are 20, 30, 25, 22, 23, 24, and 23 stays.
    int fits = 1, tooLarge = static_cast<int>(std::ceil(style.size));
    if (tooLarge == fits)
        return;
    while (tooLarge - fits > 1)
    {
        const int middle = (fits + tooLarge) / 2;
        (BreakLines(style, static_cast<float>(middle)) ? fits : tooLarge) = middle;
    }
    fontSize = static_cast<float>(fits);
    BreakLines(style, fontSize);
}

// Where a phrase lacks little room, the text is made a little smaller for it.
void TextLayout::MendPhrases(const TextStyle& style)
{
    constexpr float least = 0.85f;
    // From 40 it tries 40, 39 and so on to 35, as 34 is no longer above 85 %. fontSize itself
    // changes only on success.
    for (float smaller = fontSize; smaller > fontSize * least; --smaller)
    {
        if (BreakLines(style, smaller) && tornPhrases == 0)
        {
            fontSize = smaller;
            return;
        }
    }
    BreakLines(style, fontSize);
}

// Narrows the room as far as the lines remain as many.
void TextLayout::Balance(TextStyle style)
{
    const auto count = lines.size();
    const int torn = tornPhrases;
    float tooNarrow = 0, fits = style.width;
    // A search by halves: with a room of 400, if 200 makes a line more and 300 does not, 250 is
    // next. It stops when the bounds are within a quarter of the font size.
    while (fits - tooNarrow > fontSize / 4)
    {
        style.width = (fits + tooNarrow) / 2;
        const bool isWhole = BreakLines(style, fontSize) && lines.size() == count && tornPhrases <= torn;
        (isWhole ? fits : tooNarrow) = style.width;
    }
    // The last width tried may have failed, so the lines are made again. style is a copy, so Place
    // still aligns within the full room.
    style.width = fits;
    BreakLines(style, fontSize);
}

// False when something had no room: a word was broken, or the text is cut.
bool TextLayout::BreakLines(const TextStyle& style, float atSize)
{
    lines.clear();
    printed = characters.size();
    tornPhrases = 0;
    bool whole = true;
    // After a final line break EndsOpen gives one more turn: "a\n" becomes a line of 2 characters
    // and an empty one, for which EndsOpen is false.
    for (std::size_t next = 0; next < characters.size() || EndsOpen();)
    {
        if (style.maxLines > 0 && lines.size() == static_cast<std::size_t>(style.maxLines))
        {
            printed = next;
            return false;
        }
        auto& line = lines.emplace_back();
        line.first = next;
        line.end = next = EndOfLine(next, style, atSize, whole);
    }
    return whole && HeightOf(lines.size(), style, atSize) <= style.height + tolerance;
}

// A line break at the very end begins an empty line.
bool TextLayout::EndsOpen() const
{
    return !lines.empty() && lines.back().end > lines.back().first && characters[lines.back().end - 1].code == '\n';
}

// Where a line ends, and the next one begins: where its room does, but never before its second character.
std::size_t TextLayout::EndOfLine(std::size_t first, const TextStyle& style, float atSize, bool& whole)
{
    float pen = 0;
    for (auto i = first; i < characters.size(); ++i)
    {
        const auto code = characters[i].code;
        if (code == '\n')
            return i + 1;
        pen += measures[i].advance * atSize;
        // Blanks may stand beyond the edge. A first character without room stays too, or the line
        // would be empty and BreakLines would never get on; it only clears whole.
        const bool hasRoom = pen <= style.width + tolerance || IsBlank(code);
        if (!hasRoom && i > first)
            return BreakBefore(i, first, whole);
        whole = whole && hasRoom;
        pen += style.spacing.x;
    }
    return characters.size();
}

// A line that has no room for a character ends behind a phrase, or else behind a word, or else right there.
std::size_t TextLayout::BreakBefore(std::size_t character, std::size_t first, bool& whole)
{
    // Walks back to the nearest allowed break and returns first when there is none. If the r of
    // "Hello world" has no room, it goes from 8 to 6, and the blank stays in the line before.
    const auto last = [&](const auto& mayBreak)
    {
        auto place = character;
        while (place > first && !mayBreak(characters[place - 1].code, characters[place].code))
            --place;
        return place;
    };
    const auto endsPhrase = [](char32_t before, char32_t after)
    { return MayBreak(before, after) && EndsPhrase(before, after); };
    const auto word = last(MayBreak), phrase = isJapanese ? last(endsPhrase) : first;
    whole = whole && word > first;
    // Counts the lines that hold no phrase end to break at; MendPhrases and Balance go by this
    // number.
    tornPhrases += isJapanese && phrase == first;
    return phrase > first ? phrase : word > first ? word : character;
}

float TextLayout::HeightOf(std::size_t lineCount, const TextStyle& style, float atSize) const
{
    const auto count = static_cast<float>(lineCount);
    return lineCount == 0 ? 0 : count * font->LineHeight() * atSize + (count - 1) * style.spacing.y;
}

void TextLayout::Place(const TextStyle& style)
{
    std::size_t kept = 0;
    float top = 0;
    for (auto& line : lines)
    {
        const auto from = std::exchange(line.first, kept), to = line.end;
        float height = font->LineHeight() * fontSize;
        float pen = 0;
        for (auto i = from; i < to; ++i, ++kept)
        {
            auto& character = characters[kept] = characters[i];
            measures[kept] = measures[i];
            character.line = static_cast<int>(&line - lines.data());
            character.left = pen + measures[i].indent * fontSize;
            character.right = pen + measures[i].advance * fontSize;
            // Blanks at the end do not count, so they do not push an aligned line aside.
            if (!IsBlank(character.code))
                line.right = character.right;
            if (const auto* symbol = SymbolAt(i))
                height = std::max(height, (symbol->offset.y + symbol->size.y) * SymbolScale());
            pen = character.right + style.spacing.x;
        }
        line.end = kept;
        // With symbolsStand the letters sink to the bottom of a line that a symbol makes taller: a
        // top of 0, a height of 60 and letters of 40 give -20.
        line.top = style.symbolsStand ? top - height + font->LineHeight() * fontSize : top;
        line.baseline = line.top - font->Baseline() * fontSize;
        line.bottom = top - height;
        top = line.bottom - style.spacing.y;
        size.x = std::max(size.x, line.right);
    }
    characters.resize(kept);
    size.y = HeightOf(lines.size(), style, fontSize);
    roomWidth = style.width < TextStyle::unlimited ? style.width : size.x;
    for (auto& line : lines)
        Align(line, style);
}

void TextLayout::Align(Line& line, const TextStyle& style)
{
    // The alignment's number says how many halves of the free room go to the left: 1 in a room of
    // 300 moves a line of 200 by 50.
    const float shift = (roomWidth - line.right) * static_cast<float>(style.alignment) / 2;
    line.left += shift;
    line.right += shift;
    for (auto i = line.first; i < line.end; ++i)
    {
        characters[i].left += shift;
        characters[i].right += shift;
        // Must follow the shift, since it reads the character's left side.
        PlaceSymbol(i, line, style.symbolsStand ? SpriteAlignment::Bottom : style.symbolAlignment);
    }
}

// Tall pictures reach out of the line of letters: downwards, both ways or upwards.
void TextLayout::PlaceSymbol(std::size_t character, const Line& line, SpriteAlignment alignment)
{
    const auto* symbol = SymbolAt(character);
    if (!symbol || !symbol->image)
        return;
    const auto offset = symbol->offset * SymbolScale(), extent = symbol->size * SymbolScale();
    // A symbol 60 high beside letters of 40 has an excess of 20: an alignment of 0 leaves all of
    // it below, 1 puts 10 above, and 2 all 20.
    const float excess = offset.y + extent.y - font->LineHeight() * fontSize;
    const float left = characters[character].left + offset.x;
    const float top = line.top - offset.y + excess * static_cast<float>(alignment) / 2;
    pictures.push_back({symbol->image, {left, top - extent.y, left + extent.x, top}, character});
}

std::string_view TextLayout::LinkAt(Vec2 point) const
{
    // Each character answers over its line's whole height, but the extra spacing between
    // characters belongs to none. The view returned holds only until the next Arrange clears the
    // links.
    for (const auto& character : characters)
    {
        const auto& line = lines[static_cast<std::size_t>(character.line)];
        const Rect area{character.left, line.bottom, character.right, line.top};
        if (character.link >= 0 && area.Contains(point))
            return links[static_cast<std::size_t>(character.link)];
    }
    return {};
}

} // namespace engine
