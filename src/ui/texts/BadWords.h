// Finds words that nobody should have to read in what a player writes.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game
{

// Replaces each letter of the listed words in a text by the mask; true when it found any. Letter case does not matter,
// and one other character may stand before a Chinese one. A word is found wherever it begins, also in the middle of a
// longer one.
bool MaskBadWords(std::string& text, const std::vector<std::string>& words, std::string_view mask);

} // namespace game
