#include "engine/widgets/Picture.h"

#include "engine/core/Templates.h"
#include "engine/widgets/Patch.h"

namespace engine
{

namespace
{

const ComponentType<Picture> picture("Picture");

} // namespace

void Picture::SetNativeSize()
{
    if (texture)
        size = texture->Size();
}

void Picture::Fill(const DrawContext& context, const Rect& window, engine::Look shownLook)
{
    if (!texture)
        return;
    const auto patch = Patch{Area(), {0, 1, 1, 0}}.Cut(window);
    if (!patch.IsEmpty())
        patch.Write(context.list.Quads(context, Depth(), *texture, shownLook, 1), context.matrix, Shade(context));
}

} // namespace engine
