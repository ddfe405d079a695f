// What draws outside the widgets: figures and particles. A renderer may have a sorting order of its own, by which it is
// sorted among the panels; until one is set it belongs to the panel around it and is sorted there by its depth.
#pragma once

#include <optional>

#include "engine/core/Fields.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Translucent.h"

namespace engine
{

class Renderer : public Component, public Translucent
{
public:
    bool HasSortingOrder() const { return sortingOrder.has_value(); }
    int SortingOrder() const { return sortingOrder.value_or(0); }
    void SetSortingOrder(int value) { sortingOrder = value; }

    const engine::Color& Color() const { return color; }
    void SetColor(const engine::Color& value) { color = value; }
    float Alpha() const override { return color.a; }
    void SetAlpha(float alpha) override { color.a = alpha; }

    void Bind(Fields& fields) override;

protected:
    int Depth() const { return depth; }
    DrawContext Sorted(DrawContext context) const;

    // The colour of a vertex, with all that tints and fades it.
    SDL_Color Shade(const DrawContext& context, const engine::Color& tint) const;

private:
    std::optional<int> sortingOrder;
    int depth = 0;
    engine::Color color;
};

} // namespace engine
