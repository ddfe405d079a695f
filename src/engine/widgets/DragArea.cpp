/*
 * Keeps the finger's last place and tells the derived class of start, steps and end.
 */
#include "engine/widgets/DragArea.h"

#include <utility>

#include "engine/core/Templates.h"
#include "engine/core/World.h"

namespace engine
{

COMPONENT(DragArea)

void DragArea::StartDrag(Vec2 worldPoint)
{
    finger = worldPoint;
    dragged = true;
    Contain(*this, "drag start", [this] { OnDragDropStart(); });
}

void DragArea::MoveDrag(Vec2 worldPoint)
{
    // Taken anew for each step, as the parent may move or change its scale meanwhile.
    const auto toParent = Host().Parent()->WorldMatrix().Inverse();
    const auto step = toParent.Direction(worldPoint - finger);
    finger = worldPoint;
    if (dragged && step != Vec2{0, 0})
        Contain(*this, "drag", [&] { OnDragDropMove(step); });
}

void DragArea::EndDrag(Node* surface)
{
    // Clearing the flag first makes a second end, such as a cancel from within the handler, do
    // nothing.
    if (std::exchange(dragged, false))
        Contain(*this, "drag end", [&] { OnDragDropRelease(surface); });
}

} // namespace engine
