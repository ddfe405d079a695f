// Draws everything below its node as one layer: panels are sorted by sorting order, then by depth, and widgets only
// within their panel. A panel with a size can cut off what reaches beyond it. It stands before the widgets of its node.
#pragma once

#include "engine/core/Fields.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Translucent.h"

namespace engine
{

class Panel final : public Component, public Translucent
{
public:
    int SortingOrder() const { return sortingOrder; }
    void SetSortingOrder(int value) { sortingOrder = value; }
    int Depth() const { return depth; }
    void SetDepth(int value) { depth = value; }
    float Alpha() const override { return alpha; }
    void SetAlpha(float value) override { alpha = value; }

    float Width() const { return size.x; }
    float Height() const { return size.y; }
    void SetSize(float width, float height) { size = {width, height}; }
    bool Clips() const { return clips; }
    void SetClips(bool on) { clips = on; }

    // How far the visible window has moved from where the template put it; a scroll view moves it.
    Vec2 ClipOffset() const { return clipOffset; }
    void SetClipOffset(Vec2 value) { clipOffset = value; }
    // The visible window in the node's units.
    Rect Window() const;

    // Takes the touches in the window that nothing else in the panel takes.
    void SetGround(Component& target) { ground = target; }

    void Bind(Fields& fields) override;
    void OnDraw(DrawContext& context) override;

private:
    int sortingOrder = 0;
    int depth = 0;
    float alpha = 1;
    bool clips = false;
    Vec2 size{Screen::designWidth, Screen::designHeight};
    Vec2 clipOffset{0, 0};
    Ref<Component> ground;
};

} // namespace engine
