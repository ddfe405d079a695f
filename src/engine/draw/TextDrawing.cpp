/*
 * Turns a text layout into quads from the glyph pages and hands them to the draw list. Draw
 * compares what the quads depend on with the basis they were made for and lets Find collect them
 * anew only when it differs; Find stacks shadow, outline and letters in that order. DrawQuads then
 * puts the kept quads in place with the colours of this frame, so moving or fading a text costs no
 * search. Pictures inside the text are not kept but read from the layout at each draw.
 */
#include "engine/draw/TextDrawing.h"

#include <algorithm>
#include <cmath>
#include <span>
#include <utility>

#include <glm/common.hpp>

#include "engine/draw/Atlas.h"
#include "engine/draw/VertexColor.h"

namespace engine
{

namespace
{

constexpr int effectColor = -2; // beside the colours of the layout, and -1 for the text's own
constexpr int strokeColor = -3; // of an underline

Color Shown(const Color& color, Look look)
{
    if (look == Look::White)
        return {1, 1, 1, color.a};
    return look == Look::Gray ? Gray(color) : color;
}

// Puts glyphs on the screen, and on whole pixels where the text is neither turned nor changing its size.
class GlyphPlacer
{
public:
    GlyphPlacer(const DrawContext& context, float glyphScale)
        : matrix(context.matrix),
          right(matrix.x / glyphScale),
          down(-matrix.y / glyphScale),
          grid(static_cast<float>(context.list.View().detail))
    {
        // The draw list counts in pixels, the glyphs in samples: with a detail of 2 a glyph's
        // pixel is 0.5 wide. Within 0.2 % of that the steps are set to it exactly, so that the
        // glyph's pixels stay on the grid.
        const Vec2 pixel{1 / grid, 1 / grid};
        whole = right.y == 0 && down.x == 0 && std::abs(right.x / pixel.x - 1) < 0.002f &&
                std::abs(down.y / pixel.y - 1) < 0.002f;
        if (whole)
        {
            right.x = pixel.x;
            down.y = pixel.y;
        }
    }

    void Write(std::span<SDL_Vertex> quad, Vec2 pen, const Patch& glyph, const SDL_Color& color) const
    {
        auto from = matrix.Point(pen);
        // Only the pen is rounded, not each corner, so a glyph keeps its size: on a grid of 2,
        // 10.3 goes to 10.5.
        if (whole)
            from = glm::round(from * grid) / grid;
        glyph.Write(quad, {right, down, from}, color);
    }

private:
    const Affine& matrix;
    Vec2 right, down; // one pixel of a glyph
    float grid;
    bool whole;
};

} // namespace

void TextDrawing::Draw(const DrawContext& context, int depth, const TextLayout& layout, Vec2 corner,
                       const TextPaint& paint)
{
    if (layout.Characters().empty())
        return;
    // Colours and look are left out, as DrawQuads applies them anew; whatever else shapes the
    // quads must stand in here, or a change of it would not show.
    if (const Basis wanted{layout.Revision(), Fonts::Instance().Edition(), GlyphScale(context, layout.FontSize()),
                           paint.outline, paint.shadow, paint.shown, paint.underline.offset, paint.underline.thickness};
        wanted != basis)
    {
        basis = wanted;
        Find(layout);
    }
    DrawQuads(context, depth, layout, corner, paint);
    DrawPictures(context, depth, layout, corner, paint);
}

// Pixels to a unit for which glyphs are made. A text that grows or shrinks, as in a window that bounces in, is drawn
// from the glyphs that it would have at rest.
float TextDrawing::GlyphScale(const DrawContext& context, float fontSize)
{
    constexpr float smallest = 4, largest = 256; // pixels
    const auto& view = context.list.View();
    const float atRest = view.PixelsPerUnit() * static_cast<float>(view.detail);
    const float scale = std::hypot(context.matrix.y.x, context.matrix.y.y) * static_cast<float>(view.detail);
    // Stores this scale for the next call. A label at a steady 1.5 times its size thus gets its
    // first frame from the glyphs at rest and its own from the second on, while one that changes
    // in each frame keeps the scale at rest and so its quads.
    const bool resting = std::exchange(lastScale, scale) == scale && std::abs(scale / atRest - 1) > 0.001f;
    // Keeps the glyphs between 4 and 256 pixels: at font size 40 the scale stays within 0.1 and
    // 6.4.
    return std::clamp(resting ? scale : atRest, smallest / fontSize, largest / fontSize);
}

void TextDrawing::Find(const TextLayout& layout)
{
    quads.clear();
    const auto* font = dynamic_cast<const Font*>(layout.Font());
    if (!font)
        return;
    // What is added first lies beneath. The shadow takes the outline's width too, so that it
    // matches the outlined letters.
    if (basis.shadow != Vec2{0, 0})
        AddLayer(layout, *font, basis.outline, basis.shadow, true);
    if (basis.outline > 0)
        AddLayer(layout, *font, basis.outline, {0, 0}, true);
    AddLayer(layout, *font, 0, {0, 0}, false);
}

// All letters and underlines once, grown by an outline.
void TextDrawing::AddLayer(const TextLayout& layout, const Font& font, float outline, Vec2 shift, bool effect)
{
    const float size = layout.FontSize() * basis.scale;
    for (const auto& character :
         std::span(layout.Characters()).first(std::min(basis.shown, layout.Characters().size())))
    {
        const auto& line = layout.Lines()[static_cast<std::size_t>(character.line)];
        const Vec2 pen = Vec2{character.left, line.baseline} + shift;
        // Blanks and symbols, whose code is 0, get no glyph here; DrawPictures shows the symbols.
        if (character.code <= ' ')
            continue;
        const auto& glyph = font.Find(character.code, size, outline * basis.scale);
        if (glyph.page)
            quads.push_back({glyph.page, glyph.picture, pen, effect ? effectColor : character.color});
    }
    for (const auto& line : layout.Lines())
        AddUnderlines(layout, line, outline, shift, effect);
}

// One stroke below neighbours of one colour.
void TextDrawing::AddUnderlines(const TextLayout& layout, const TextLayout::Line& line, float outline, Vec2 shift,
                                bool effect)
{
    const float top = basis.underlineOffset, bottom = top + basis.underlineThickness;
    constexpr auto solid = GlyphPages::solid;
    const float size = layout.FontSize() * basis.scale, rim = outline * basis.scale;
    // Ends the strokes with the last character shown; a line wholly beyond it gets first == end
    // and no stroke.
    const auto at = [&](std::size_t character)
    { return layout.Characters().begin() + static_cast<std::ptrdiff_t>(std::min(character, basis.shown)); };
    const auto end = at(line.end);
    for (auto first = at(line.first); first != end;)
    {
        const auto next =
            std::find_if(first, end, [&](const TextLayout::Character& other)
                         { return other.underlined != first->underlined || other.color != first->color; });
        // line.right leaves out blanks at the line's end, so a run of these alone has no positive
        // length and is dropped.
        const float length = (std::min((next - 1)->right, line.right) - first->left) * basis.scale;
        if (first->underlined && length > 0)
            quads.push_back(
                {&Fonts::Instance().Pages().Current(),
                 {{-rim, bottom * size + rim, length + rim, top * size - rim}, {solid.x, solid.y, solid.x, solid.y}},
                 Vec2{first->left, line.baseline} + shift,
                 effect             ? effectColor
                 : first->color < 0 ? strokeColor
                                    : first->color});
        first = next;
    }
}

void TextDrawing::DrawQuads(const DrawContext& context, int depth, const TextLayout& layout, Vec2 corner,
                            const TextPaint& paint) const
{
    const auto own = VertexColor(Shown(paint.color, paint.look), context.alpha);
    const auto effect = VertexColor(Shown(paint.effect, paint.look), context.alpha * paint.effect.a);
    const auto& line = paint.underline.color;
    const auto stroke = line.a > 0 ? VertexColor(Shown(line, paint.look), context.alpha * line.a) : own;
    const auto colorOf = [&](const Quad& quad)
    {
        if (quad.color < 0)
            return quad.color == effectColor ? effect : quad.color == strokeColor ? stroke : own;
        return VertexColor(Shown(layout.Colors()[static_cast<std::size_t>(quad.color)], paint.look), context.alpha);
    };
    const GlyphPlacer placer(context, basis.scale);
    // White and Gray are already in the vertex colours, so the draw list needs to know only of
    // Light.
    const auto look = paint.look == Look::Light ? Look::Light : Look::Normal;
    for (auto first = quads.begin(); first != quads.end();)
    {
        // One request covers a run of quads on the same page; their order, and with it what covers
        // what, is kept.
        const auto end = std::find_if(first, quads.end(), [&](const Quad& quad) { return quad.page != first->page; });
        const auto count = static_cast<int>(end - first);
        auto vertices = context.list.Quads(context, depth, *first->page, look, count);
        for (; first != end; ++first, vertices = vertices.subspan(4))
            placer.Write(vertices, corner + first->pen, first->picture, colorOf(*first));
    }
}

void TextDrawing::DrawPictures(const DrawContext& context, int depth, const TextLayout& layout, Vec2 corner,
                               const TextPaint& paint)
{
    for (const auto& [image, area, character] : layout.Pictures())
    {
        // PlaceSymbol adds the pictures in the order of their characters, so the rest are hidden
        // too.
        if (character >= paint.shown)
            break;
        const Vec2 scale{area.Width() / image->size.x, area.Height() / image->size.y};
        const Affine place{{scale.x, 0}, {0, scale.y}, corner + Vec2{area.left, area.bottom}};
        image->Drawn().Write(context.list.Quads(context, depth, *image->page, paint.look, 1), context.matrix * place,
                             VertexColor({}, context.alpha));
    }
}

} // namespace engine
