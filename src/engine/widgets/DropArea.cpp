/*
 * Gives the node a Collider, so that dragged nodes can be dropped there.
 */
#include "engine/widgets/DropArea.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Collider.h"

namespace engine
{

COMPONENT(DropArea)

void DropArea::OnCreate()
{
    Need<Collider>(Host());
}

} // namespace engine
