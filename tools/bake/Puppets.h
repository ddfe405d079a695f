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
    // Orders the pictures of all parts, in the colours of the home country.
    Puppets(const Library& library, Studio& studio, const Theme& home);

    // Once they are drawn: gives the home country their sprites and writes rigs and figure files.
    void Finish(const Studio& studio, Theme& home, Output& output) const;

private:
    struct Puppet
    {
        std::string path;
        const Drawing* drawing;
        double pixelsPerUnit;
        std::vector<std::size_t> orders; // of the pictures of its joints
    };

    const Library& library;
    std::vector<Puppet> puppets;
};

} // namespace bake
