/*
 * Gives the node a Collider, so that a finger can find it.
 */
#include "engine/widgets/DragItem.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Collider.h"

namespace engine
{

COMPONENT(DragItem)

void DragItem::OnCreate()
{
    Need<Collider>(Host());
}

} // namespace engine
