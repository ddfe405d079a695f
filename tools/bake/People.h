// Everybody in "Figures/people.tsv", one person a line (see Person.h): their figures for each thing that they do, and
// their portraits.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "Person.h"
#include "Sprites.h"

namespace bake
{

struct Role;

class People
{
public:
    // Orders the pictures of everybody in all themes.
    People(const Library& library, Studio& studio, const std::vector<Theme>& themes);

    // Once they are drawn: gives the themes their sprites and writes the figure files.
    void Finish(std::vector<Theme>& themes, Output& output) const;

private:
    struct Part
    {
        std::string name;
        std::size_t order;
    };
    struct Figure
    {
        std::string theme, path, rig;
        double scale;
        std::vector<Part> parts;
    };

    void Add(const std::string& theme, const std::string& path, const Role& role, const Person& person, double scale);

    const Library& library;
    Studio& studio;
    double pixelsPerUnit;
    std::vector<Figure> figures;
    std::map<std::string, std::vector<Sprite>> portraits; // by theme
};

} // namespace bake
