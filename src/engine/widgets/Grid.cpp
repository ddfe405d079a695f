/*
 * Places the active children in cells, counted from the node's own position, and then shifts them
 * all so that the pivot lies there. Hidden children take no cell.
 */
#include "engine/widgets/Grid.h"

#include <algorithm>
#include <array>

#include "engine/core/Templates.h"

namespace engine
{

COMPONENT(Grid)

void Grid::Bind(Fields& fields)
{
    fields.Optional("arrangement", arrangement).Optional("max-per-line", maxPerLine);
    fields.Optional("cell-width", cell.x).Optional("cell-height", cell.y);
    fields.Optional("pivot", pivot);
}

Vec2 Grid::PlaceOf(int index) const
{
    const auto along = static_cast<float>(maxPerLine > 0 ? index % maxPerLine : index);
    const auto line = static_cast<float>(maxPerLine > 0 ? index / maxPerLine : 0);
    if (arrangement == Arrangement::Right)
        return {along * cell.x, -line * cell.y};
    return {line * cell.x, (arrangement == Arrangement::Up ? along : -along) * cell.y};
}

void Grid::Reposition()
{
    const auto isShown = [](const auto& child) { return child->ActiveSelf(); };
    const int count = static_cast<int>(std::ranges::count_if(Host().Children(), isShown));
    if (count == 0)
        return;

    Vec2 shift{0, 0};
    if (pivot)
    {
        // The longest line and the last cell reach farthest.
        const int longest = maxPerLine > 0 ? std::min(maxPerLine, count) : count;
        // With 5 cells, 3 per line to the right, the ends are (0, 0), (200, 0) and (100, -100).
        // They span 0 to 200 across, so a share of 0.5 shifts by -100.
        const std::array ends{Vec2{0, 0}, PlaceOf(longest - 1), PlaceOf(count - 1)};
        const auto [left, right] = std::ranges::minmax(ends, {}, &Vec2::x);
        const auto [bottom, top] = std::ranges::minmax(ends, {}, &Vec2::y);
        const auto share = ShareOf(*pivot);
        shift = {-left.x - (right.x - left.x) * share.x, -bottom.y - (top.y - bottom.y) * share.y};
    }
    int index = 0;
    for (const auto& child : Host().Children())
    {
        if (!isShown(child))
            continue;
        const auto place = PlaceOf(index++) + shift;
        child->SetPosition(place.x, place.y);
    }
}

} // namespace engine
