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
constexpr int farthestJoin = 24;
constexpr float grazing = 0.05f; // pixels; what overlaps no more only stands side by side

template <class T> void Grow(std::vector<T>& buffer, std::size_t size)
{
    if (buffer.size() < size)
        buffer.resize(std::max(size, buffer.size() * 2));
}

Rect BoundsOf(std::span<const SDL_Vertex> vertices)
{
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

void Add(Rect& bounds, const Rect& more)
{
    bounds = {std::min(bounds.left, more.left), std::min(bounds.bottom, more.bottom),
              std::max(bounds.right, more.right), std::max(bounds.top, more.top)};
}

SDL_Rect PixelsOf(const Rect& area)
{
    const auto whole = [](float pixel) { return static_cast<int>(std::lround(pixel)); };
    const int left = whole(area.left), upper = whole(area.bottom);
    return {left, upper, whole(area.right) - left, whole(area.top) - upper};
}

// The software renderer cuts off what is behind the point, which would open gaps between neighbours.
void StandOnSamples(SDL_Renderer& renderer, std::span<SDL_Vertex> vertices)
{
    float across = 1, down = 1;
    SDL_RenderGetScale(&renderer, &across, &down);
    for (auto& [position, color, texture] : vertices)
        position = {std::round(position.x * across) / across, std::round(position.y * down) / down};
}

} // namespace

void DrawList::Collect(const Node& root, const Screen& screen, bool touchOnly)
{
    Fonts::Instance().StartFrame();
    view = screen;
    std::erase_if(layers, [](const Layer& layer) { return layer.first < 0; });
    for (auto& layer : layers)
        layer.first = layer.last = -1;
    lastLayer = 0;
    batches.clear();
    areas.clear();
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
    if (context.matrix.x.x * context.matrix.y.y == context.matrix.x.y * context.matrix.y.x)
        return; // flattened to nothing

    for (const auto& component : node.Components())
    {
        if (!component->Overrides(Hook::Draw) || !component->Enabled() || component->IsDestroyed())
            continue;
        const auto before = batches.size();
        if (!Contain(*component, "OnDraw", [&] { component->OnDraw(context); }))
        {
            for (auto i = before; i < batches.size(); ++i)
                batches[i].quads = 0; // they may be half filled
        }
    }
    context.touchOnly = context.touchOnly || context.alpha <= 0;
    for (const auto& child : node.Children())
        Walk(*child, context);
}

DrawList::Layer& DrawList::LayerOf(const Order& order)
{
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
    if (clips.back() != clip && clips[wholeScreen] != clip)
        clips.push_back(clip);
    return clip == clips[wholeScreen] ? wholeScreen : static_cast<int>(clips.size()) - 1;
}

std::span<SDL_Vertex> DrawList::Quads(const DrawContext& context, int depth, Texture& texture, Look look, int count)
{
    const auto first = vertexCount;
    const auto needed = static_cast<std::size_t>(count) * 4;
    Grow(vertices, first + needed);
    if (!context.touchOnly && count > 0)
    {
        const int place = static_cast<int>(batches.size());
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

std::vector<Component*> DrawList::Touched(Vec2 pixel) const
{
    std::vector<const Area*> hits;
    for (const auto& area : areas)
    {
        if (area.target && area.clip.Contains(pixel) && area.area.Contains(area.matrix.Inverse().Point(pixel)))
            hits.push_back(&area);
    }
    std::ranges::stable_sort(hits, {}, &Area::order);
    std::vector<Component*> targets(hits.size());
    std::ranges::transform(hits, targets.rbegin(), [](const Area* area) { return area->target.Get(); });
    return targets;
}

template <class F> void DrawList::VisitBatches(const F& visitor)
{
    for (const auto& layer : layers)
    {
        for (int i = layer.first; i >= 0; i = batches[static_cast<std::size_t>(i)].next)
            visitor(batches[static_cast<std::size_t>(i)]);
    }
}

// A batch may move up to an earlier draw call of its kind, as long as it passes nothing that it would have covered.
void DrawList::Join(Batch& batch)
{
    batch.run = -1;
    if (batch.quads == 0)
        return;
    const auto& clip = clips[static_cast<std::size_t>(batch.clip)];
    auto bounds = BoundsOf({vertices.data() + batch.firstVertex, static_cast<std::size_t>(batch.quads) * 4});
    if (!bounds.Meets(clip))
        return;
    const int cut = batch.clip == wholeScreen || Inside(bounds, clip) ? wholeScreen : batch.clip;
    bounds = bounds.Cut(clip);

    const Rect core{bounds.left + grazing, bounds.bottom + grazing, bounds.right - grazing, bounds.top - grazing};
    const int last = static_cast<int>(runs.size()) - 1;
    for (int i = last; i >= 0 && i > last - farthestJoin; --i)
    {
        const auto& run = runs[static_cast<std::size_t>(i)];
        if (run.texture == batch.texture && run.look == batch.look && run.clip == cut)
            batch.run = i;
        if (run.bounds.Meets(core))
            break;
    }
    if (batch.run < 0)
    {
        batch.run = last + 1;
        runs.push_back({batch.texture, batch.look, cut, bounds, 0, 0, 0});
    }
    auto& run = runs[static_cast<std::size_t>(batch.run)];
    run.quads += batch.quads;
    Add(run.bounds, bounds);
}

void DrawList::Sort()
{
    runs.clear();
    VisitBatches([this](Batch& batch) { Join(batch); });

    sortedCount = 0;
    int longest = 0;
    for (auto& run : runs)
    {
        run.firstVertex = run.end = sortedCount;
        sortedCount += static_cast<std::size_t>(run.quads) * 4;
        longest = std::max(longest, run.quads);
    }
    Grow(sorted, sortedCount);
    VisitBatches(
        [this](const Batch& batch)
        {
            if (batch.run < 0)
                return;
            auto& run = runs[static_cast<std::size_t>(batch.run)];
            const auto count = static_cast<std::size_t>(batch.quads) * 4;
            std::copy_n(vertices.data() + batch.firstVertex, count, sorted.data() + run.end);
            run.end += count;
        });
    while (indices.size() < static_cast<std::size_t>(longest) * 6)
    {
        const int corner = static_cast<int>(indices.size()) / 6 * 4;
        indices.insert(indices.end(), {corner, corner + 1, corner + 2, corner + 2, corner + 3, corner});
    }
}

void DrawList::Render(SDL_Renderer& renderer)
{
    if (SDL_RendererInfo info; SDL_GetRendererInfo(&renderer, &info) == 0 && info.flags & SDL_RENDERER_SOFTWARE)
        StandOnSamples(renderer, {sorted.data(), sortedCount});
    for (const auto& run : runs)
    {
        auto* texture = run.texture->For(renderer, run.look);
        if (!texture)
            continue;
        const auto rect = PixelsOf(clips[static_cast<std::size_t>(run.clip)]);
        SDL_RenderSetClipRect(&renderer, run.clip == wholeScreen ? nullptr : &rect);
        SDL_RenderGeometry(&renderer, texture, sorted.data() + run.firstVertex, run.quads * 4, indices.data(),
                           run.quads * 6);
    }
    SDL_RenderSetClipRect(&renderer, nullptr);
}

} // namespace engine
