/*
 * Holds tables as plain text cells and turns a cell into a number only when asked for it. Number,
 * Whole and Amount all go through Text, which finds the column by name. A missing column, row,
 * table or setting throws, as does a cell that won't parse, so callers never get a made-up value.
 */
#include "Table.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "bake/Source.h"
#include "engine/core/Text.h"

namespace tables
{

bool Table::Has(std::string_view column) const
{
    return std::ranges::find(columns, column) != columns.end();
}

const std::string& Table::Text(std::size_t row, std::string_view column) const
{
    const auto found = std::ranges::find(columns, column);
    if (found == columns.end())
        throw std::runtime_error(fmt::format("no column {}", column));
    // at() makes a row with too few cells throw when the missing cell is read; ReadTable doesn't
    // compare row lengths.
    return rows.at(row).at(static_cast<std::size_t>(found - columns.begin()));
}

double Table::Number(std::size_t row, std::string_view column) const
{
    const auto value = engine::ParseNumber<double>(Text(row, column));
    if (!value)
        throw std::runtime_error(fmt::format("{}: \"{}\" is no number", column, Text(row, column)));
    return *value;
}

int Table::Whole(std::size_t row, std::string_view column) const
{
    const auto value = engine::ParseNumber<int>(Text(row, column));
    if (!value)
        throw std::runtime_error(fmt::format("{}: \"{}\" is no whole number", column, Text(row, column)));
    return *value;
}

double Table::Amount(std::size_t row, std::string_view mantissa, std::string_view units) const
{
    // A mantissa of 2.5 with units 2 is 2.5 * 1000^2, or 2,500,000.
    return Number(row, mantissa) * std::pow(1000.0, Whole(row, units));
}

std::string Table::Written() const
{
    // Cells are joined without quotes, so a comma inside one would shift the columns when read
    // again.
    auto text = fmt::format("{}\n{}\n", fmt::join(columns, ","), remark);
    for (const auto& row : rows)
        text += fmt::format("{}\n", fmt::join(row, ","));
    return text;
}

const Table& Find(const TableSet& all, std::string_view place)
{
    const auto found = all.find(place);
    if (found == all.end())
        throw std::runtime_error(fmt::format("table {} is missing", place));
    return found->second;
}

const std::string& SettingText(const TableSet& all, std::string_view name)
{
    const auto& table = Find(all, "Common/Main_Parameter");
    // If a name stands there twice, the first row wins.
    for (std::size_t row = 0; row < table.rows.size(); ++row)
        if (table.Text(row, "config_name") == name)
            return table.Text(row, "value");
    throw std::runtime_error(fmt::format("setting {} is missing", name));
}

double SettingNumber(const TableSet& all, std::string_view name)
{
    const auto value = engine::ParseNumber<double>(SettingText(all, name));
    if (!value)
        throw std::runtime_error(fmt::format("setting {} is no number", name));
    return *value;
}

Table ReadTable(const std::filesystem::path& file)
{
    auto text = bake::ReadText(file);
    // Left in, a carriage return would stick to the last cell of each line and the byte order mark
    // to the first column's name, and lookups by name would miss both.
    std::erase(text, '\r');
    if (text.starts_with("\xEF\xBB\xBF")) // spreadsheets write both
        text.erase(0, 3);
    auto lines = engine::Split<std::string>(text, '\n');
    // The closing line break leaves an empty last part, so names and a remark alone already make
    // three. A table without rows is allowed.
    if (lines.size() < 3 || !lines.back().empty())
        throw std::runtime_error(
            fmt::format("{}: needs column names, a remark and a line break at the end", file.string()));
    lines.pop_back();

    Table table{.columns = engine::Split<std::string>(lines[0], ','), .remark = lines[1], .rows = {}};
    for (std::size_t line = 2; line < lines.size(); ++line)
        table.rows.push_back(engine::Split<std::string>(lines[line], ','));
    return table;
}

} // namespace tables
