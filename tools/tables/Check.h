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

    bool IsEvent() const { return id > 100; } // no kitchen there, so no coins
};

// The maps of the game and how many businesses the game expects on each.
inline constexpr MapInfo maps[] = {{1, 30}, {2, 20}, {3, 20}, {4, 20}, {101, 10}, {102, 10}, {103, 10}};

inline constexpr int universalMascot = 500; // the card that stands for any mascot
// What directors and mascots act on besides the floors, which have their own numbers.
inline constexpr int hallTarget = -1;
inline constexpr int elevatorTarget = -2;

// One line for each broken rule: table, line of the written file, rule. Empty when all is well.
std::vector<std::string> Check(const TableSet& all);

} // namespace tables
