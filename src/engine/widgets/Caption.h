// Keeps a picture and its text side by side in the middle of their node, whatever the text says. The text has the room
// that the picture leaves; without a picture it has all.
#pragma once

#include "engine/widgets/Label.h"
#include "engine/widgets/Sprite.h"

namespace engine
{

class Caption final : public Component
{
public:
    void Bind(Fields& fields) override;
    void OnDraw(DrawContext& context) override;

private:
    Ref<Sprite> icon;
    Ref<Label> label; // with its pivot in the centre
    float width = 0;  // room for both
    float gap = 10;
};

} // namespace engine
