#include "engine/widgets/Dim.h"

#include "engine/core/Templates.h"
#include "engine/draw/Shapes.h"

namespace engine
{

namespace
{

const ComponentType<Dim> dim("Dim");

} // namespace

void Dim::Fill(const DrawContext& context, const Rect& window, engine::Look)
{
    const auto area = Area().Cut(window);
    if (radius > 0)
        DrawDim(context, Depth(), area, center, radius, Shade(context));
    else
        DrawRectangle(context, Depth(), area, Shade(context));
}

} // namespace engine
