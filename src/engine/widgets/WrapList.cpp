/*
 * Moves a few child rows through a long list by whole list lengths. OnStart finds the panel and
 * lays the rows out; OnLateUpdate calls Arrange when the panel's clip offset differs from the one
 * last seen. Arrange shifts the rows that are far from the window's middle and hands each moved
 * row to the binder.
 */
#include "engine/widgets/WrapList.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Templates.h"
#include "engine/core/World.h"

namespace engine
{

COMPONENT(WrapList)

void WrapList::SetRange(int least, int most)
{
    minIndex = std::min(least, most);
    maxIndex = most;
}

Rect WrapList::Area() const
{
    // Rows are centred on their places, hence the half row at both ends: places -9 to 0 with rows
    // of 100 reach from -950 to 50.
    return {0, (static_cast<float>(minIndex) - 0.5f) * rowHeight, 0, (static_cast<float>(maxIndex) + 0.5f) * rowHeight};
}

void WrapList::OnStart()
{
    panel = Host().GetInParents<Panel>();
    // Also those that have nothing to show yet.
    for (int i = 0; i < Host().ChildCount(); ++i)
        Host().Child(i).SetPosition(Host().Child(i).Position().x, -rowHeight * static_cast<float>(i));
}

void WrapList::OnLateUpdate()
{
    if (!panel || panel->ClipOffset() == seen)
        return;
    seen = panel->ClipOffset();
    Arrange();
}

void WrapList::Arrange()
{
    const auto window = panel->Window();
    const Vec3 middle{(window.left + window.right) / 2, (window.bottom + window.top) / 2, 0};
    const float center = Host().ToLocal(panel->Host().ToWorld(middle)).y;
    const int rows = Host().ChildCount();
    const float length = static_cast<float>(rows) * rowHeight;

    // The binder runs inside the loop and may change the children, so their count is asked again.
    for (int i = 0; i < rows && i < Host().ChildCount(); ++i)
    {
        auto& row = Host().Child(i);
        const int place = static_cast<int>(std::lround(row.Position().y / rowHeight));
        // Whole lengths that bring the row nearest to the window, as far as the list reaches.
        int laps = static_cast<int>(std::lround((center - row.Position().y) / length));
        // With 5 rows of 100, a row at 0 and the middle at -620, laps is -1 and the row would go
        // to place -5. If the least place is -3, the lap is given back and the row stays.
        while (laps < 0 && place + laps * rows < minIndex)
            ++laps;
        while (laps > 0 && place + laps * rows > maxIndex)
            --laps;
        if (laps == 0)
            continue;
        const int next = place + laps * rows;
        row.SetPosition(row.Position().x, static_cast<float>(next) * rowHeight);
        if (binder)
            Contain(*this, "row", [&] { binder(row, i, next); });
    }
}

} // namespace engine
