// Shows a text layout. Each label keeps one of these: it remembers the glyphs that it found, so that an unchanged text
// costs no look-up.
#pragma once

#include <vector>

#include "engine/draw/DrawList.h"
#include "engine/draw/Font.h"
#include "engine/draw/TextLayout.h"

namespace engine
{

struct TextPaint
{
    Color color;
    Color effect{0, 0, 0, 1};
    float outline = 0; // width in units, 0: none
    Vec2 shadow{0, 0}; // distance in units, 0: none
};

class TextDrawing
{
public:
    // Draws with the upper left corner of the text's room at a point of the node. Letters and lines are drawn at the
    // given depth, pictures too.
    void Draw(const DrawContext& context, int depth, const TextLayout& layout, Vec2 corner, const TextPaint& paint);

    // To be called when the layout has changed.
    void Forget() { glyphs.clear(); }

private:
    std::vector<const Glyph*> glyphs;
};

} // namespace engine
