/*
 * Measures and changes the sorting orders and depths of panels and renderers below a node, and
 * makes the ground that catches taps behind a window. The Get functions only measure.
 * SetTargetMinPanelSortedOrder adds to the present orders, while the two SetItem functions
 * overwrite them.
 */
#include "ui/windows/GameUtility.h"

#include <algorithm>
#include <tuple>

#include "engine/motion/Renderer.h"
#include "engine/widgets/Collider.h"
#include "engine/widgets/Panel.h"
#include "engine/widgets/Sprite.h"
#include "ui/windows/WindowDepth.h"

namespace game::GameUtility
{

int GetMaxTargetSortOrder(const engine::Node& target)
{
    // Starts one below the first pop-up, so a caller that adds 1 gets at least FirstPopUp.
    int highest = WindowDepth::FirstPopUp - 1;
    for (const auto* panel : target.AllInChildren<engine::Panel>())
        highest = std::max(highest, panel->SortingOrder());
    for (const auto* renderer : target.AllInChildren<engine::Renderer>())
        highest = std::max(highest, renderer->SortingOrder());
    return highest;
}

int GetMaxTargetDepth(const engine::Node& target)
{
    int highest = -1;
    for (const auto* panel : target.AllInChildren<engine::Panel>())
        highest = std::max(highest, panel->Depth());
    return highest;
}

engine::Node* GetPanelDepthMaxMin(const engine::Node& target, bool isMax, bool includeInactive)
{
    const auto panels = target.AllInChildren<engine::Panel>(includeInactive);
    // Without panels there would be nothing for the iterators below to point to.
    if (panels.empty())
        return nullptr;
    const auto [lowest, highest] = std::ranges::minmax_element(panels, {}, &engine::Panel::Depth);
    return &(*(isMax ? highest : lowest))->Host();
}

engine::Node& AddColliderBgToTarget(engine::Node& target, std::string_view sprite, const engine::Atlas* atlas,
                                    bool transparent)
{
    constexpr std::string_view name = "WindowColliderBg(Cool)";
    constexpr float size = 6000; // beyond any screen
    // A later call returns the first ground unchanged, whatever sprite, atlas or transparency it
    // asks for.
    if (auto* made = target.FindDeep(name))
        return *made;
    auto* ground = target.FindDeep("WindowBg");
    if (!ground)
    {
        // Without a "WindowBg" one is made below the lowest panel, inactive ones included, or
        // below the target itself.
        auto* lowest = GetPanelDepthMaxMin(target, false, true);
        ground = &(lowest ? *lowest : target).AddChild("WindowBg");
    }
    auto& node = ground->AddChild(name);
    // A transparent ground is a plain widget, so the lookup below finds no sprite to fill; the
    // collider is added either way.
    auto& widget = transparent ? node.Add<engine::Widget>() : node.Add<engine::Sprite>();
    if (auto* picture = node.Get<engine::Sprite>())
    {
        picture->SetAtlas(atlas);
        picture->SetSprite(sprite);
    }
    widget.SetSize(size, size);
    widget.SetDepth(-5);
    widget.SetAlpha(0.6f);
    node.Add<engine::Collider>();
    return node;
}

void SetTargetMinPanelSortedOrder(const engine::Node& target, int order)
{
    for (auto* renderer : target.AllInChildren<engine::Renderer>(true))
    {
        if (renderer->HasSortingOrder())
            renderer->SetSortingOrder(renderer->SortingOrder() + order);
    }
    // Sorted by the old places before anything moves. Panels at (order, depth) (0, 3), (0, 5) and
    // (2, 1) lifted by 21 get (21, 21), (21, 22) and (23, 25): place keeps rising, so no two share
    // a depth.
    auto panels = target.AllInChildren<engine::Panel>(true);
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
    // Sets the order outright, so repeated calls don't add up.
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
