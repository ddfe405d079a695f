// A contact sheet of what was baked, for eyes.
#pragma once

#include "Source.h"

namespace bake
{

// Draws every sprite ("1/FoodAtlas/burger") and standing figure ("Director/1/anna") whose path contains the wanted text
// into a PNG file, `zoom` pixels a unit.
void DrawSheet(const fs::path& baked, std::string_view wanted, double zoom, const fs::path& picture);

} // namespace bake
