// Loads a table by its place in the table folder: "Common/Units", "2/Food_Data", "1/Business_Quality/Business7".
// Players of a test group have a table folder of their own.
#pragma once

#include <string_view>

#include "config/CSVTable.h"

namespace game::CsvUtil
{

// Throws when there is no such table, or when it is damaged.
CSVTable GetCSVTable(std::string_view place);

} // namespace game::CsvUtil
