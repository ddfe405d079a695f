// Everybody in "Figures/people.tsv", one person a line (see Person.h): their figures for each thing that they do, and
// their portraits. "Figures/story.tsv" names those who are seen large in the story: it gives them figures of their own,
// with as many pixels as the atlas "Story" has.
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
        std::string theme, path, rig, atlas;
        double scale;
        std::vector<Part> parts;
    };

    using Rows = std::map<std::string, const Table::Row*>; // by figure

    void Add(const std::string& theme, const std::string& path, const Role& role, const Person& person, double scale);
    void AddFigure(const std::string& atlas, const std::string& theme, const std::string& path, const Role& role,
                   const Person& person, double scale);
    void AddStory(const std::string& theme, const Rows& people, const Clothes& clothes);

    const Library& library;
    Studio& studio;
    std::vector<Limb> body; // back to front
    std::vector<Figure> figures;
    std::map<std::string, std::vector<Sprite>> portraits; // by theme
};

} // namespace bake
