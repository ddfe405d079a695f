/*
 * Finds a row's cells by column name and turns them into amounts and lists. Faults go to the
 * table, which throws them.
 */
#include "config/CSVRecord.h"

#include "config/CSVTable.h"
#include "engine/core/Text.h"

namespace game
{

std::optional<std::string_view> CSVRecord::GetField(std::string_view column) const
{
    const auto name = std::ranges::find(names, column);
    // Names and cells run in parallel, so a row needs a cell for each name.
    return name == names.end() ? std::nullopt : std::optional(cells[static_cast<std::size_t>(name - names.begin())]);
}

const CSVRecord& CSVRecord::Amount(std::string_view number, std::string_view units, BigNumber& member) const
{
    // Absent columns count as 0 here, and the member is set regardless. 1.5 with exponent 2 gives
    // 1,500,000.
    double mantissa = 0;
    int exponent = 0;
    (*this)(number, mantissa)(units, exponent);
    member.SetNumber(mantissa, exponent);
    return *this;
}

void CSVRecord::Convert(std::string_view cell, std::vector<std::string>& member)
{
    member.clear();
    engine::ForEachPiece(cell, ';', [&](std::string_view piece) { member.emplace_back(piece); });
}

void CSVRecord::Convert(std::string_view cell, std::vector<int>& member)
{
    // The old content goes first, so pieces replace it.
    member.clear();
    engine::ForEachPiece(cell, '|', [&](std::string_view piece) { member.push_back(ConvertUtils::Str2Int(piece)); });
}

void CSVRecord::Fail(std::string_view cell, std::string_view fault) const
{
    table->Fail(cell, fault);
}

} // namespace game
