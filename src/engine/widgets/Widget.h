// A rectangle on the screen: the base of everything that is drawn as part of a window. By itself it draws nothing and
// only gives its node a size, for a collider, a list or a tutorial to go by.
//
// A switched off widget (SetEnabled) is not drawn; what lies below its node stays. Its alpha holds for all below it.
#pragma once

#include "engine/core/Fields.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Translucent.h"

namespace engine
{

// The point of a widget that lies on its node.
NAMED_ENUM(Pivot, TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight)

// From 0, 0 in the lower left corner to 1, 1.
constexpr Vec2 ShareOf(Pivot pivot)
{
    const int place = static_cast<int>(pivot);
    return {static_cast<float>(place % 3) / 2, 1 - static_cast<float>(place / 3) / 2};
}

class Widget : public Component, public Translucent
{
public:
    virtual Vec2 Size() const { return size; }
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    void SetSize(float width, float height) { Resize({width, height}); }
    void SetWidth(float width) { Resize({width, size.y}); }
    void SetHeight(float height) { Resize({size.x, height}); }

    // The rectangle in the node's units.
    Rect Area() const;

    engine::Pivot Pivot() const { return pivot; }
    void SetPivot(engine::Pivot value) { pivot = value; }

    // Higher is nearer to the player, among the widgets of one panel.
    int Depth() const { return depth; }
    void SetDepth(int value) { depth = value; }

    const engine::Color& Color() const { return color; }
    void SetColor(const engine::Color& value) { color = value; }
    float Alpha() const override { return color.a; }
    void SetAlpha(float alpha) override { color.a = alpha; }

    // Gray for what can't be used now, White for flashes.
    engine::Look Look() const { return look; }
    void SetLook(engine::Look value) { look = value; }

    void Bind(Fields& fields) override;
    void OnDraw(DrawContext& context) override;

    // Draws what lies in a window (the node's units) once more, in another look: for lights and flashes. The caller's
    // own component stands behind the widget on its node.
    void DrawPart(const DrawContext& context, const Rect& window, engine::Look partLook)
    {
        Fill(context, window, partLook);
    }

protected:
    // Adds what the widget shows in a window. The context's alpha already holds the widget's own.
    virtual void Fill(const DrawContext&, const Rect&, engine::Look) {}
    virtual void Resize(Vec2 value) { size = value; }

    // The colour of a vertex, with all that fades it.
    SDL_Color Shade(const DrawContext& context) const;

    Vec2 size{100, 100};

private:
    engine::Color color;
    engine::Pivot pivot = engine::Pivot::Center;
    engine::Look look = engine::Look::Normal;
    int depth = 0;
};

} // namespace engine
