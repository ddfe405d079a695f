// One row of a table. A record type reads itself from it and names each of its columns once:
//
//     void ShopSkipPropConfigModel::Read(const CSVRecord& row)
//     {
//         row("ID", Id)("prop_ID", PropId)("price", Price);
//     }
//
// A column that the table lacks leaves its member as it was. A cell that does not hold what the member needs throws,
// with table, line and column.
#pragma once

#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include <fmt/format.h>

#include "foundation/numbers/BigNumber.h"
#include "foundation/numbers/ConvertUtils.h"

namespace game
{

class CSVTable;

class CSVRecord
{
public:
    // Of two fields with one name the first counts.
    CSVRecord(const CSVTable& table, std::span<const std::string_view> names, std::span<const std::string_view> cells)
        : table(&table),
          names(names),
          cells(cells)
    {
    }

    // None when there is no such column.
    std::optional<std::string_view> GetField(std::string_view column) const;

    // Texts are taken as they are, flags are true for exactly "1", lists have ";" between texts and "|" between
    // numbers.
    template <class T> const CSVRecord& operator()(std::string_view column, T& member) const
    {
        return Parse(column, [&](std::string_view cell) { Convert(cell, member); });
    }

    // An amount in two columns: its mantissa, and its exponent to base 1000.
    const CSVRecord& Amount(std::string_view number, std::string_view units, BigNumber& member) const;

    // A number that something is divided by.
    template <class T> const CSVRecord& Positive(std::string_view column, T& member) const
    {
        return Parse(column,
                     [&](std::string_view cell)
                     {
                         Convert(cell, member);
                         if (member <= 0)
                             throw std::invalid_argument("must be above 0");
                     });
    }

    // Any other form: the given function reads the cell, and may throw.
    template <class Reader> const CSVRecord& Parse(std::string_view column, Reader read) const
    {
        const auto cell = GetField(column);
        if (!cell)
            return *this;
        try
        {
            read(*cell);
        }
        catch (const std::exception& fault)
        {
            Fail(*cell, fmt::format("column {}: {}", column, fault.what()));
        }
        return *this;
    }

    // Throws what is wrong with this row.
    [[noreturn]] void Fail(std::string_view fault) const { Fail(cells.front(), fault); }

private:
    [[noreturn]] void Fail(std::string_view cell, std::string_view fault) const;

    static void Convert(std::string_view cell, std::string& member) { member = cell; }
    static void Convert(std::string_view cell, bool& member) { member = cell == "1"; }
    static void Convert(std::string_view cell, int& member) { member = ConvertUtils::Str2Int(cell); }
    static void Convert(std::string_view cell, float& member) { member = ConvertUtils::Str2Float(cell); }
    static void Convert(std::string_view cell, double& member) { member = ConvertUtils::Str2Double(cell); }
    static void Convert(std::string_view cell, std::vector<std::string>& member);
    static void Convert(std::string_view cell, std::vector<int>& member);
    template <class E>
    requires std::is_enum_v<E>
    static void Convert(std::string_view cell, E& member)
    {
        member = static_cast<E>(ConvertUtils::Str2Int(cell));
    }

    const CSVTable* table;
    std::span<const std::string_view> names;
    std::span<const std::string_view> cells;
};

} // namespace game
