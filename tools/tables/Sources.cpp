/*
 * Reads the table sources into one set and writes the set out, once without a group and once for
 * each group. MakeTables loads the small tables before Generate runs, and WriteTables clears
 * former output before writing.
 */
#include "Sources.h"

#include <fmt/format.h>

#include "bake/Source.h"
#include "Check.h"
#include "Generate.h"

namespace tables
{

namespace fs = std::filesystem;

namespace
{

constexpr std::string_view groups[] = {"", "AB/Group1", "AB/Group2"};

// Some may be of tables that are gone. Those without a group lie among other content, so the first group names them.
void RemoveFormer(const fs::path& output)
{
    // The first group's folder serves as the list of what the last run wrote, so it must be read
    // before AB is deleted.
    if (const auto former = output / groups[1]; fs::exists(former))
        for (const auto& entry : fs::recursive_directory_iterator(former))
            if (entry.is_regular_file())
                fs::remove(output / fs::relative(entry.path(), former));
    fs::remove_all(output / "AB");
}

} // namespace

TableSet MakeTables(const fs::path& sources)
{
    TableSet all;
    for (const auto& entry : fs::recursive_directory_iterator(sources))
    {
        if (entry.path().extension() != ".csv")
            continue;
        const auto table = ReadTable(entry.path());
        const auto folder = entry.path().parent_path().filename().string();
        const auto name = entry.path().stem().string();
        if (folder != "Event")
            all[fmt::format("{}/{}", folder, name)] = table;
        // A table in Event is stored once for every festival under that map's number, so each has
        // its own entry.
        for (const auto& map : towns)
            if (folder == "Event" && map.IsFestival())
                all[fmt::format("{}/{}", map.Number(), name)] = table;
    }
    Generate(bake::ReadJson(sources / "balance.json"), all);
    return all;
}

void WriteTables(const TableSet& all, const fs::path& output)
{
    RemoveFormer(output);
    bake::Output files(output);
    for (const auto& [place, table] : all)
    {
        const auto text = table.Written();
        // The empty group leaves the path as it is: Common/Shop_Box.csv lies directly below the
        // output.
        for (const auto group : groups)
            files.Write(fs::path(group) / (place + ".csv"), text);
    }
}

} // namespace tables
