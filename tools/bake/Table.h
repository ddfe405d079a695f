// A table of the content: tab-separated cells, named by the first line. Empty lines and lines that begin with "#" are
// for the reader only.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Source.h"

namespace bake
{

class Table
{
public:
    class Row
    {
    public:
        // The cell of a column; empty when the line ends before it.
        const std::string& operator[](std::string_view column) const;
        [[noreturn]] void Complain(std::string_view text) const;

        const Table* table;
        int line;
        std::vector<std::string> cells;
    };

    // Missing columns are a fault; further ones are welcome.
    Table(fs::path file, const std::vector<std::string>& wanted);
    Table(const Table&) = delete;
    Table& operator=(const Table&) = delete;

    const fs::path& File() const { return file; }
    const std::vector<std::string>& Columns() const { return columns; }
    const std::vector<Row>& Rows() const { return rows; }

private:
    fs::path file;
    std::vector<std::string> columns;
    std::vector<Row> rows;
};

} // namespace bake
