// Cuts the fonts of the machine to the characters that the game shows.
#pragma once

#include "Source.h"

namespace bake
{

// "Font/fonts.tsv" lists for each font of the game the font files that serve it, in order, by family and style. Each
// keeps the characters of the texts, all Latin, Greek and Cyrillic letters, and those that names are commonly written
// with.
void CutFonts(const fs::path& content, std::string_view texts, Output& output);

} // namespace bake
