// Names and ids as servers send them, held to what the game has room for: it shows them, saves them beside much else
// and sends them back.
#pragma once

#include <string>
#include <string_view>

namespace game::OutsideText
{

// What people read, in one line and cut between whole letters.
std::string Line(std::string_view text, std::size_t mostLetters);

// Of a person. A longer one could not be read where names have room.
std::string Name(std::string_view text);

// Of a player, a picture, an event. What can't be one, as it is longer or has line breaks, is empty: as if there were
// none.
std::string Id(std::string_view text);

} // namespace game::OutsideText
