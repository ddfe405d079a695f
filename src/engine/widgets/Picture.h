// Shows a whole texture: a background, or a picture that came over the network.
#pragma once

#include <memory>
#include <string>

#include "engine/draw/Texture.h"
#include "engine/widgets/Widget.h"

namespace engine
{

class Picture final : public Widget
{
public:
    // An image of the content, shared with all that show it; none when it can't be read (logged).
    static std::shared_ptr<engine::Texture> Load(const std::string& path);

    const std::shared_ptr<engine::Texture>& Texture() const { return texture; }
    void SetTexture(std::shared_ptr<engine::Texture> value) { texture = std::move(value); } // none: draws nothing

    // One unit a pixel.
    void SetNativeSize();

    void Bind(Fields& fields) override;

protected:
    void Fill(const DrawContext& context, const Rect& window, engine::Look look) override;

private:
    std::shared_ptr<engine::Texture> texture;
    float reach = 0; // how far its outermost columns go on, on both sides
};

} // namespace engine
