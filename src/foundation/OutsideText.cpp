/*
 * Limits texts to a number of characters and one line. Name trims before it cuts, while Id refuses
 * instead of shortening.
 */
#include "foundation/OutsideText.h"

#include "engine/core/Text.h"
#include "engine/draw/Utf8.h"

namespace game
{

std::string OutsideText::Line(std::string_view text, std::size_t mostLetters)
{
    return engine::WithoutLineBreaks(engine::FirstCharacters(text, mostLetters));
}

std::string OutsideText::Name(std::string_view text)
{
    return Line(engine::Trim(text), 32);
}

std::string OutsideText::Id(std::string_view text)
{
    auto line = Line(text, 64);
    // A shortened id could mean something else, so any change empties it.
    return line == text ? line : std::string();
}

} // namespace game
