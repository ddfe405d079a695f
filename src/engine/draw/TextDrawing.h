// Shows a text layout. Each label keeps one of these: it remembers the glyphs that it found, so that an unchanged text
// costs no look-up.
#pragma once

#include <limits>
#include <vector>

#include "engine/draw/DrawList.h"
#include "engine/draw/Font.h"
#include "engine/draw/TextLayout.h"

namespace engine
{

// The strokes below underlined text.
struct Underline
{
    Color color{0, 0, 0, 0};                // without any, that of the text
    float offset = 0.1f, thickness = 0.06f; // from the baseline down, in parts of the font size
};

struct TextPaint
{
    static constexpr auto all = std::numeric_limits<std::size_t>::max();

    Color color; // of all that the markup gives no other; how far it is faded says the context
    Color effect{0, 0, 0, 1};
    float outline = 0; // width in units, 0: none
    Vec2 shadow{0, 0}; // distance in units, 0: none
    Look look = Look::Normal;
    std::size_t shown = all; // so many characters, from the first on
    Underline underline{};
};

class TextDrawing
{
public:
    // Draws with the upper left corner of the text's room at a point of the node.
    void Draw(const DrawContext& context, int depth, const TextLayout& layout, Vec2 corner, const TextPaint& paint);

private:
    // What the quads were made for.
    struct Basis
    {
        int revision = 0; // of the layout
        int edition = 0;  // of the glyphs
        float scale = 0;  // pixels to a unit
        float outline = 0;
        Vec2 shadow{0, 0};
        std::size_t shown = 0;
        float underlineOffset = 0, underlineThickness = 0;
        bool operator==(const Basis&) const = default;
    };
    struct Quad
    {
        Texture* page;
        Patch picture; // in pixels from the pen, y down
        Vec2 pen;      // units from the text's corner, y up
        int color;     // as in the layout
    };

    float GlyphScale(const DrawContext& context, float fontSize);
    void Find(const TextLayout& layout);
    void AddLayer(const TextLayout& layout, const Font& font, float outline, Vec2 shift, bool effect);
    void AddUnderlines(const TextLayout& layout, const TextLayout::Line& line, float outline, Vec2 shift, bool effect);
    void DrawQuads(const DrawContext& context, int depth, const TextLayout& layout, Vec2 corner,
                   const TextPaint& paint) const;
    static void DrawPictures(const DrawContext& context, int depth, const TextLayout& layout, Vec2 corner,
                             const TextPaint& paint);

    Basis basis;
    std::vector<Quad> quads;
    float lastScale = 0;
};

} // namespace engine
