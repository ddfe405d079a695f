// All that a frame shows, sorted into as few draw calls as the order allows.
//
// The tree is walked once a frame. Each component with an OnDraw adds quads and touch areas; the list sorts them by
// sorting order, panel depth, widget depth and tree order, joins neighbours that share texture, look and clip, and
// hands them to the renderer. What the player sees on top is therefore also what a tap reaches.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include <SDL_render.h>

#include "engine/core/Node.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Texture.h"

namespace engine
{

class DrawList;

// Where the walk stands. A component may change what holds for itself and all below it (a panel its order and clip, a
// widget its alpha).
struct DrawContext
{
    DrawList& list;
    Affine matrix; // from the node's units to pixels
    float alpha = 1;
    int sortingOrder = 0; // of the enclosing panel
    int panelDepth = 0;
    Rect clip;              // pixels, y down (bottom = upper edge, top = lower edge)
    bool touchOnly = false; // only touch areas are wanted: skip the quads
};

class DrawList
{
public:
    // Walks the tree below a node.
    void Collect(const Node& root, const Screen& screen, bool touchOnly = false);

    // Room for quads of one texture; the caller fills in four vertices for each (any order round the quad), in pixels.
    // The depth is the widget's inside its panel.
    std::span<SDL_Vertex> Quads(const DrawContext& context, int depth, Texture& texture, Look look, int count);

    // An area that takes taps, in the node's own units.
    void Touch(const DrawContext& context, int depth, Component& target, const Rect& area);

    void Render(SDL_Renderer& renderer);
    int DrawCalls() const { return drawCalls; }

    // The touch areas under a pixel, topmost first. A walker gets each in turn until it returns true.
    template <class F> bool VisitTouched(Vec2 pixel, const F& visitor) const;

private:
    struct Order
    {
        // sorting order, panel depth, widget depth and place in the walk in one comparable number each
        std::uint64_t major;
        std::uint64_t minor;
        auto operator<=>(const Order&) const = default;
    };
    struct Batch
    {
        Order order;
        Texture* texture;
        Look look;
        std::uint16_t clip;
        int firstVertex, quads;
    };
    struct Area
    {
        Order order;
        Ref<Component> target;
        Affine toLocal;
        Rect area, clip;
    };

    std::vector<SDL_Vertex> vertices;
    std::vector<Batch> batches;
    std::vector<Area> areas;
    std::vector<Rect> clips;
    std::vector<int> indices;
    int drawCalls = 0;
};

} // namespace engine
