// The levels of a place, read from their table when they are first asked for, which takes a moment. Maps that are only
// asked what is open there need none of it.
#pragma once

#include <algorithm>
#include <functional>
#include <vector>

namespace game
{

template <class Row> class LevelTable
{
public:
    explicit LevelTable(std::function<std::vector<Row>()> read) : read(std::move(read)) {}

    int Top() const { return static_cast<int>(Rows().size()); }
    const Row& At(int level) const
    {
        return Rows().at(static_cast<std::size_t>(std::clamp(level, 1, std::max(Top(), 1)) - 1));
    }

private:
    const std::vector<Row>& Rows() const
    {
        if (rows.empty())
            rows = read();
        return rows;
    }

    std::function<std::vector<Row>()> read;
    mutable std::vector<Row> rows;
};

} // namespace game
