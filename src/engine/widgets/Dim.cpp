#include "engine/widgets/Dim.h"

#include "engine/core/Templates.h"
#include "engine/draw/Shapes.h"

namespace engine
{

COMPONENT(Dim)

void Dim::Fill(const DrawContext& context, const Rect& window, engine::Look)
{
    DrawDim(context, Depth(), Area().Cut(window), center, radius, Shade(context));
}

} // namespace engine
