/*
 * Measures and changes the drawing order of the panels and renderers below a node, so that a
 * caller can read the highest order of one tree and lift another above it. The lift adds to the
 * orders that are there, so a second call lifts again. The two item functions set a fixed order
 * and can be repeated.
 */
#include "ui/GameUtility.h"

#include <algorithm>
#include <tuple>

#include "engine/motion/Renderer.h"
#include "engine/widgets/Panel.h"
#include "ui/WindowDepth.h"

namespace game::GameUtility
{

int GetMaxTargetSortOrder(const engine::Node& target)
{
    int highest = WindowDepth::FirstPopUp - 1;
    for (const auto* panel : target.AllInChildren<engine::Panel>())
        highest = std::max(highest, panel->SortingOrder());
    for (const auto* renderer : target.AllInChildren<engine::Renderer>())
        highest = std::max(highest, renderer->SortingOrder());
    return highest;
}

void SetTargetMinPanelSortedOrder(const engine::Node& target, int order)
{
    for (auto* renderer : target.AllInChildren<engine::Renderer>(true))
    {
        // A renderer without a sorting order of its own is left as it is.
        if (renderer->HasSortingOrder())
            renderer->SetSortingOrder(renderer->SortingOrder() + order);
    }
    auto panels = target.AllInChildren<engine::Panel>(true);
    // Sorted from back to front, so that the growing place gives each panel a depth of its own.
    // Orders 0, 0 and 1 lifted by 21 become 21, 21 and 22, with depths 21, 22 and 24.
    std::ranges::stable_sort(panels, {},
                             [](const auto* panel) { return std::tuple(panel->SortingOrder(), panel->Depth()); });
    int place = 0;
    for (auto* panel : panels)
    {
        panel->SetSortingOrder(panel->SortingOrder() + order);
        panel->SetDepth(panel->SortingOrder() + place++);
    }
}

void SetItemRenderSortOrder(const engine::Node& item, int order)
{
    for (auto* renderer : item.AllInChildren<engine::Renderer>(true))
        renderer->SetSortingOrder(order + 1);
}

void SetItemPanelSortOrder(const engine::Node& item, int order)
{
    for (auto* panel : item.AllInChildren<engine::Panel>(true))
    {
        panel->SetSortingOrder(order + 1);
        panel->SetDepth(order + 2);
    }
}

} // namespace game::GameUtility
