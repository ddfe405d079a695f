// Joins the text tables into the one table that the game reads.
#pragma once

#include "Source.h"

namespace bake
{

// "Texts/*.tsv" -> "CSV/Common/Language.csv". Every key stands once and has a text in every language.
// Returns the whole table.
std::string JoinTexts(const fs::path& content, Output& output);

} // namespace bake
