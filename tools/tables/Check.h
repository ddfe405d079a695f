// Every rule that the game relies on: which tables there are, what their cells hold, and what must fit between tables.
#pragma once

#include <string>
#include <vector>

#include "foundation/SceneId.h"
#include "Table.h"

namespace tables
{

using game::Town;
using game::towns;

inline constexpr int universalMascot = 500; // the card that stands for any mascot
// What directors and mascots act on besides the floors, which have their own numbers.
inline constexpr int hallTarget = -1;
inline constexpr int elevatorTarget = -2;

// One line for each broken rule: table, line of the written file, rule. Empty when all is well.
std::vector<std::string> Check(const TableSet& all);

} // namespace tables
