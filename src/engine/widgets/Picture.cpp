/*
 * Loads textures through a cache that does not keep them alive, and draws them as one quad plus,
 * with a reach, a strip on either side, each cut to the window.
 */
#include "engine/widgets/Picture.h"

#include <map>

#include "engine/core/Templates.h"
#include "engine/core/World.h"
#include "engine/draw/Patch.h"
#include "engine/services/Content.h"

namespace engine
{

COMPONENT(Picture)

std::shared_ptr<Texture> Picture::Load(const std::string& path)
{
    static auto* inUse = new std::map<std::string, std::weak_ptr<engine::Texture>>;
    auto& known = (*inUse)[path];
    if (auto texture = known.lock())
        return texture;
    const auto file = Content::Instance().Find(path, {".qoi", ".png", ".jpg"});
    const auto texture = file ? Texture::Open(*file) : nullptr;
    // A failed load leaves an expired entry, so the next request searches for the file again.
    if (texture)
        known = texture;
    else
        LogError("there is no picture '{}'", path);
    return texture;
}

void Picture::SetNativeSize()
{
    if (texture)
        size = texture->Size();
}

void Picture::Bind(Fields& fields)
{
    std::string path;
    fields.Optional("texture", path).Optional("reach", reach);
    if (!path.empty())
        SetTexture(Load(path));
    // Has to come before Widget::Bind, or the native size would overwrite a size that is bound
    // there.
    SetNativeSize();
    Widget::Bind(fields);
}

void Picture::Fill(const DrawContext& context, const Rect& window, engine::Look shownLook)
{
    if (!texture)
        return;
    const auto show = [&](const Rect& place, float left, float right)
    {
        const auto patch = Patch{place, {left, 1, right, 0}}.Cut(window);
        if (!patch.IsEmpty())
            patch.Write(context.list.Quads(context, Depth(), *texture, shownLook, 1), context.matrix, Shade(context));
    };
    const auto area = Area();
    show(area, 0, 1);
    if (reach <= 0)
        return;
    // One pixel column in texture units, 0.005 for a width of 200; each strip stretches its
    // outermost column over the whole reach.
    const float column = 1 / texture->Size().x;
    show({area.left - reach, area.bottom, area.left, area.top}, 0, column);
    show({area.right, area.bottom, area.right + reach, area.top}, 1 - column, 1);
}

} // namespace engine
