/*
 * Builds a text that changes when the program or a file in the given folders does, from one
 * StampOf line for each. Missing folders add nothing.
 */
#include "Steps.h"

#include <algorithm>

#include <fmt/ranges.h>

namespace bake
{

Steps::Steps(fs::path content, fs::path output) : content(std::move(content)), output(std::move(output)) {}

std::string Steps::Stamp(const std::vector<std::string>& folders) const
{
    std::vector<std::string> lines{StampOf(ThisProgram())};
    for (const auto& folder : folders)
        if (fs::exists(content / folder))
            for (const auto& entry : fs::recursive_directory_iterator(content / folder))
                if (entry.is_regular_file())
                    lines.push_back(StampOf(entry.path()));
    // Directories are walked in no fixed order, so without sorting equal contents could give
    // different stamps.
    std::sort(lines.begin(), lines.end());
    return fmt::format("{}", fmt::join(lines, ""));
}

} // namespace bake
