// Figures that are one drawing each: the groups of "Figures/Mascot/501.svg" become the parts of the figure
// "Mascot/501", and "501.clips.json" beside it holds its motions; those of "Reward/Box_1" and "Reward/Box_2"
// may lie in one "Box.clips.json". Their pictures lie in an atlas with the folder's name.
#pragma once

#include <string>
#include <vector>

#include "Library.h"
#include "Sprites.h"
#include "Studio.h"

namespace bake
{

class Puppets
{
public:
    // Orders the pictures of all parts and gives them to the themes as sprites, in the colours of each.
    Puppets(const Library& library, Studio& studio, std::vector<Theme>& themes);

    // Once they are drawn: writes rigs and figure files. A part has the same outline in all themes.
    void Finish(const Studio& studio, Output& output) const;

private:
    struct Puppet
    {
        std::string path;
        const Drawing* drawing;
        double pixelsPerUnit;
        std::vector<std::size_t> orders; // of the pictures of its joints, in the first theme
    };

    const Library& library;
    std::vector<Puppet> puppets;
};

} // namespace bake
