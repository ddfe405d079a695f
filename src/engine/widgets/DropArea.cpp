#include "engine/widgets/DropArea.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Collider.h"

namespace engine
{

namespace
{

const ComponentType<DropArea> dropArea("DropArea");

} // namespace

void DropArea::OnCreate()
{
    Need<Collider>(Host());
}

} // namespace engine
