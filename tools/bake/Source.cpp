/*
 * File access for the bake, with faults that name file and line. Output writes only what has
 * changed and records each path, and RemoveOthers uses that record to delete the rest, so it
 * belongs after all calls of Write and Keep for its folder.
 */
#include "Source.h"

#include <algorithm>
#include <fstream>
#include <sstream>
#include <vector>

#include <fmt/format.h>
#include <nlohmann/json.hpp>

namespace bake
{

Fault::Fault(const fs::path& file, int line, std::string_view text)
    : std::runtime_error(fmt::format("{}:{}: {}", file.string(), line, text))
{
}

std::string ReadText(const fs::path& file)
{
    // Binary, so that the text has as many bytes as the file, which Write compares.
    std::ifstream stream(file, std::ios::binary);
    if (!stream)
        throw Fault(file, 1, "cannot be read");
    std::ostringstream text;
    text << stream.rdbuf();
    return std::move(text).str();
}

nlohmann::ordered_json ReadJson(const fs::path& file)
{
    const auto text = ReadText(file);
    try
    {
        // The last two arguments turn on exceptions and the skipping of comments.
        return nlohmann::ordered_json::parse(text, nullptr, true, true);
    }
    catch (const nlohmann::ordered_json::parse_error& problem)
    {
        throw Fault(file, LineAt(text, problem.byte), problem.what());
    }
}

std::string StampOf(const fs::path& file)
{
    return fmt::format("{} {} {}\n", file.string(), fs::file_size(file),
                       fs::last_write_time(file).time_since_epoch().count());
}

fs::path ThisProgram()
{
    return fs::read_symlink("/proc/self/exe");
}

int LineAt(std::string_view text, std::size_t place)
{
    const auto before = text.substr(0, place);
    return 1 + static_cast<int>(std::count(before.begin(), before.end(), '\n'));
}

void Output::Write(const fs::path& path, std::string_view bytes)
{
    const auto file = root / path;
    // Recorded before the early return, or RemoveOthers would delete files that have not changed.
    written.insert(file);
    if (fs::exists(file) && fs::file_size(file) == bytes.size() && ReadText(file) == bytes)
        return;
    fs::create_directories(file.parent_path());
    const auto unfinished = file.string() + ".new"; // who is interrupted leaves no half file behind
    std::ofstream stream(unfinished, std::ios::binary | std::ios::trunc);
    stream.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    // Flushing first brings out errors that the buffer would still hide before the rename.
    if (!stream.flush())
        throw Fault(file, 1, "cannot be written");
    fs::rename(unfinished, file);
}

void Output::RemoveOthers(const fs::path& folder) const
{
    if (!fs::exists(root / folder))
        return;
    // Collected first, because deleting during the walk could upset the iterator. Paths are
    // compared as written, so the folder must be spelled as it was for Write.
    std::vector<fs::path> leftovers;
    for (const auto& entry : fs::recursive_directory_iterator(root / folder))
        if (entry.is_regular_file() && !written.contains(entry.path()))
            leftovers.push_back(entry.path());
    for (const auto& file : leftovers)
        fs::remove(file);
}

} // namespace bake
