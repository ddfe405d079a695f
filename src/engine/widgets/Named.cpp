/*
 * Finds nodes by a path of names and works out where they take touches, preferring the Collider's
 * area to the widget's. A node with neither has an empty area, so its middle is its own origin.
 */
#include "engine/widgets/Named.h"

#include "engine/core/World.h"
#include "engine/widgets/Collider.h"

namespace engine
{

namespace
{

// Splits the last name off a path.
std::string_view TakeLast(std::string_view& path)
{
    const auto slash = path.rfind('/');
    const auto name = path.substr(slash + 1); // all of it when there is no slash
    path = slash == std::string_view::npos ? std::string_view() : path.substr(0, slash);
    return name;
}

bool LiesBelow(const Node& node, std::string_view path)
{
    // Climbs from the parent and uses up the path from its end, skipping nodes with other names:
    // "A/B" also fits a node whose parents are B, X and A. Taking the nearest match leaves the
    // most parents for the remaining names.
    for (const auto* above = node.Parent(); above && !path.empty(); above = above->Parent())
    {
        auto left = path;
        if (above->Name() == TakeLast(left))
            path = left;
    }
    return path.empty();
}

} // namespace

std::vector<Node*> FindNamed(std::string_view path)
{
    // TakeLast also shortens path, so this must come before the lambda copies what is left of it.
    auto found = World::Instance().All(TakeLast(path));
    std::erase_if(found, [path](const Node* node) { return !LiesBelow(*node, path); });
    return found;
}

bool IsPartOf(const Node& node, const Node& whole)
{
    const auto* above = &node;
    while (above && above != &whole)
        above = above->Parent();
    return above;
}

Rect AreaOf(const Node& node)
{
    const auto* collider = node.Get<Collider>();
    const auto* widget = node.Get<Widget>();
    return collider ? collider->Area() : widget ? widget->Area() : Rect{};
}

Vec3 MiddleOf(const Node& node)
{
    const auto area = AreaOf(node);
    return node.ToWorld({(area.left + area.right) / 2, (area.bottom + area.top) / 2, 0});
}

} // namespace engine
