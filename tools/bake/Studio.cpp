#include "Studio.h"

#include <cairo.h>
#include <cmath>
#include <memory>
#include <string_view>
#include <unordered_map>

#include "Parallel.h"

namespace bake
{
namespace
{

Picture Render(const Recipe& recipe)
{
    const auto pixels = [&](double units) { return static_cast<int>(std::ceil(units * recipe.pixelsPerUnit - 1e-6)); };
    const std::unique_ptr<cairo_surface_t, decltype(&cairo_surface_destroy)> surface(
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, pixels(recipe.width), pixels(recipe.height)),
        cairo_surface_destroy);
    const std::unique_ptr<cairo_t, decltype(&cairo_destroy)> context(cairo_create(surface.get()), cairo_destroy);
    cairo_translate(context.get(), -recipe.x * recipe.pixelsPerUnit, -recipe.y * recipe.pixelsPerUnit);
    for (const auto& layer : recipe.layers)
        layer.drawing->Draw(context.get(), recipe.pixelsPerUnit, layer.css, layer.group);
    return Picture::From(surface.get(), recipe.whole);
}

std::size_t Hash(const Picture& picture)
{
    const std::string_view bytes(reinterpret_cast<const char*>(picture.pixels.data()), picture.pixels.size() * 4);
    return std::hash<std::string_view>{}(bytes);
}

} // namespace

std::size_t Studio::Order(const Recipe& recipe)
{
    return orders.emplace(recipe, orders.size()).first->second;
}

void Studio::Draw()
{
    std::vector<const Recipe*> recipes(orders.size());
    for (const auto& [recipe, order] : orders)
        recipes[order] = &recipe;
    pictures.resize(recipes.size());
    Parallel(recipes.size(), [&](std::size_t i) { pictures[i] = Render(*recipes[i]); });

    same.resize(recipes.size());
    std::unordered_multimap<std::size_t, std::size_t> known;
    for (std::size_t i = 0; i < recipes.size(); ++i)
    {
        const auto hash = Hash(pictures[i]);
        const auto [first, last] = known.equal_range(hash);
        const auto twin =
            std::find_if(first, last, [&](const auto& other) { return pictures[other.second] == pictures[i]; });
        same[i] = twin == last ? i : twin->second;
        if (twin == last)
            known.emplace(hash, i);
        else
            pictures[i] = {};
    }
}

} // namespace bake
