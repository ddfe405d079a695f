/*
 * Reads UTF-8 one character at a time. Counting and cutting walk the text with the same decoder,
 * so they agree on where a character ends, even in damaged text. Each call takes at least one
 * byte, which is what brings their loops to an end.
 */
#include "engine/draw/Utf8.h"

#include <array>

namespace engine
{

char32_t NextCharacter(std::string_view text, std::size_t& position)
{
    constexpr char32_t damaged = 0xFFFD;
    constexpr std::array<char32_t, 5> least{0, 0, 0x80, 0x800, 0x10000};

    // The position must lie before the end of the text; both callers check that first.
    const auto lead = static_cast<unsigned char>(text[position++]);
    if (lead < 0x80)
        return lead;
    const std::size_t length = lead >= 0xF0 ? 4 : lead >= 0xE0 ? 3 : 2;
    if (lead < 0xC2 || lead > 0xF4 || position + length - 1 > text.size())
        return damaged;
    // Keeps the value bits of the lead: E2 82 AC starts with 2 and becomes 0x20AC.
    char32_t character = lead & (0xFF >> (length + 1));
    for (std::size_t i = 0; i + 1 < length; ++i)
    {
        const auto next = static_cast<unsigned char>(text[position + i]);
        if ((next & 0xC0) != 0x80)
            return damaged;
        character = character << 6 | (next & 0x3F);
    }
    if (character < least[length] || character > 0x10FFFF || (character >= 0xD800 && character < 0xE000))
        return damaged;
    // After damage only the lead has been passed, so reading resumes at the very next byte.
    position += length - 1;
    return character;
}

std::size_t CharacterCount(std::string_view text)
{
    std::size_t count = 0;
    for (std::size_t position = 0; position < text.size(); ++count)
        NextCharacter(text, position);
    return count;
}

std::string_view FirstCharacters(std::string_view text, std::size_t count)
{
    std::size_t position = 0;
    while (count-- > 0 && position < text.size())
        NextCharacter(text, position);
    return text.substr(0, position);
}

} // namespace engine
