// Texts are UTF-8. What people count, cut and edit are characters (code points), not bytes.
#pragma once

#include <cstddef>
#include <string_view>

namespace engine
{

// The character at a byte position, which moves on behind it. A damaged byte reads as the replacement character.
char32_t NextCharacter(std::string_view text, std::size_t& position);

std::size_t CharacterCount(std::string_view text);

// The first characters of a text; all of it when it has no more.
std::string_view FirstCharacters(std::string_view text, std::size_t count);

} // namespace engine
