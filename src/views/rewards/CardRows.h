// Cards in rows, each of which stands in the middle.
#pragma once

#include <algorithm>

#include "engine/core/Math.h"

namespace game::CardRows
{

// So many stand in each row, when it holds no more than the most, that the rows are of nearly equal length.
inline int InRow(int count, int most)
{
    const int rows = std::max((count + most - 1) / most, 1);
    return (count + rows - 1) / rows;
}

// In cells, from the middle of the first row.
inline engine::Vec2 PlaceOf(int card, int count, int inRow)
{
    const int row = card / inRow;
    const int last = std::min(inRow, count - row * inRow) - 1;
    return {static_cast<float>(card % inRow) - static_cast<float>(last) / 2, -row};
}

} // namespace game::CardRows
