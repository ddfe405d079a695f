/*
 * Walks the tree below a node and merges the rectangles of what is shown there into one. Each
 * level multiplies the child's local matrix onto the one it was given, so all areas come out in
 * the units of the node it started from. The result stays empty until a first rectangle is added.
 */
#include "engine/widgets/Bounds.h"

#include <algorithm>

#include "engine/widgets/Panel.h"
#include "engine/widgets/Widget.h"
#include "engine/widgets/WrapList.h"

namespace engine
{

namespace
{

void Add(std::optional<Rect>& bounds, const Rect& more)
{
    if (!bounds)
        bounds = more;
    else
        *bounds = {std::min(bounds->left, more.left), std::min(bounds->bottom, more.bottom),
                   std::max(bounds->right, more.right), std::max(bounds->top, more.top)};
}

void MeasureChildren(const Node& node, const Affine& matrix, std::optional<Rect>& bounds);

void Measure(const Node& node, const Affine& matrix, std::optional<Rect>& bounds)
{
    const auto* panel = node.Get<Panel>();
    if (panel && panel->Clips())
    {
        // What lies below cannot show beyond the window, so the branch ends here.
        Add(bounds, matrix.Bounds(panel->Window()));
        return;
    }
    if (const auto* list = node.Get<WrapList>(); list && list->Enabled())
    {
        Add(bounds, matrix.Bounds(list->Area()));
        return;
    }
    if (const auto* widget = node.Get<Widget>(); widget && widget->Enabled())
        Add(bounds, matrix.Bounds(widget->Area()));
    MeasureChildren(node, matrix, bounds);
}

void MeasureChildren(const Node& node, const Affine& matrix, std::optional<Rect>& bounds)
{
    for (const auto& child : node.Children())
    {
        if (child->ActiveSelf() && child->IsDrawn())
            Measure(*child, matrix * child->LocalMatrix(), bounds);
    }
}

} // namespace

std::optional<Rect> ContentOf(const Node& node)
{
    std::optional<Rect> bounds;
    // Starting with the children leaves the node's own widget out.
    MeasureChildren(node, {}, bounds);
    return bounds;
}

} // namespace engine
