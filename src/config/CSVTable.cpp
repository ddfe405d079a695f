/*
 * Cuts a table's text into one flat list of cells, row after row, which later calls address by row
 * index times column count. The constructor first takes over the text and then makes views into
 * it, so headers, cells and records are usable only while the table lives. Fail turns such a view
 * back into a line number.
 */
#include "config/CSVTable.h"

#include <stdexcept>

#include "engine/core/Text.h"

namespace game
{

CSVTable::CSVTable(std::string path, std::string text) : path(std::move(path)), text(std::move(text))
{
    int line = 0;
    engine::ForEachPiece(this->text, '\n',
                         [&](std::string_view content)
                         {
                             // Goes before the test for emptiness, so that a blank line ending in
                             // "\r\n" counts for nothing too.
                             if (content.ends_with('\r'))
                                 content.remove_suffix(1);
                             if (content.empty())
                                 return;
                             if (line == 0)
                                 headers = engine::Split(content, ',');
                             else if (line > 1)
                                 AddRecord(content);
                             ++line;
                         });
    if (line < 2)
        throw std::runtime_error(this->path + ": a table starts with a line of column names and a line of remarks");
}

void CSVTable::AddRecord(std::string_view line)
{
    const auto first = cells.size();
    engine::ForEachPiece(line, ',', [&](std::string_view cell) { cells.push_back(cell); });
    if (cells.size() - first < headers.size())
        Fail(line, fmt::format("has {} cells for {} columns", cells.size() - first, headers.size()));
    // Drops surplus cells to keep rows equally long: with 3 columns, a third row of 5 cells grows
    // the list from 6 to 11, then it is cut to 9.
    cells.resize(first + headers.size());
}

CSVRecord CSVTable::GetRecord(std::size_t index) const
{
    if (index >= RecordCount())
        throw std::out_of_range(fmt::format("{}: has no row {}", path, index));
    return {*this, headers, std::span(cells).subspan(index * headers.size(), headers.size())};
}

std::vector<std::string_view> CSVTable::Column(std::string_view header) const
{
    std::vector<std::string_view> column;
    for (std::size_t row = 0; row < RecordCount(); ++row)
        if (const auto cell = GetRecord(row).GetField(header))
            column.push_back(*cell);
    return column;
}

void CSVTable::Fail(std::string_view cell, std::string_view fault) const
{
    const auto line = 1 + std::count(text.data(), cell.data(), '\n');
    throw std::runtime_error(fmt::format("{}, line {}: {}", path, line, fault));
}

} // namespace game
