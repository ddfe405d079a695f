// A contact sheet of baked sprites, for eyes.
#pragma once

#include "Source.h"

namespace bake
{

// Draws every sprite whose path ("1/FoodAtlas/burger") contains the wanted text into a PNG file, `zoom` pixels a unit.
void DrawSheet(const fs::path& baked, std::string_view wanted, double zoom, const fs::path& picture);

} // namespace bake
