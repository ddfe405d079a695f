// How a table becomes records; for the one file that declares it.
//
// A vector holds the rows in their order; a map holds them by their Key(), or all rows of one key in a vector; a single
// record takes its values from a table with a name and a value in each row.
#pragma once

#include <algorithm>
#include <memory>
#include <string_view>
#include <vector>

#include "config/ConfigTable.h"
#include "config/CsvUtil.h"

namespace game
{

template <class Record>
concept TableRecord = requires(Record& record, const CSVRecord& row) { record.Read(row); };

template <TableRecord Record> void ReadTable(const CSVTable& table, Record& record)
{
    auto names = table.Column("config_name");
    auto values = table.Column("value");
    if (names.size() != values.size())
        table.Fail(table.Headers().front(), "has no column \"config_name\" or \"value\"");
    // Of two rows with one name the later counts.
    std::ranges::reverse(names);
    std::ranges::reverse(values);
    record.Read({table, names, values});
}

template <TableRecord Record> void ReadTable(const CSVTable& table, std::vector<Record>& records)
{
    records.resize(table.RecordCount());
    for (std::size_t row = 0; row < records.size(); ++row)
        records[row].Read(table.GetRecord(row));
}

template <TableRecord Record> auto KeyOf(const Record& record, const CSVRecord& row)
{
    auto key = record.Key();
    if constexpr (requires { key.empty(); })
        if (key.empty())
            row.Fail("has no id");
    return key;
}

template <class Map>
requires TableRecord<typename Map::mapped_type>
void ReadTable(const CSVTable& table, Map& records)
{
    for (std::size_t i = 0; i < table.RecordCount(); ++i)
    {
        const auto row = table.GetRecord(i);
        typename Map::mapped_type record;
        record.Read(row);
        const auto key = KeyOf(record, row);
        if constexpr (requires { record.keysAreUnique; })
            if (records.count(key) != 0)
                row.Fail("has the key of an earlier row");
        records[key] = std::move(record);
    }
}

template <class Map>
requires TableRecord<typename Map::mapped_type::value_type>
void ReadTable(const CSVTable& table, Map& records)
{
    for (std::size_t i = 0; i < table.RecordCount(); ++i)
    {
        const auto row = table.GetRecord(i);
        typename Map::mapped_type::value_type record;
        record.Read(row);
        const auto key = KeyOf(record, row);
        records[key].push_back(std::move(record));
    }
}

template <class Content> Content LoadTable(std::string_view place)
{
    Content content;
    ReadTable(CsvUtil::GetCSVTable(place), content);
    return content;
}

template <class Content> std::shared_ptr<const void> KeepTable(std::string_view place)
{
    return std::make_shared<Content>(LoadTable<Content>(place));
}

template <class Content>
CommonTable<Content>::CommonTable(std::string_view place) : KeptContents(place, KeepTable<Content>)
{
}

template <class Content> MapTable<Content>::MapTable(std::string_view name) : KeptContents(name, KeepTable<Content>) {}

} // namespace game
