// Tables as collections of records, each declared in one line:
//
//     CommonTable<std::vector<SpinConfigModel>> FreeSpinConfigModelList{"Common/Spin_data"};
//     MapTable<Dictionary<std::string, RewardInfoModel>> TaskRewardInfoDic{"New_Theme_Task_Reward"};
//
// A vector holds the rows in their order; a map holds them by their Key(), or all rows of one key in a vector; a single
// record takes its values from a table with a name and a value in each row.
#pragma once

#include <map>
#include <optional>
#include <string_view>
#include <vector>

#include "config/CsvUtil.h"
#include "config/LiveGame.h"
#include "foundation/Json.h"

namespace game
{

template <class Record>
concept TableRecord = requires(Record& record, const CSVRecord& row)
{
    record.Read(row);
};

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

template <class Map>
requires TableRecord<typename Map::mapped_type>
void ReadTable(const CSVTable& table, Map& records)
{
    for (std::size_t row = 0; row < table.RecordCount(); ++row)
    {
        typename Map::mapped_type record;
        record.Read(table.GetRecord(row));
        const auto key = record.Key();
        if constexpr (requires { record.keysAreUnique; })
            if (records.count(key) != 0)
                table.GetRecord(row).Fail("has the key of an earlier row");
        records[key] = std::move(record);
    }
}

template <class Map>
requires TableRecord<typename Map::mapped_type::value_type>
void ReadTable(const CSVTable& table, Map& records)
{
    for (std::size_t row = 0; row < table.RecordCount(); ++row)
    {
        typename Map::mapped_type::value_type record;
        record.Read(table.GetRecord(row));
        const auto key = record.Key();
        records[key].push_back(std::move(record));
    }
}

template <class Content> Content LoadTable(std::string_view place)
{
    Content content;
    ReadTable(CsvUtil::GetCSVTable(place), content);
    return content;
}

// A table that is the same on every map. It is read at its first use and kept, shared by all who ask. After a failure
// the next use tries again.
template <class Content> class CommonTable
{
public:
    explicit CommonTable(std::string_view place) : place(place) {}

    const Content& operator()() const
    {
        if (!content)
            content = LoadTable<Content>(place);
        return *content;
    }

private:
    std::string_view place;
    mutable std::optional<Content> content;
};

// A table that each map has its own of, read and kept in the same way.
template <class Content> class MapTable
{
public:
    explicit MapTable(std::string_view name) : name(name) {}

    // Without a map it is the one in play.
    const Content& operator()(SceneId map = {}) const
    {
        const auto folder = map == SceneId{} ? LiveGame::Instance().CurrentSceneId() : map;
        if (const auto found = contents.find(folder); found != contents.end())
            return found->second;
        auto content = LoadTable<Content>(fmt::format("{}/{}", static_cast<int>(folder), name));
        return contents.emplace(folder, std::move(content)).first->second;
    }

private:
    std::string_view name;
    mutable std::map<SceneId, Content> contents;
};

} // namespace game
