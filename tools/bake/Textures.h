// Large pictures that fill a screen by themselves: "Texture/NAME.svg" becomes "Texture/NAME.qoi".
#pragma once

#include <string>
#include <vector>

#include "Library.h"
#include "Sprites.h"
#include "Studio.h"

namespace bake
{

class Textures
{
public:
    // Orders them. NAME_1 is baked for the other countries as well, as NAME_2 and so on in their colours, unless they
    // have a drawing.
    Textures(const Library& library, Studio& studio, const std::vector<Theme>& themes);

    // Once they are drawn: writes their files.
    void Finish(const Studio& studio, Output& output) const;

private:
    struct Texture
    {
        std::string name;
        std::size_t order;
    };
    std::vector<Texture> textures;
};

} // namespace bake
