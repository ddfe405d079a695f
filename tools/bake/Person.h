// One person, put together from the drawings under "Figures/people/" by a line of "Figures/people.tsv".
//
// A cell names a drawing in the folder of its column and its colours ("hoodie tomato white"; several are joined by
// "+"). The first colour paints the class of the column's name, further ones the classes "second" and "third". Each
// drawing adds to the parts of the body for which it has a group. Later columns lie on top.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "Library.h"
#include "Studio.h"

namespace bake
{

// What a country wears in place of the clothes and colours of the home country: "themes/clothes.tsv", a column for each
// theme.
class Clothes
{
public:
    Clothes(const Library& library, const std::string& theme);

    const std::string& Change(const std::string& worn) const;

private:
    std::map<std::string, std::string> instead;
};

// A part of the body; the far limbs are the near ones once more.
struct Limb
{
    std::string part;
    double offset = 0;
    bool far = false;
};

class Person
{
public:
    // Without what stands in one of the columns.
    Person(const Library& library, const Table::Row& row, const Clothes& clothes, const std::string& without);

    std::vector<Layer> Part(const Limb& limb) const;

private:
    std::vector<Layer> layers; // back to front
};

} // namespace bake
