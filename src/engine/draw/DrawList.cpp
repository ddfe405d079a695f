/*
 * Gathers what the node tree draws and sends it to the renderer in as few draw calls as it can
 * find without changing the picture. Collect walks the tree: components add quads, touch areas and
 * covers, and the quads are chained as batches by their order. Sort then leaves out hidden
 * batches, joins the others into runs and copies their vertices together, one run after the other.
 * Prepare, Render and FindTouched work on the result of the last Collect.
 */
#include "engine/draw/DrawList.h"

#include <algorithm>
#include <cmath>

#include "engine/core/World.h"
#include "engine/draw/Font.h"

namespace engine
{

namespace
{

constexpr int wholeScreen = 0; // the first clip

// The screen is divided into cells; each knows the last draw call that reaches into it.
constexpr int cellColumns = 32, cellRows = 64;

template <class T> void Grow(std::vector<T>& buffer, std::size_t size)
{
    // Buffers never shrink and may be longer than what is used, so the used length is counted
    // apart. Growing can move them: a span from Quads holds only until the next call of Quads.
    if (buffer.size() < size)
        buffer.resize(std::max(size, buffer.size() * 2));
}

Rect BoundsOf(std::span<const SDL_Vertex> vertices)
{
    // There has to be at least one vertex. With y down, bottom becomes the upper edge.
    const auto& first = vertices.front().position;
    Rect bounds{first.x, first.y, first.x, first.y};
    for (const auto& [position, color, texture] : vertices.subspan(1))
    {
        bounds.left = std::min(bounds.left, position.x);
        bounds.right = std::max(bounds.right, position.x);
        bounds.bottom = std::min(bounds.bottom, position.y);
        bounds.top = std::max(bounds.top, position.y);
    }
    return bounds;
}

bool Inside(const Rect& inner, const Rect& outer)
{
    return inner.left >= outer.left && inner.right <= outer.right && inner.bottom >= outer.bottom &&
           inner.top <= outer.top;
}

SDL_Rect PixelsOf(const Rect& area)
{
    const auto whole = [](float pixel) { return static_cast<int>(std::lround(pixel)); };
    // Edges are rounded, not widths, so that neighbours meet: 0.4 to 10.6 becomes 0 with width 11,
    // and an area starting at 10.6 begins at 11.
    const int left = whole(area.left), upper = whole(area.bottom);
    return {left, upper, whole(area.right) - left, whole(area.top) - upper};
}

} // namespace

void DrawList::Collect(const Node& root, const Screen& screen, bool touchOnly)
{
    if (!touchOnly)
        Fonts::Instance().StartFrame(screen.PixelsPerUnit());
    view = screen;
    // Layers that the last pass left empty go; the others stay in order for reuse, with their
    // chains cut.
    std::erase_if(layers, [](const Layer& layer) { return layer.first < 0; });
    for (auto& layer : layers)
        layer.first = layer.last = -1;
    lastLayer = 0;
    batches.clear();
    areas.clear();
    covered.clear();
    vertexCount = 0;
    clips.assign(1, {0, 0, static_cast<float>(screen.width), static_cast<float>(screen.height)});

    DrawContext context{*this, screen.WorldToPixels()};
    context.clip = clips[wholeScreen];
    context.touchOnly = touchOnly;
    Walk(root, context);
    Sort();
}

void DrawList::Walk(const Node& node, DrawContext context)
{
    if (!node.IsDrawn() || !node.ActiveSelf())
        return;
    context.matrix = context.matrix * node.LocalMatrix();
    const auto& [x, y, origin] = context.matrix;
    // Put as a negation so that a matrix with NaN is dropped too. FindTouched needs this check, as
    // it inverts the matrices kept here.
    if (!(std::abs(x.x * y.y - x.y * y.x) > 0))
        return; // flattened to nothing

    // What is drawn may get further components and children while it is drawn.
    for (std::size_t i = 0; i < node.Components().size(); ++i)
    {
        auto& component = *node.Components()[i];
        if (!component.Overrides(Hook::Draw) || !component.Enabled() || component.IsDestroyed())
            continue;
        const auto before = batches.size();
        // Batches of a failed component stay in their chains, as others may be linked to them;
        // without quads, Join passes over them.
        if (!Contain(component, "OnDraw", [&] { component.OnDraw(context); }))
        {
            for (auto batch = before; batch < batches.size(); ++batch)
                batches[batch].quads = 0; // they may be half filled
        }
    }
    // Nodes below something fully transparent are still walked for their touch areas, but their
    // quads are no longer kept.
    context.touchOnly = context.touchOnly || context.alpha <= 0;
    for (int i = 0; i < node.ChildCount(); ++i)
        Walk(*node.Children()[static_cast<std::size_t>(i)], context);
}

DrawList::Layer& DrawList::LayerOf(const Order& order)
{
    // Quads in a row often share one order, which saves the search. The reference is good only
    // until another layer is inserted.
    if (lastLayer < layers.size() && layers[lastLayer].order == order)
        return layers[lastLayer];
    auto place = std::ranges::lower_bound(layers, order, {}, &Layer::order);
    if (place == layers.end() || place->order != order)
        place = layers.insert(place, {order, -1, -1});
    lastLayer = static_cast<std::size_t>(place - layers.begin());
    return *place;
}

int DrawList::ClipOf(const Rect& clip)
{
    // Only the last clip is compared, besides the whole screen: clips A, B, A get the numbers 1, 2
    // and 3, and batches cut by the two A's don't share a run.
    if (clips.back() != clip && clips[wholeScreen] != clip)
        clips.push_back(clip);
    return clip == clips[wholeScreen] ? wholeScreen : static_cast<int>(clips.size()) - 1;
}

std::span<SDL_Vertex> DrawList::Quads(const DrawContext& context, int depth, Texture& texture, Look look, int count)
{
    const auto first = vertexCount;
    const auto needed = static_cast<std::size_t>(count) * 4;
    Grow(vertices, first + needed);
    // When only touches count, vertexCount stays, so the caller fills room that the next call uses
    // again, and needs no case of its own.
    if (!context.touchOnly && count > 0)
    {
        const int place = static_cast<int>(batches.size());
        // Hangs the batch on the end of its layer's chain, so that batches of equal order are
        // drawn as they came.
        auto& layer = LayerOf({context.sortingOrder, context.panelDepth, depth});
        (layer.first < 0 ? layer.first : batches[static_cast<std::size_t>(layer.last)].next) = place;
        layer.last = place;
        batches.push_back({&texture, look, ClipOf(context.clip), first, count, -1, -1});
        vertexCount += needed;
    }
    return {vertices.data() + first, needed};
}

void DrawList::Touch(const DrawContext& context, int depth, Component& target, const Rect& area)
{
    areas.push_back({{context.sortingOrder, context.panelDepth, depth}, target, context.matrix, area, context.clip});
}

void DrawList::Cover(const DrawContext& context, int depth, const Rect& area)
{
    const auto& [x, y, origin] = context.matrix;
    // The bounds of a turned rectangle are larger than itself and would hide things beside it, so
    // only upright, opaque ones count.
    if (!context.touchOnly && context.alpha >= 1 && x.y == 0 && y.x == 0)
        covered.push_back(
            {{context.sortingOrder, context.panelDepth, depth}, context.matrix.Bounds(area).Cut(context.clip)});
}

bool DrawList::IsHidden(const Order& order, const Rect& bounds) const
{
    // One cover has to hide the whole area alone; two halves don't add up. It must also be of a
    // higher order, or a covering drawing would hide itself.
    return std::ranges::any_of(covered,
                               [&](const Covered& cover) { return order < cover.order && Inside(bounds, cover.area); });
}

void DrawList::FindTouched(Vec2 pixel)
{
    touched.clear();
    for (const auto& area : areas)
    {
        if (area.clip.Contains(pixel) && area.area.Contains(area.matrix.Inverse().Point(pixel)))
            touched.push_back(&area);
    }
    // Topmost first. With equal orders the higher address wins, which is the area added later.
    std::ranges::sort(touched, std::greater(), [](const Area* area) { return std::pair(area->order, area); });
}

template <class F> void DrawList::VisitBatches(const F& visitor)
{
    for (const auto& layer : layers)
    {
        for (int i = layer.first; i >= 0; i = batches[static_cast<std::size_t>(i)].next)
            visitor(batches[static_cast<std::size_t>(i)], layer.order);
    }
}

DrawList::Cells DrawList::CellsOf(const Rect& bounds) const
{
    constexpr float grazing = 0.05f; // pixels; what reaches no farther only stands beside the cell
    const auto place = [](float pixel, int pixels, int count)
    {
        // On a screen 320 pixels wide a column has 10 pixels. An area from 20 to 30 lies in column
        // 2 only; without the grazing its right edge would claim column 3 as well.
        return std::clamp(static_cast<int>(pixel * static_cast<float>(count) / static_cast<float>(pixels)), 0,
                          count - 1);
    };
    return {place(bounds.left + grazing, view.width, cellColumns),
            place(bounds.right - grazing, view.width, cellColumns),
            place(bounds.bottom + grazing, view.height, cellRows), place(bounds.top - grazing, view.height, cellRows)};
}

// A batch goes into the earliest draw call of its kind that comes after all that it may cover.
void DrawList::Join(Batch& batch, const Order& order)
{
    if (batch.quads == 0)
        return;
    const auto& clip = clips[static_cast<std::size_t>(batch.clip)];
    const auto bounds = BoundsOf({vertices.data() + batch.firstVertex, static_cast<std::size_t>(batch.quads) * 4});
    // Such a batch keeps -1 as its run, and Sort then leaves its vertices out.
    if (!bounds.Meets(clip) || IsHidden(order, bounds.Cut(clip)))
        return;
    // A clip that cuts nothing off counts as the whole screen, so that the batch can share a run
    // with unclipped ones.
    const int cut = batch.clip == wholeScreen || Inside(bounds, clip) ? wholeScreen : batch.clip;

    const auto cells = CellsOf(bounds.Cut(clip));
    const auto rows = [&](const auto& visit)
    {
        for (int row = cells.upper; row <= cells.lower; ++row)
            visit(lastRuns.begin() + row * cellColumns + cells.left,
                  lastRuns.begin() + row * cellColumns + cells.right + 1);
    };
    // The highest run in the touched cells. Joining that one is still right, as later quads of a
    // run are drawn over earlier ones. If run 0 has texture A and run 1 with B lies in a touched
    // cell, another batch with A has to open run 2; where only run 0 was there, it joins that.
    int earliest = 0;
    rows([&](auto from, auto to) { earliest = std::max(earliest, *std::max_element(from, to)); });
    const auto run =
        std::find_if(runs.begin() + earliest, runs.end(), [&](const Run& other)
                     { return other.texture == batch.texture && other.look == batch.look && other.clip == cut; });
    batch.run = static_cast<int>(run - runs.begin());
    if (run == runs.end())
        runs.push_back({batch.texture, batch.look, cut, 0, 0, 0});
    runs[static_cast<std::size_t>(batch.run)].quads += batch.quads;
    rows([&](auto from, auto to) { std::fill(from, to, batch.run); });
}

void DrawList::Sort()
{
    runs.clear();
    lastRuns.assign(cellColumns * cellRows, 0);
    // The first visit only counts the quads of each run, so that the second can copy them straight
    // to their places. Both go in the same order, which keeps the order within a run.
    VisitBatches([this](Batch& batch, const Order& order) { Join(batch, order); });

    sortedCount = 0;
    for (auto& run : runs)
    {
        // Runs of 2 and 3 quads start at vertices 0 and 8, with 20 in all. The end begins at the
        // start and moves on with each batch copied.
        run.firstVertex = run.end = sortedCount;
        sortedCount += static_cast<std::size_t>(run.quads) * 4;
    }
    Grow(sorted, sortedCount);
    VisitBatches(
        [this](const Batch& batch, const Order&)
        {
            if (batch.run < 0)
                return;
            auto& run = runs[static_cast<std::size_t>(batch.run)];
            const auto count = static_cast<std::size_t>(batch.quads) * 4;
            std::copy_n(vertices.data() + batch.firstVertex, count, sorted.data() + run.end);
            run.end += count;
        });
}

void DrawList::NeedIndices(std::size_t quads)
{
    while (indices.size() < quads * 6)
    {
        // With 12 indices there are two quads, so the third starts at corner 8 and gets 8, 9, 10,
        // 10, 11, 8. Corners count from the start of a run, so one list serves every run.
        const int corner = static_cast<int>(indices.size()) / 6 * 4;
        indices.insert(indices.end(), {corner, corner + 1, corner + 2, corner + 2, corner + 3, corner});
    }
}

void DrawList::Prepare()
{
    for (const auto& run : runs)
        run.texture->Prepare(run.look);
}

void DrawList::Render(SDL_Renderer& renderer)
{
    SDL_RendererInfo info;
    const bool bySoftware = SDL_GetRendererInfo(&renderer, &info) == 0 && info.flags & SDL_RENDERER_SOFTWARE;
    for (const auto& run : runs)
    {
        auto* texture = run.texture->For(renderer, run.look);
        if (!texture)
            continue;
        const auto rect = PixelsOf(clips[static_cast<std::size_t>(run.clip)]);
        SDL_RenderSetClipRect(&renderer, run.clip == wholeScreen ? nullptr : &rect);
        std::span<const SDL_Vertex> quads(sorted.data() + run.firstVertex, static_cast<std::size_t>(run.quads) * 4);
        if (bySoftware)
            quads = softwareQuads.Prepare(renderer, quads);
        // Counted after the software step, whose quads may differ in number from those of the run.
        NeedIndices(quads.size() / 4);
        const int corners = static_cast<int>(quads.size());
        SDL_RenderGeometry(&renderer, texture, quads.data(), corners, indices.data(), corners / 4 * 6);
    }
    // The clip stays set in the renderer and would cut whatever is drawn next.
    SDL_RenderSetClipRect(&renderer, nullptr);
}

} // namespace engine
