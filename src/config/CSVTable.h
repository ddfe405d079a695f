// A configuration table: column names and rows of cells.
//
//     id,name,cost
//     whole number,text,diamonds     (remarks, skipped)
//     1,Pie,10
//
// A comma always separates cells: there are no quotes, and blanks belong to their cell. Empty lines count for nothing.
// The cells are views into the text that the table owns.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "config/CSVRecord.h"

namespace game
{

class CSVTable
{
public:
    // Throws when the text lacks one of the first two lines, or a row some of its cells.
    CSVTable(std::string path, std::string text);
    CSVTable(const CSVTable&) = delete;
    CSVTable& operator=(const CSVTable&) = delete;

    const std::vector<std::string_view>& Headers() const { return headers; }
    std::size_t RecordCount() const { return cells.size() / headers.size(); }
    CSVRecord GetRecord(std::size_t index) const;

    // The cells of one column; none when there is no such column.
    std::vector<std::string_view> Column(std::string_view header) const;

    // Throws what is wrong with a cell of this table, with the table's path and the cell's line.
    [[noreturn]] void Fail(std::string_view cell, std::string_view fault) const;

private:
    void AddRecord(std::string_view line);

    std::string path;
    std::string text;
    std::vector<std::string_view> headers;
    std::vector<std::string_view> cells; // row after row
};

} // namespace game
