// The palette of the game, and stylesheets, which give the recolourable shapes of a drawing (its classes) their
// colours.
#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>

#include "Table.h"

namespace bake
{

// A colour as it stands on an object in the light, with the neighbours that stand for shade and shine.
struct Ramp
{
    std::string colour, shade, shine;
};

class Palette
{
public:
    explicit Palette(const fs::path& file);

    // What a fill or stroke may be: a colour of the palette, nothing, or a gradient of the drawing.
    bool Allows(std::string_view paint) const;

    // "tomato", or "tomato/plum" with a shade of its own.
    Ramp Find(std::string_view name, const Table::Row& row) const;

private:
    std::map<std::string, Ramp, std::less<>> ramps;
    std::set<std::string, std::less<>> colours;
};

bool IsPaint(std::string_view property); // its value is a colour

// What a class of one colour family may end with: the shape itself, its shade, its thin lines, its shine.
inline constexpr const char* shadeEndings[] = {"", "-shade", "-line", "-shine"};

class Stylesheet
{
public:
    Stylesheet() = default;
    Stylesheet(const fs::path& file, const Palette& palette);

    // Gives the classes of a family the colours of a ramp.
    void Paint(const std::string& name, const Ramp& ramp);
    void Add(const Stylesheet& over);

    // The rules that concern a drawing. Equal text means an equal picture.
    std::string For(const std::set<std::string>& classes) const;

    const std::map<std::string, int>& Lines() const { return lines; } // where the file names a class

private:
    std::map<std::string, std::map<std::string, std::string>> rules;
    std::map<std::string, int> lines;
};

} // namespace bake
