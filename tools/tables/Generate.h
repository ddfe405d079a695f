// Makes every table that follows a curve, for every map, from the balance description.
#pragma once

#include <nlohmann/json.hpp>

#include "Table.h"

namespace tables
{

// Adds them to `all`.
void Generate(const nlohmann::ordered_json& balance, TableSet& all);

} // namespace tables
