// The whole way from `content/` to what the game loads.
#pragma once

#include <string>
#include <vector>

#include "Source.h"

namespace bake
{

// Makes in the output folder what has changed since the last time. The named folders are copied as they are. A fault in
// a source is thrown with its file and line.
void Bake(const fs::path& content, const fs::path& output, const std::vector<std::string>& copied);

} // namespace bake
