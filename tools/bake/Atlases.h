// Lays the sprites of all theme folders out on texture pages and writes their indexes.
#pragma once

#include <vector>

#include "Library.h"
#include "Sprites.h"
#include "Studio.h"

namespace bake
{

// What looks the same everywhere lies on pages that all themes share.
void WriteAtlases(const Library& library, const Studio& studio, const std::vector<Theme>& themes, Output& output);

} // namespace bake
