#include "Steps.h"

#include <algorithm>

#include <fmt/format.h>

namespace bake
{

Steps::Steps(fs::path content, fs::path output) : content(std::move(content)), output(std::move(output)) {}

std::string Steps::Stamp(const std::vector<std::string>& folders) const
{
    std::vector<std::string> lines;
    const auto add = [&](const fs::path& file)
    {
        lines.push_back(fmt::format("{} {} {}\n", file.string(), fs::file_size(file),
                                    fs::last_write_time(file).time_since_epoch().count()));
    };
    add(fs::read_symlink("/proc/self/exe"));
    for (const auto& folder : folders)
        if (fs::exists(content / folder))
            for (const auto& entry : fs::recursive_directory_iterator(content / folder))
                if (entry.is_regular_file())
                    add(entry.path());
    std::sort(lines.begin(), lines.end());
    return fmt::format("{}", fmt::join(lines, ""));
}

} // namespace bake
