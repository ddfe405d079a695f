// Lays the sprites of all theme folders out on texture pages and writes their indexes.
#pragma once

#include <vector>

#include "Library.h"
#include "Sprites.h"
#include "Studio.h"

namespace bake
{

// A group of pages that looks the same in every theme is there only once.
void WriteAtlases(const Library& library, const Studio& studio, const std::vector<Theme>& themes, Output& output);

} // namespace bake
