// A picture of an atlas. Atlas and sprite name are set apart, so that a change of theme keeps the name. What an atlas
// does not have is not drawn, and the name is kept.
//
// A drawing with borders is stretched between them, any other as a whole; a tiled one is repeated at its own size.
#pragma once

#include <string>

#include "engine/draw/Atlas.h"
#include "engine/widgets/Widget.h"

namespace engine
{

class Sprite : public Widget
{
public:
    const engine::Atlas* Atlas() const { return atlas; } // null when there is none
    void SetAtlas(const engine::Atlas* value);
    const std::string& SpriteName() const { return name; }
    void SetSprite(std::string_view value);

    // The drawing that is shown; null when the atlas has none of that name.
    const SpriteImage* Image() const;

    // Takes over the drawing's own size, if there is one.
    void SetNativeSize();

    // Shows only a part, from the left: 0 nothing, 1 all.
    float FillAmount() const { return fill; }
    void SetFillAmount(float amount);

    // Atlas, name, size, pivot and colour of another sprite.
    void CopyLook(const Sprite& other);

    void Bind(Fields& fields) override;

protected:
    void Fill(const DrawContext& context, const Rect& window, engine::Look look) override;

private:
    Rect Filled(Rect& area) const;

    const engine::Atlas* atlas = nullptr;
    std::string name;
    mutable const SpriteImage* image = nullptr;
    mutable bool found = false; // image is what atlas and name say
    bool tiled = false;
    float fill = 1;
};

} // namespace engine
