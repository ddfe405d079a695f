/*
 * Reads a tab-separated file into rows that know their table and line, so that whoever uses a cell
 * later can complain about the exact place.
 */
#include "Table.h"

#include <algorithm>

#include <fmt/format.h>

#include "engine/core/Text.h"

namespace bake
{

const std::string& Table::Row::operator[](std::string_view column) const
{
    // Static, because a reference to it is returned.
    static const std::string none;
    const auto& columns = table->columns;
    // An unknown column gives the number of columns, which no row's cells exceed, so it ends up at
    // the empty text too.
    const auto place = static_cast<std::size_t>(std::find(columns.begin(), columns.end(), column) - columns.begin());
    return place < cells.size() ? cells[place] : none;
}

void Table::Row::Complain(std::string_view text) const
{
    throw Fault(table->file, line, text);
}

Table::Table(fs::path path, const std::vector<std::string>& wanted) : file(std::move(path))
{
    int number = 0;
    for (auto& line : engine::Split<std::string>(ReadText(file), '\n'))
    {
        // Counted before lines are skipped, so that complaints name the line an editor shows.
        ++number;
        if (!line.empty() && line.back() == '\r')
            line.pop_back();
        if (line.empty() || line.front() == '#')
            continue;
        if (columns.empty())
        {
            columns = engine::Split<std::string>(line, '\t');
            continue;
        }
        // Rows point back to this table, which is why it can't be copied.
        rows.push_back({this, number, engine::Split<std::string>(line, '\t')});
        if (rows.back().cells.size() > columns.size())
            rows.back().Complain(fmt::format("{} cells, but {} columns", rows.back().cells.size(), columns.size()));
    }
    // A file without any heading fails here as well.
    for (const auto& column : wanted)
        if (std::find(columns.begin(), columns.end(), column) == columns.end())
            throw Fault(file, 1, fmt::format("the column \"{}\" is missing", column));
}

} // namespace bake
