/*
 * Walks down from zero through the active children and sets only their height; x stays.
 */
#include "engine/widgets/Table.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Bounds.h"
#include "engine/widgets/Widget.h"

namespace engine
{

COMPONENT(Table)

void Table::Reposition()
{
    float top = 0;
    for (const auto& child : Host().Children())
    {
        if (!child->ActiveSelf())
            continue;
        const auto* widget = child->Get<Widget>();
        const auto area = widget ? widget->Area() : ContentOf(*child).value_or(Rect{});
        const auto matrix = Affine::From({0, 0, 0}, child->Rotation(), child->Scale());
        const auto room = matrix.Bounds(area);
        // A room from -20 to 30 puts the first child at -30; with a gap of 10 the next one's upper
        // edge is at -60.
        child->SetPosition(child->Position().x, top - room.top);
        top -= room.Height() + gap;
    }
}

} // namespace engine
