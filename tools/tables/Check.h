// Every rule that the game relies on: which tables there are, what their cells hold, and what must fit between tables.
#pragma once

#include <string>
#include <vector>

#include "Table.h"

namespace tables
{

struct MapInfo
{
    int id;
    int floors;

    bool IsEvent() const { return id > 100; }
};

// The maps of the game and how many businesses the game expects on each.
inline constexpr MapInfo maps[] = {{1, 30}, {2, 20}, {3, 20}, {4, 20}, {101, 10}, {102, 10}, {103, 10}};

// One line for each broken rule: table, line of the written file, rule. Empty when all is well.
std::vector<std::string> Check(const TableSet& all);

} // namespace tables
