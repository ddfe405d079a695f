/*
 * Reads all text tables, checks them against each other and writes them as one. The first file in
 * order of name sets the columns for the rest. LineOf turns each row into a finished line and
 * refuses gaps in the translation, and a map collects the lines by key, which finds duplicates and
 * sorts the result.
 */
#include "Texts.h"

#include <algorithm>
#include <map>
#include <set>

#include <fmt/ranges.h>

#include "Table.h"

namespace bake
{
namespace
{

// The places that the game fills: "{0}", "{1}"
std::set<std::string> Gaps(std::string_view text)
{
    // A set, so order and repetition don't count: "{1} of {0}" matches "{0}: {1}", but not "{0}".
    std::set<std::string> gaps;
    for (auto open = text.find('{'); open != text.npos; open = text.find('{', open + 1))
        gaps.emplace(text.substr(open, text.find('}', open) - open + 1));
    return gaps;
}

std::string LineOf(const Table::Row& row, const std::vector<std::string>& headings)
{
    std::string line = row["key"];
    for (const auto& column : headings)
    {
        const auto& text = row[column];
        // Comes before the key is skipped, so an empty key is refused too.
        if (text.empty())
            row.Complain(fmt::format("\"{}\" has no text under {}", row["key"], column));
        if (column == "key")
            continue;
        if (Gaps(text) != Gaps(row["English"]))
            row.Complain(fmt::format("\"{}\" has other {{n}} in {} than in English", row["key"], column));
        line += "\t" + text;
    }
    return line;
}

} // namespace

std::string JoinTexts(const fs::path& content, Output& output)
{
    std::vector<fs::path> files;
    for (const auto& entry : fs::directory_iterator(content / "Texts"))
        if (entry.path().extension() == ".tsv")
            files.push_back(entry.path());
    // A folder is listed in no certain order. Sorting makes the same file set the headings each
    // time.
    std::sort(files.begin(), files.end());

    std::vector<std::string> headings; // the key, and all languages
    std::map<std::string, std::string> lines;
    for (const auto& file : files)
    {
        const Table table(file, {"key", "English"});
        if (headings.empty())
            headings = table.Columns();
        // The order of the columns counts as well, since the lines are joined without looking at
        // the headings again.
        if (table.Columns() != headings)
            throw Fault(file, 1, fmt::format("has other columns than {}", files.front().filename().string()));
        for (const auto& row : table.Rows())
            if (!lines.emplace(row["key"], LineOf(row, headings)).second)
                row.Complain(fmt::format("\"{}\" stands twice", row["key"]));
    }

    auto joined = fmt::format("{}\n", fmt::join(headings, "\t"));
    for (const auto& [key, line] : lines)
        joined += line + "\n";
    output.Write("CSV/Common/Language.csv", joined);
    return joined;
}

} // namespace bake
