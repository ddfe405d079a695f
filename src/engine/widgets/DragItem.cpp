#include "engine/widgets/DragItem.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Collider.h"

namespace engine
{

namespace
{

const ComponentType<DragItem> dragItem("DragItem");

} // namespace

void DragItem::OnCreate()
{
    Need<Collider>(Host());
}

} // namespace engine
