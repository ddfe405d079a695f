// All that a frame shows, sorted into as few draw calls as the order allows.
//
// The tree is walked once a frame. Each component with an OnDraw adds quads and touch areas; the list sorts them by
// sorting order, panel depth, widget depth and tree order, joins those that share texture, look and clip, and hands
// them to the renderer. What the player sees on top is therefore also what a tap reaches.
#pragma once

#include <compare>
#include <cstdint>
#include <span>
#include <vector>

#include <SDL_render.h>

#include "engine/core/Node.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SoftwareQuads.h"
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
    Rect clip{};            // pixels, y down (bottom = upper edge, top = lower edge)
    bool touchOnly = false; // only touch areas are wanted: skip the quads

    // Whether anything of an area (in the node's units) can be seen; what can't needs no quads.
    bool Shows(const Rect& area) const { return !touchOnly && matrix.Bounds(area).Meets(clip); }
};

class DrawList
{
public:
    // Walks the tree below a node. The frame can then be rendered any number of times.
    void Collect(const Node& root, const Screen& screen, bool touchOnly = false);
    const Screen& View() const { return view; }

    // Room for quads of one texture; the caller fills in four vertices for each (any order round the quad), in pixels,
    // before it asks for more. The depth is the widget's inside its panel.
    std::span<SDL_Vertex> Quads(const DrawContext& context, int depth, Texture& texture, Look look, int count);

    // An area that takes taps, in the node's own units.
    void Touch(const DrawContext& context, int depth, Component& target, const Rect& area);

    // An area that hides all below it, in the node's own units. What lies wholly there is left out, so that its
    // pictures need no memory.
    void Cover(const DrawContext& context, int depth, const Rect& area);

    void Prepare(); // has the pictures read while the renderer is still being opened
    void Render(SDL_Renderer& renderer);
    int DrawCalls() const { return static_cast<int>(runs.size()); }

    // The touch areas under a pixel, topmost first. The visitor gets the component of each in turn, null when it is
    // gone since, until it returns true; false when it never did.
    template <class F> bool VisitTouched(Vec2 pixel, const F& visitor)
    {
        FindTouched(pixel);
        for (const auto* area : touched)
        {
            if (visitor(area->target.Get()))
                return true;
        }
        return false;
    }

private:
    struct Order
    {
        int sortingOrder, panelDepth, depth;
        auto operator<=>(const Order&) const = default;
    };
    // All quads of one order, in the order of the walk: a chain through the batches.
    struct Layer
    {
        Order order;
        int first, last; // none: -1
    };
    struct Batch
    {
        Texture* texture;
        Look look;
        int clip;
        std::size_t firstVertex;
        int quads;
        int next; // in its layer; -1: none
        int run;  // -1: nothing of it can be seen
    };
    // What is one draw call.
    struct Run
    {
        Texture* texture;
        Look look;
        int clip;
        int quads;
        std::size_t firstVertex, end; // in the sorted vertices
    };
    struct Area
    {
        Order order;
        Ref<Component> target;
        Affine matrix;
        Rect area, clip;
    };

    struct Covered
    {
        Order order; // what comes before it is hidden
        Rect area;   // pixels
    };

    void Walk(const Node& node, DrawContext context);
    Layer& LayerOf(const Order& order);
    int ClipOf(const Rect& clip);
    struct Cells
    {
        int left, right, upper, lower;
    };

    void Sort();
    Cells CellsOf(const Rect& bounds) const;
    bool IsHidden(const Order& order, const Rect& bounds) const;
    void Join(Batch& batch, const Order& order);
    void NeedIndices(std::size_t quads);
    template <class F> void VisitBatches(const F& visitor);
    void FindTouched(Vec2 pixel);

    Screen view;
    std::vector<Layer> layers; // sorted
    std::size_t lastLayer = 0;
    std::vector<Batch> batches;
    std::vector<Rect> clips;
    std::vector<SDL_Vertex> vertices; // of which vertexCount are in use
    std::size_t vertexCount = 0;
    std::vector<Area> areas;
    std::vector<const Area*> touched; // at the place that was asked for last, topmost first
    std::vector<Covered> covered;

    std::vector<Run> runs;
    std::vector<int> lastRuns;      // of each cell of the screen
    std::vector<SDL_Vertex> sorted; // of which sortedCount are in use
    std::size_t sortedCount = 0;
    SoftwareQuads softwareQuads;
    std::vector<int> indices; // of as many quads as the longest run had
};

} // namespace engine
