// Large pictures that fill a screen by themselves: "Texture/NAME.svg" becomes "Texture/NAME.qoi".
#pragma once

#include <vector>

#include "Library.h"
#include "Sprites.h"

namespace bake
{

// NAME_1 is baked for the other countries as well, as NAME_2 and so on in their colours, unless they have a drawing.
void BakeTextures(const Library& library, const std::vector<Theme>& themes, Output& output);

} // namespace bake
