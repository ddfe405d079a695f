// The sources of the tables: the balance description, and small tables that stand as they are.
#pragma once

#include <filesystem>

#include "Table.h"

namespace tables
{

// All tables of the game, small ones and generated ones, unchecked.
TableSet MakeTables(const std::filesystem::path& sources);

// Below `output`, once for saves from before there were test groups and once for every group: the game never looks
// into another group's tables.
void WriteTables(const TableSet& all, const std::filesystem::path& output);

} // namespace tables
