/*
 * Decides from two neighbouring characters alone whether a line may end between them, and whether
 * a phrase does. The tables list what must not begin or end a line; blanks and hyphens are judged
 * before them. EndsPhrase does not repeat MayBreak's checks, so its answer counts only where
 * MayBreak agrees.
 */
#include "engine/draw/LineBreak.h"

#include <string_view>

namespace engine
{

namespace
{

constexpr std::u32string_view neverFirst =
    U"!%),.:;?]}¢°·’”†‡›℃∶、。〃〆々〉》」』】〕〗〞ーゝゞヽヾ・ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ"
    U"！％），．：；？］｝～…‥—゛゜";
constexpr std::u32string_view neverLast = U"$([{£¥‘“‹〈《「『【〔〖〝（［｛￥";

// What a Japanese phrase ends with: punctuation, brackets, and letters that are mostly particles.
constexpr std::u32string_view stops = U"、。！？…～・：!?";
constexpr std::u32string_view closed = U"」』）】〉》";
constexpr std::u32string_view phraseEnds = U"はがをにでとのもへやてたなばらよねるすうく";

bool IsHiragana(char32_t character)
{
    return character >= 0x3041 && character < 0x30A0;
}

bool IsIdeograph(char32_t character)
{
    return (character >= 0x2E80 && character < 0xA000) || (character >= 0xF900 && character < 0xFB00) ||
           (character >= 0xFE30 && character < 0xFFF0) || (character >= 0x20000 && character < 0x40000);
}

bool Contains(std::u32string_view characters, char32_t character)
{
    return characters.find(character) != std::u32string_view::npos;
}

} // namespace

bool IsBlank(char32_t character)
{
    return character == ' ' || character == '\t' || character == '\n' || character == 0x3000 || character == 0x200B;
}

bool MayBreak(char32_t before, char32_t after)
{
    // In a run of blanks only the place behind the last one counts, so that the blanks stay with
    // the line before.
    if (IsBlank(before) || IsBlank(after))
        return IsBlank(before) && !IsBlank(after);
    if (before == '-')
        return after > '9'; // "-5" stays whole
    if (!IsIdeograph(before) && !IsIdeograph(after))
        return false;
    return !Contains(neverFirst, after) && !Contains(neverLast, before);
}

bool IsKana(char32_t character)
{
    return character >= 0x3041 && character < 0x3100 && character != U'・';
}

bool EndsPhrase(char32_t before, char32_t after)
{
    if (IsBlank(before) || Contains(stops, before) || Contains(neverLast, after))
        return true;
    // Between に and は no phrase ends, since a hiragana follows; between は and 犬 one does.
    return !IsHiragana(after) && (Contains(closed, before) || Contains(phraseEnds, before));
}

} // namespace engine
