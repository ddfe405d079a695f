// One configuration table as the game reads it: column names, a line of remarks that the game skips, rows of text
// cells. Commas only ever separate cells; there are no quotes and no escapes.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace tables
{

struct Table
{
    std::vector<std::string> columns;
    std::string remark;
    std::vector<std::vector<std::string>> rows;

    bool Has(std::string_view column) const;
    const std::string& Text(std::size_t row, std::string_view column) const; // throws when there is no such cell
    double Number(std::size_t row, std::string_view column) const;
    int Whole(std::size_t row, std::string_view column) const;
    // A mantissa and the power of 1000 beside it.
    double Amount(std::size_t row, std::string_view mantissa, std::string_view units) const;

    std::string Written() const;
};

// By place below the table folder: "Common/Units", "2/Food_Data", "1/Business_Quality/Business7".
using TableSet = std::map<std::string, Table, std::less<>>;

// Throws with the place when there is no such table.
const Table& Find(const TableSet& all, std::string_view place);
// A setting in "Common/Main_Parameter", as it stands and as a number.
const std::string& SettingText(const TableSet& all, std::string_view name);
double SettingNumber(const TableSet& all, std::string_view name);

Table ReadTable(const std::filesystem::path& file);

} // namespace tables
