/*
 * Enters the widget's area in the draw list as covered, at the widget's depth.
 */
#include "engine/widgets/Cover.h"

#include "engine/core/Templates.h"

namespace engine
{

COMPONENT(Cover)

void Cover::OnDraw(DrawContext& context)
{
    const auto& widget = *Host().Get<Widget>();
    context.list.Cover(context, widget.Depth(), widget.Area());
}

} // namespace engine
