// What the checks share: the tables, the rules that didn't hold, and a row that can name itself.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Check.h"
#include "Table.h"

namespace tables
{

class Rules
{
public:
    // The row under test.
    struct Row
    {
        Rules& rules;
        const std::string& place;
        const Table& table;
        std::size_t index;

        int Whole(std::string_view column) const { return table.Whole(index, column); }
        double Number(std::string_view column) const { return table.Number(index, column); }
        double Amount(std::string_view mantissa, std::string_view units) const
        {
            return table.Amount(index, mantissa, units);
        }
        const std::string& Text(std::string_view column) const { return table.Text(index, column); }

        int Position() const { return static_cast<int>(index) + 1; }
        bool IsFirst() const { return index == 0; }
        bool IsLast() const { return index + 1 == table.rows.size(); }
        Row Before() const { return {rules, place, table, index - 1}; }

        void Must(bool holds, std::string_view rule) const;
    };

    explicit Rules(const TableSet& set) : all(set) {}

    void Must(bool holds, std::string_view place, std::string_view rule);
    void Each(const std::string& place, const auto& look)
    {
        const auto& table = Of(place);
        for (std::size_t row = 0; row < table.rows.size(); ++row)
            look(Row{*this, place, table, row});
    }

    const Table& Of(std::string_view place) const { return Find(all, place); }
    bool Holds(std::string_view place, std::string_view column, int value) const;
    // Empty when the reward can be paid.
    std::string RewardProblem(std::string_view text) const;
    // Directors and mascots: five rows each, one after the other, each level better and dearer.
    void CheckFiveLevels(const std::string& place, std::string_view id, std::string_view level, std::string_view value,
                         std::string_view cards);

    const TableSet& all;
    std::vector<std::string> problems;
};

// The rules by subject. Cells hold what they should by then.
void CheckMap(Rules& rules, const Town& map);
void CheckShared(Rules& rules);

} // namespace tables
